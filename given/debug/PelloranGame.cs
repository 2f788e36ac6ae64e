using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Wire;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenDebugHero
{
    extension(PelloranGame game)
    {
        // ---- debug/PelloranGame.AutoPlay.cs

        public int AIMode_CollisonCheck(float distance, Vector3 position, float offset, bool reversed, float length, float speed, int path) =>
            (int)Private.FindObstacleKindAhead(game, distance, offset, reversed, path);

        // ---- debug/PelloranGame.LevelListing.cs

        public void select_LevelGenerationDatas() => game.WriteRandomLevelCodes();
        public void write_GeneratedDatasInfo() => game.WriteLevelList();

        // ---- debug/PelloranGame.Switches.cs

        public ref bool bAIMode => ref game.IsAutoPlaying;
        public ref bool bAutoMaticModefrTesting => ref game.IsAutoSteering;
        public ref bool bTestingTeamPurpose => ref game.GrantsDeveloperCoins;
        public ref bool bAnalyticsDisabled => ref game.IsAnalyticsDisabled;
        public ref bool bFpsTest => ref GetState(game).bFpsTest;

        // ---- debug/SelfTests.cs

        public ref List<SendingData> s_Data => ref GetState(game).s_Data;

        public void addingTestFriends()
        {
            game.AddTestFriends();
            foreach (FriendEntry friend in game.Online.Friends.ByMissionScore.TakeLast(21))
            {
                (friend.coin_req, friend.coin_recived) = (Private.coinRequesters(game.Online.Mail).Contains(friend) ? 1 : 0, Private.coinSenders(game.Online.Mail).Contains(friend) ? 1 : 0);
                game.s_Data.Add(new() { fbid = friend.Id, coin_req = friend.coin_req, coin_recived = friend.coin_recived });
            }
        }
    }

    private sealed class State
    {
        public bool bFpsTest;
        public List<SendingData> s_Data = [];
    }

    private static readonly ConditionalWeakTable<PelloranGame, State> states = [];
    private static State GetState(PelloranGame game) => states.GetOrCreateValue(game);

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry> coinRequesters(Mail owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendEntry> coinSenders(Mail owner);
        [UnsafeAccessor(Method)]
        public static extern StreetObjectKind FindObstacleKindAhead(PelloranGame owner, float distance, float laneOffset, bool isReversed, int streetIndex);
    }
}
