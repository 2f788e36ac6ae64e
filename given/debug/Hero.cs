/*
 * Gives the debugging members of Hero second names and adds test friends. Level lists and most
 * switches forward to the hero, and the obstacle check reaches a private method. The values
 * bFpsTest and s_Data live in a State for each hero, in a weak table.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Wire;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenDebugHero
{
    extension(Hero hero)
    {
        // ---- debug/Hero.AutoPlay.cs

        public int AIMode_CollisonCheck(float distance, Vector3 position, float offset, bool reversed, float length, float speed, int path) =>
            (int)Private.FindObstacleKindAhead(hero, distance, offset, reversed, path);

        // ---- debug/Hero.LevelListing.cs

        public void select_LevelGenerationDatas() => hero.WriteRandomLevelCodes();
        public void write_GeneratedDatasInfo() => hero.WriteLevelList();

        // ---- debug/Hero.Switches.cs

        public ref bool bAIMode => ref hero.IsAutoPlaying;
        public ref bool bAutoMaticModefrTesting => ref hero.IsAutoSteering;
        public ref bool bTestingTeamPurpose => ref hero.GrantsDeveloperCoins;
        public ref bool bAnalyticsDisabled => ref hero.IsAnalyticsDisabled;
        public ref bool bFpsTest => ref GetState(hero).bFpsTest;

        // ---- debug/SelfTests.cs

        public ref List<SendingData> s_Data => ref GetState(hero).s_Data;

        // The hero adds the friends, and then their coin flags are filled in from the private
        // lists of its mail. AddTestFriends must run first, since the loop reads what it leaves
        // behind.
        public void addingTestFriends()
        {
            hero.AddTestFriends();
            // Takes the last 21 entries in the order of ByMissionScore, or all of them if there
            // are fewer.
            foreach (FriendEntry friend in hero.Friends.ByMissionScore.TakeLast(21))
            {
                (friend.coin_req, friend.coin_recived) = (Private.coinRequesters(hero.Mail).Contains(friend) ? 1 : 0, Private.coinSenders(hero.Mail).Contains(friend) ? 1 : 0);
                // Copies the flags just set, so it must follow that assignment. Calling the method
                // again appends further entries.
                hero.s_Data.Add(new() { fbid = friend.Id, coin_req = friend.coin_req, coin_recived = friend.coin_recived });
            }
        }
    }

    private sealed class State
    {
        public bool bFpsTest;
        public List<SendingData> s_Data = [];
    }

    /// <summary>
    /// Lets a hero be collected although it has a State here.
    /// </summary>
    private static readonly ConditionalWeakTable<Hero, State> states = [];
    private static State GetState(Hero hero) => states.GetOrCreateValue(hero);

    private static class Private
    {
        /// <summary>
        /// Returns a ref to the mail's own list, not a copy. It is only searched here.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry> coinRequesters(Mail owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry> coinSenders(Mail owner);
        [UnsafeAccessor(Method)]
        public static extern StreetObjectKind FindObstacleKindAhead(Hero owner, float distance, float laneOffset, bool isReversed, int streetIndex);
    }
}
