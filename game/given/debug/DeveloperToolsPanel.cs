/*
 * Gives second names to the developer tools: the text widgets by reference, the friend code
 * checks, and the buttons that change the wallet, mission or race. The code dictionaries are
 * derived from `FriendCodeCounts`, apart from `codemap2`, which is a separate field.
 */
using Engine;

namespace Game;

public partial class DeveloperToolsPanel
{
    // ---- debug/DeveloperToolsPanel.cs

    public ref Text? fps => ref FrameRateText;
    public ref Text? AISpeed => ref FarDistanceText;
    public ref Text? ServerHit => ref ServerCallsText;
    /// <summary>
    /// Builds a new dictionary at each access, with each code as its own value; adding to the
    /// result doesn't change the counts.
    /// </summary>
    public Dictionary<string, string> codemap1 => FriendCodeCounts.Keys.ToDictionary(static code => code);
    public Dictionary<string, string> codemap2 = [];
    /// <summary>
    /// Leaves out codes counted once, and counts from the second occurrence: a code with the count
    /// 2 gives 0, and one with 3 gives 1.
    /// </summary>
    public Dictionary<string, int> duplicatemap =>
        FriendCodeCounts.Where(static entry => entry.Value > 1).ToDictionary(static entry => entry.Key, static entry => entry.Value - 2);
    public void fpsMode() => ToggleAlleyGates();
    public void IdCheck() => CheckFriendCodes();
    public void generateShareID() => CreateFriendCode();
    public static string getShareCode(int digits, long number) => FriendCode.Encode(digits, number);
    public void getCount() => LogFriendCodeCounts();
    public void HS_AddCoins() => FillWallet();
    public void LevelUp() => WinMission();
    public void OnlineLead() => EndRace();
    public void LeaderBoardData() => FetchLeaderboards();
    public void addPlayerScore() => AddScoreToRacer1();
    public void addPlayerscore2() => AddScoreToRacer2();
    public void addPlayerscore3() => AddScoreToRacer3();
    public void addPlayerscore4() => AddScoreToRacer4();
    public void addPlayerscore5() => AddScoreToRacer5();
    public void addPlayerscore6() => AddScoreToRacer6();
    public void addPlayerscore7() => AddScoreToRacer7();
}
