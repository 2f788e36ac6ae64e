/*
 * Adds to Friends a string of new friends awaiting a reward and a refresh that runs at most every
 * six hours. FindingNewlyAddedFriends appends ids to the string, and NewlyAddedFriendsListUpdate
 * pays for the ids it is given and then clears it. Refresh calls a handler that must be set from
 * outside. Their shared values are kept in one State per Friends object.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenFriends
{
    extension(Friends friends)
    {
        /// <summary>The ids of new friends for whom the player hasn't received a reward yet. Each is followed by "~".</summary>
        internal ref string NewlyAddedFreindsClaim => ref GetState(friends).NewlyAddedFreindsClaim;

        internal void FindingNewlyAddedFriends(Mail mail, string friendIds)
        {
            // The count must come first, because it tells how many ids at the end of
            // mail.NewFriendIds are new. With a count of 2 and the ids A, B and C, "B~C~" is
            // appended.
            int count = Private.AddNewFriendsToMail(friends, mail, FriendIdLists.ParseIds(friendIds));
            friends.NewlyAddedFreindsClaim += string.Concat(mail.NewFriendIds.TakeLast(count).Select(static id => id + "~"));
        }

        internal void NewlyAddedFriendsListUpdate(string newFriendIds)
        {
            // Pieces shorter than a friend code don't count, which leaves out the empty piece
            // after the last "~".
            int count = newFriendIds.Split('~').Count(static id => id.Length >= FriendCode.Length);
            Private.PayRewardForNewFriends(friends, count);
            if (count > 0) friends.NewlyAddedFreindsClaim = "";
        }

        // ---- The regular update of friends, for which the game itself has no handler

        internal ref double LastRefreshTime => ref GetState(friends).LastRefreshTime;
        internal ref Action<Action, Action, Action, Action>? RefreshHandler => ref GetState(friends).RefreshHandler;
        internal ref Action? LoadedHandler => ref GetState(friends).LoadedHandler;

        internal void Refresh()
        {
            long now = CurrentTime.GetSecondsSince2017();
            // Without a connection the time isn't updated, so the next call tries again.
            if (StoredTime.GetElapsedTime(ref friends.LastRefreshTime, now) < RefreshIntervalSeconds || !Web.IsConnected) return;
            // Recorded before the handler runs, so a Refresh called from within it returns early.
            friends.LastRefreshTime = now;
            friends.RefreshHandler?.Invoke(friends.LoadedHandler!, null!, null!, null!);
        }
    }

    private const double RefreshIntervalSeconds = 21600; // six hours

    private sealed class State
    {
        public string NewlyAddedFreindsClaim = "";
        /// <summary>
        /// Starting at the present time delays the first refresh by a full interval.
        /// </summary>
        public double LastRefreshTime = CurrentTime.GetSecondsSince2017();
        public Action<Action, Action, Action, Action>? RefreshHandler;
        public Action? LoadedHandler;
    }

    private static readonly ConditionalWeakTable<Friends, State> states = [];
    private static State GetState(Friends friends) => states.GetOrCreateValue(friends);

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern int AddNewFriendsToMail(Friends owner, Mail mail, IReadOnlyCollection<string> currentFriendIds);
        [UnsafeAccessor(Method)] public static extern void PayRewardForNewFriends(Friends owner, int newFriendCount);
    }
}
