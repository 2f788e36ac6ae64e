/*
 * Drives a panel for testers: FrameStep refreshes the measurement labels each frame, and the other
 * public methods carry out single actions on the running game. ToggleTools loads the panel and its
 * companion in the race lobby on first use, and then shows or hides both together. The switch
 * methods need that panel, because ShowSwitchState colours its buttons. The friend code methods
 * share FriendCodeCounts, which keeps growing from one check to the next.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>The panel of the developers' tools. It shows the frame rate and other measurements, and has buttons for tests and cheats.</summary>
public sealed class DeveloperToolsPanel : PanelComponent
{
    private const int TestedFriendCodeCount = 20_000_000, GrantedKeyCount = 99_999, GrantedCoinCount = 99_999_999, GrantedLifeCount = 100;

    // The remote settings with numeric values, in the order in which they are logged.
    private static readonly string[] numericRemoteSettingKeys =
    [
        "back_method", "shop_video_coins", "shop_video_interval", "shop_video_cancel_interval", "shop_whatsapp_coins", "shop_whatsapp_interval",
        "shop_mail_coins", "shop_mail_interval", "shop_msg_coins", "shop_msg_interval", "shop_twitter_coins", "shop_twitter_interval",
        "shop_moregames_coins", "shop_moregames_interval", "fps_low", "fps_medium",
    ];
    /// <summary>
    /// Read with GetText, whereas the keys in the list above are read with GetInt, so a new key
    /// belongs in the list that fits its type.
    /// </summary>
    private static readonly string[] textRemoteSettingKeys =
    [
        "mp_room_prob", "mp_leag_coin", "mp_room_wait", "mp_mode_prob", "mp_master_check", "mp_version", "mp_scrbtn_prob", "mp_game_time_prob",
        "mp_game_time", "notify_mission_time", "notify_chase_time", "notify_luckywheel_time", "notify_dailychallenge_time",
        "notify_multiplayer_time", "share_link", "mission_difficulty",
    ];

    /// <summary>
    /// Static because ToggleTools has no instance to work with before the panel is loaded. It can
    /// still refer to a panel that has been destroyed.
    /// </summary>
    private static SceneObject? toolsPanel;

    /// <summary>
    /// Each label stays null if the panel has no child of that name, and FrameStep then skips it.
    /// </summary>
    public Text? FrameRateText, FarPlaneDistanceText, ServerRequestCountsText;

    /// <summary>How often each friend code has been created.</summary>
    internal readonly Dictionary<string, int> FriendCodeCounts = [];

    /// <summary>Shows or hides the developers' tools.</summary>
    public static void ToggleTools()
    {
        if (!PelloranGame.IsLoaded) return;
        // The pattern fails both for null and for a destroyed panel, so either case loads a new
        // one.
        if (toolsPanel is not { IsDestroyed: false })
        {
            toolsPanel = Panel.Load("TestingCanvas");
            SceneObject lobby = Panel.Load("TestingLobby", RaceManager.Lobby.Object);
            lobby.Name = "forTesting";
            lobby.Get<Widget>()!.AnchoredPosition = new(50, 60);
        }
        toolsPanel.IsActive = !toolsPanel.IsActive;
        // Copies the state instead of toggling it, so that the two panels can't get out of step.
        // The object is found by the name assigned when it was loaded.
        RaceManager.Lobby.Object.GetWidget("forTesting").IsActive = toolsPanel.IsActive;
    }

    public override void OnCreated() =>
        (FrameRateText, FarPlaneDistanceText, ServerRequestCountsText) = (FindLabel("FpsText"), FindLabel("AISpeed"), FindLabel("ServerHit"));

    private Text? FindLabel(string labelName) => Object.FindChild(labelName)?.Get<Text>();

    public override void FrameStep()
    {
        // Compares with the word "null" as text, not with a null reference, so that this word
        // doesn't appear after the frame rate.
        string qualityText = Town.GraphicsQuality.QualityText is "null" ? "" : Town.GraphicsQuality.QualityText;
        SetLabelText(FrameRateText, Town.GraphicsQuality.FrameRateText + qualityText);
        SetLabelText(FarPlaneDistanceText, Town.Camera.FarPlaneDistance.ToString(CultureInfo.InvariantCulture));
        SetLabelText(
            ServerRequestCountsText,
            $"Lb {Online.ServerRequests.GetRequestCount(RequestTopic.Leaderboard)}\nFrnd {Online.ServerRequests.GetRequestCount(RequestTopic.Friends)}\n"
            + $"MG {Online.ServerRequests.GetRequestCount(RequestTopic.MoreGames)}\nPP {Online.ServerRequests.GetRequestCount(RequestTopic.Privacy)}");

        static void SetLabelText(Text? label, string text)
        {
            if (label is not null) label.Value = text;
        }
    }

    // ---- Switches

    public static void ToggleAutoPlay() => ShowSwitchState("AutoPlay", PelloranGame.Current.IsAutoPlaying = !PelloranGame.Current.IsAutoPlaying);
    public static void ToggleInvulnerability() => ShowSwitchState("Unhurt", PelloranGame.Current.IsAutoSteering = !PelloranGame.Current.IsAutoSteering);
    public static void ToggleDeveloperCoins() => ShowSwitchState("Grants", PelloranGame.Current.GrantsDeveloperCoins = !PelloranGame.Current.GrantsDeveloperCoins);
    /// <summary>
    /// The button lights up when events are off, so "on" means that no analytics events are wanted.
    /// </summary>
    public static void ToggleAnalytics() => ShowSwitchState("Silent", Analytics.AreEventsOff = !Analytics.AreEventsOff);

    /// <summary>
    /// Callers pass the value of an assignment, which is the state after the switch. Green means on
    /// and blue means off. The panel must have been loaded by ToggleTools before.
    /// </summary>
    private static void ShowSwitchState(string buttonName, bool isOn) =>
        toolsPanel!.GetWidget<Image>(buttonName).Color = isOn ? new(0.2f, 0.6f, 0.25f) : new(0.25f, 0.29f, 0.54f);

    /// <summary>Opens or closes the gates to the alleys.</summary>
    public void ToggleAlleyGates()
    {
        // Each gate is reversed on its own, so one open and one closed gate swap their states. A
        // gate that is null is skipped.
        foreach (SceneObject? gate in (ReadOnlySpan<SceneObject?>)[Town.FirstAlleyGate, Town.SecondAlleyGate])
            if (gate is not null) gate.IsActive = !gate.IsVisible;
    }

    // ---- Checking whether friend codes are unique

    /// <summary>Creates twenty million friend codes to find duplicates. This blocks the game for a long time.</summary>
    public void CheckFriendCodes()
    {
        for (int i = 0; i < TestedFriendCodeCount; i++) CreateFriendCode();
        LogFriendCodeCounts();
    }

    /// <summary>Creates a friend code as for a new player, and counts it.</summary>
    public void CreateFriendCode()
    {
        // halfLength counts hexadecimal digits when cutting the GUID, and later decimal digits
        // when shortening the numbers. The second group starts at index 11, so the digit at index
        // 10 is unused.
        const int halfLength = 10, secondStart = 11, minNumberLength = 11;

        string digits = Guid.NewGuid().ToString("N");
        string firstNumber = ConvertHexToDecimal(digits.AsSpan(0, halfLength));
        string secondNumber = ConvertHexToDecimal(digits.AsSpan(secondStart, halfLength));
        // Ten hexadecimal digits can give a short number: 00FFFFFFFF is 4294967295, with only ten
        // digits, and produces no code. 02540BE400 is 10000000000, with eleven, and passes. A
        // check therefore counts somewhat fewer codes than it makes attempts.
        if (firstNumber.Length < minNumberLength || secondNumber.Length < minNumberLength) return;

        string code = EncodeAsLetters(firstNumber) + EncodeAsLetters(secondNumber);
        FriendCodeCounts[code] = FriendCodeCounts.GetValueOrDefault(code) + 1;

        static string ConvertHexToDecimal(ReadOnlySpan<char> hexDigits) =>
            long.Parse(hexDigits, NumberStyles.HexNumber, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture);
        // Keeps the first ten decimal digits, so 10000000000 and 10000000009 both become
        // 1000000000 and give the same letters.
        static string EncodeAsLetters(string decimalDigits) =>
            FriendCode.EncodeAsLetters(5, long.Parse(decimalDigits.AsSpan(0, halfLength), CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// The second number counts distinct codes, not surplus copies: a code created three times adds
    /// one to it.
    /// </summary>
    public void LogFriendCodeCounts() =>
        Log.Info($"{FriendCodeCounts.Count} friend codes, {FriendCodeCounts.Values.Count(static count => count > 1)} of them created repeatedly");

    // ---- Cheats

    public void FillWallet()
    {
        // Adds only the difference to the target: with 500 keys it adds 99,499, and a second call
        // adds 0. Coins work the same way, but lives grow by 100 with each call.
        Wallet.Add(Currency.Key, GrantedKeyCount - Wallet.GetAmount(Currency.Key));
        Wallet.Add(Currency.Coin, GrantedCoinCount - Wallet.GetAmount(Currency.Coin));
        Wallet.Add(Currency.Life, GrantedLifeCount);
    }

    /// <summary>Opens all levels up to the one after the given level, and the chase.</summary>
    public void OpenLevels(int completedLevelNumber)
    {
        Profile.MapProgress.UnlockLevelAfter(completedLevelNumber);
        Profile.UnlockedFeatures.UnlockFeatureOnHomeScreen(Run.Kind); // otherwise the chase stays locked until the home screen opens again
    }

    /// <summary>
    /// Wins the current mission. In the lobby of the races, the player reaches the next level or league. In a chase, only plays the animation of a
    /// catch.
    /// </summary>
    public void WinMission()
    {
        if (Screens.CurrentScreen == GameScreen.RaceLobby)
        {
            LeagueProgress progress = RaceManager.PlayerLeague.LeagueProgress;
            // After the last league there are no points left to set, but the steps below still
            // run. Otherwise the points are raised first, so that the reward and the reported
            // total are based on the completed level.
            if (!progress.HasWonAllLeagues)
                RaceManager.PlayerLeague.LeagueProgress = progress with { Points = League.GetPointsToCompleteLevel(progress.LeagueIndex, progress.Level) };
            RaceManager.PlayerLeague.SaveReward();
            RaceManager.GlobalLeaderboard.ReportTotalPoints();
            RaceManager.Lobby.OnRewardPaid();
        }
        else if (Run.IsMission)
        {
            if (Run.Phase == RunPhase.Running) Run.RunEnd.EndMissionWithWin(); // a mission that is won during the robbery would never end
        }
        else if (Screens.IsInRun) Hero.AnimationControl.Animator!.Play("GameOverHit", 1);
    }

    public void EndRace()
    {
        // Requests the leaderboard even when no race is running; only the call below depends on a
        // race.
        RequestGlobalRaceLeaderboard();
        if (RaceManager.CurrentRace.IsInRace) RaceManager.FinishRace(null, RaceEndReason.TimeUp);
    }

    public void RequestGlobalRaceLeaderboard() => RaceManager.GlobalLeaderboard.Load();

    public void ClearData() => Screens.DeletePlayerDataAndExit();

    // ---- Points for other racers

    public void AddScoreToRacer1() => AddTestScore(1);
    public void AddScoreToRacer2() => AddTestScore(2);
    public void AddScoreToRacer3() => AddTestScore(3);
    public void AddScoreToRacer4() => AddTestScore(4);
    public void AddScoreToRacer5() => AddTestScore(5);
    public void AddScoreToRacer6() => AddTestScore(6);
    public void AddScoreToRacer7() => AddTestScore(7);

    /// <summary>
    /// Racers are numbered from 1. With four racers, the buttons for 5 to 7 find no entry and do
    /// nothing.
    /// </summary>
    private static void AddTestScore(int racerNumber)
    {
        if (RaceManager.Racers.ElementAtOrDefault(racerNumber - 1) is not { } racer) return;
        // Without a mission the type is null, so the score rises by 1.
        int addedScore = Run.Mission?.Type == MissionType.ChaseRace ? 1000 : 1;
        // Builds on the latest score, so repeated presses add up. The ranks are updated afterwards
        // because they have to reflect the new score.
        racer.UpdateScore(racer.LatestScore + addedScore, waitsForRowAnimation: true);
        RaceManager.Standings.UpdateRanks();
    }

    // ---- Remote settings

    /// <summary>Logs the current values of all remote settings.</summary>
    public void LogRemoteSettings()
    {
        // The order of these calls fixes the order in the log, which is why some keys stand here
        // on their own instead of in the two lists.
        foreach (string key in numericRemoteSettingKeys) LogNumberSetting(key);
        foreach (string key in (ReadOnlySpan<string>)["startupalert_alert_prob_v5", "offer_avatars", "chase_factor"]) LogTextSetting(key);
        LogNumberSetting("mp_button");
        foreach (string key in textRemoteSettingKeys) LogTextSetting(key);
        LogNumberSetting("mp_freetrial");
        LogNumberSetting("ad_native_type");

        static void LogNumberSetting(string key) => Log.Info($"{key} = {Online.RemoteSettings.GetInt(key)}");
        static void LogTextSetting(string key) => Log.Info($"{key} = {Online.RemoteSettings.GetText(key)}");
    }
}
