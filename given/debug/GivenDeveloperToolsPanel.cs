/*
 * Gives the texts, friend code data and actions of the DeveloperToolsPanel second names. Most
 * members forward directly to the panel. The maps codemap1 and duplicatemap are computed from its
 * FriendCodeCounts, while codemap2 is stored in a State for each panel, held in a weak table.
 */
using System.Runtime.CompilerServices;
using Engine;

namespace Game;

public static class GivenDeveloperToolsPanel
{
    extension(DeveloperToolsPanel panel)
    {
        // ---- screens/debug/DeveloperToolsPanel.cs

        public ref Text? fps => ref panel.FrameRateText;
        // Despite its name, this is the text for the far plane distance.
        public ref Text? AISpeed => ref panel.FarPlaneDistanceText;
        public ref Text? ServerHit => ref panel.ServerRequestCountsText;
        // Maps each code to itself in a new dictionary at every read, so changes to the result
        // don't reach the panel.
        public Dictionary<string, string> codemap1 => panel.FriendCodeCounts.Keys.ToDictionary(static code => code);
        public ref Dictionary<string, string> codemap2 => ref GetState(panel).codemap2;
        // Leaves out codes counted once, and gives the others the number of times they came up
        // after the second: a count of 2 gives 0, and 5 gives 3. Also built anew at each read.
        public Dictionary<string, int> duplicatemap =>
            panel.FriendCodeCounts.Where(static entry => entry.Value > 1).ToDictionary(static entry => entry.Key, static entry => entry.Value - 2);
        // Toggles the alley gates and has nothing to do with the frame rate.
        public void fpsMode() => panel.ToggleAlleyGates();
        public void IdCheck() => panel.CheckFriendCodes();
        public void generateShareID() => panel.CreateFriendCode();
        public static string getShareCode(int digits, long number) => FriendCode.EncodeAsLetters(digits, number);
        public void getCount() => panel.LogFriendCodeCounts();
        public void HS_AddCoins() => panel.FillWallet();
        public void LevelUp() => panel.WinMission();
        public void OnlineLead() => panel.EndRace();
        public void LeaderBoardData() => panel.RequestGlobalRaceLeaderboard();
        public void addPlayerScore() => panel.AddScoreToRacer1();
        public void addPlayerscore2() => panel.AddScoreToRacer2();
        public void addPlayerscore3() => panel.AddScoreToRacer3();
        public void addPlayerscore4() => panel.AddScoreToRacer4();
        public void addPlayerscore5() => panel.AddScoreToRacer5();
        public void addPlayerscore6() => panel.AddScoreToRacer6();
        public void addPlayerscore7() => panel.AddScoreToRacer7();
    }

    private sealed class State
    {
        public Dictionary<string, string> codemap2 = [];
    }

    /// <summary>
    /// Doesn't keep a panel alive: its State can be collected together with it.
    /// </summary>
    private static readonly ConditionalWeakTable<DeveloperToolsPanel, State> states = [];
    private static State GetState(DeveloperToolsPanel panel) => states.GetOrCreateValue(panel);
}
