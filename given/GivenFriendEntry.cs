/*
 * Presents a FriendEntry under a second set of names and attaches extra values to it. References
 * such as fbid lead to the entry's own fields, while the others lead to a State that GetState
 * creates on first use and that lives no longer than its entry.
 */
using System.Runtime.CompilerServices;

namespace Game;

public static class GivenFriendEntry
{
    extension(FriendEntry entry)
    {
        public ref string missiontype => ref GetState(entry).missiontype;
        public ref string complevels => ref GetState(entry).complevels;

        /// <summary>The time of his last request for coins, in seconds.</summary>
        public double reqTime
        {
            // A stored time wins only if it is above 0. Otherwise the friend with the same id
            // supplies it, and an unknown friend gives 0. Setting 0 therefore returns to that
            // lookup.
            get => GetState(entry).reqTime > 0 ? GetState(entry).reqTime : PelloranGame.Current.Online.Friends.Find(entry.Id)?.LastCoinRequestTime ?? 0;
            set => GetState(entry).reqTime = value;
        }

        // ---- screens/online/friends/FriendEntry.cs

        public ref string fbid => ref entry.Id;
        public ref string score => ref entry.Score;
        public ref string name => ref entry.Name;
        public ref int rank => ref entry.Rank;
        public ref bool isRemoved => ref entry.IsRemoved;
        public ref int coin_req => ref GetState(entry).coin_req;
        public ref int coin_recived => ref GetState(entry).coin_recived;
    }

    private sealed class State
    {
        public string missiontype = "", complevels = "";
        public double reqTime;
        public int coin_req, coin_recived;
    }

    private static readonly ConditionalWeakTable<FriendEntry, State> states = [];
    private static State GetState(FriendEntry entry) => states.GetOrCreateValue(entry);
}

/// <summary>Coins that one friend sends to another.</summary>
public sealed class SendingData
{
    public string fbid = "";
    public int coin_req, coin_recived;
}
