/*
 * Adds debugging aids to PelloranGame: two text files about level codes, access to switches, an
 * obstacle check and test friends. Both level methods read game.Levels.LevelSequence and save
 * through WriteLevelList. The values bFpsTest and s_Data are kept in a State for each game, in a
 * weak table, while the other switches are refs to existing members.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenDebugHero
{
    private const int ListedLevelCodeCount = 2000, MinLevelCodesBeforeRepeat = 10;

    extension(PelloranGame game)
    {
        /// <summary>
        /// Writes a random list of level codes into the player's folder. Neither a code nor a kind of level is repeated too soon.
        /// </summary>
        public void select_LevelGenerationDatas()
        {
            var codes = new List<int>(ListedLevelCodeCount);
            // Only accepted codes count, and a rejected one is drawn again. To finish, the
            // sequence must be able to supply at least 11 different codes, because the last 10 are
            // always barred, and more than one type.
            while (codes.Count < ListedLevelCodeCount)
            {
                int code = game.Levels.LevelSequence.ChooseRandomLevelKindCode();
                MissionType type = LevelKind.FromCode(code).Type;
                // Applies once four codes are listed, so the first four may share a type. After
                // that, a code is rejected if the two before it have its type: A, A, A is stopped,
                // but A, B, A passes.
                bool isThirdOfType = codes.Count > 3 && LevelKind.FromCode(codes[^1]).Type == type && LevelKind.FromCode(codes[^2]).Type == type;
                // If the list holds 1 to 12 in order, the last ten are 3 to 12: 2 may come again,
                // 3 may not.
                if (!isThirdOfType && !codes.TakeLast(MinLevelCodesBeforeRepeat).Contains(code)) codes.Add(code);
            }
            // The doubled braces produce literal ones, so the codes 5 and 7 are written as {5,7}.
            WriteLevelList("GeneratedLevels", $"{{{string.Join(',', codes)}}}");
        }

        /// <summary>
        /// Writes a list of the levels that follow the predefined ones: number, code, kind, variant, and how often the code has occurred before.
        /// </summary>
        public void write_GeneratedDatasInfo()
        {
            // Indexed by the code itself, so each code must be from 0 to 29. Any other throws an
            // exception.
            var occurrences = new int[30];
            int levelNumber = game.Levels.LevelSequence.PredefinedLevelCount;
            // The lambda changes levelNumber and occurrences, so the sequence must be enumerated
            // just once and in order, as Concat does.
            WriteLevelList("GeneratedLevelInfo", string.Concat(game.Levels.LevelSequence.LevelKindCodes.Select(code =>
            {
                LevelKind kind = LevelKind.FromCode(code);
                // Both increments happen after the value is used. With 100 predefined levels and
                // the codes 4, 7, 4, the numbers are 100, 101, 102 and the last column is 0, 0, 1.
                return $"{levelNumber++},{code},{kind.Type.GetAnalyticsName()},{kind.Variant},{occurrences[code]++}\n";
            })));
        }

        // ---- screens/debug/PelloranGame.AutoPlay.cs

        public int AIMode_CollisonCheck(float distance, Vector3 position, float offset, bool reversed, float length, float speed, int path) =>
            (int)Private.FindObstacleKindAhead(game, distance, offset, reversed, path);

        // ---- screens/debug/PelloranGame.Switches.cs

        public ref bool bAIMode => ref game.IsAutoPlaying;
        public ref bool bAutoMaticModefrTesting => ref game.IsAutoSteering;
        public ref bool bTestingTeamPurpose => ref game.GrantsDeveloperCoins;
        // Belongs to Analytics and not to this game object, so it is the same switch whichever
        // game it is reached through.
        public ref bool bAnalyticsDisabled => ref Analytics.AreEventsOff;
        public ref bool bFpsTest => ref GetState(game).bFpsTest;

        // ---- Test friends

        public ref List<SendingData> s_Data => ref GetState(game).s_Data;

        /// <summary>Adds 21 friends. Some of them ask for coins, and some have sent coins. So do those of earlier calls, again.</summary>
        public void addingTestFriends()
        {
            for (int i = 0; i <= 20; i++)
            {
                // Number 3 becomes Guest3 with a score of 3000 and asks for coins. Number 4 has
                // sent coins, and 0 and 12 do both.
                FriendEntry friend = new() { Id = $"{i}", Name = $"Guest{i}", Score = $"{1000 * i}" };
                (friend.coin_req, friend.coin_recived) = (i % 3 == 0 ? 1 : 0, i % 4 == 0 ? 1 : 0);
                // Both lists get the same object, so a later change to the friend shows in both.
                game.FriendsList_Mission.Add(friend);
                game.FriendsList_Chase.Add(friend);
                // Holds copies of the two flags, which don't follow later changes to the friend.
                game.s_Data.Add(new() { fbid = friend.Id, coin_req = friend.coin_req, coin_recived = friend.coin_recived });
                Log.Info($"Count{game.FriendsList_Mission.Count}");
            }
            // Of the 21 new friends, 7 are added here and 6 to the claims below.
            game.DataCoinRequest.AddRange(game.FriendsList_Mission.Where(static friend => friend.coin_req == 1));
            game.DataClaimList.AddRange(game.FriendsList_Mission.Where(static friend => friend.coin_recived == 1));
        }
    }

    private static void WriteLevelList(string fileName, string text) =>
        AtomicFile.Write(Path.Combine(PlayerFiles.FolderPath, "Info", fileName + ".txt"), Encoding.UTF8.GetBytes(text));

    private sealed class State
    {
        public bool bFpsTest;
        public List<SendingData> s_Data = [];
    }

    private static readonly ConditionalWeakTable<PelloranGame, State> states = [];
    private static State GetState(PelloranGame game) => states.GetOrCreateValue(game);

    private static class Private
    {
        /// <summary>
        /// Takes no position, length or speed, so AIMode_CollisonCheck ignores those arguments.
        /// </summary>
        [UnsafeAccessor(Method)]
        public static extern StreetObjectKind FindObstacleKindAhead(PelloranGame owner, float distance, float laneOffset, bool isReversed, int streetIndex);
    }
}
