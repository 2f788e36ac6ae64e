/*
 * Shows live measurements in three labels and offers methods that change or test the running game,
 * mostly through QEL_GameView and its hero. ToggleTools loads the panel on first use and keeps it
 * in a static field, which the switch methods need to colour their buttons. The friend-code check
 * is separate: IdCheck calls generateShareID in a loop, which fills the dictionaries whose sizes
 * getCount then logs.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Engine;

namespace Game;

/// <summary>The panel of the developers' tools. It shows the frame rate and other measurements, and has buttons for tests and cheats.</summary>
public sealed class TestingScript : Component
{
    /// <summary>
    /// The key and coin constants are totals to reach, whereas the life constant is an amount added
    /// on each call.
    /// </summary>
    private const int TestedFriendCodeCount = 20_000_000, GrantedKeyCount = 99_999, GrantedCoinCount = 99_999_999, GrantedLifeCount = 100;

    // The remote settings with numeric values, in the order in which they are logged.
    private static readonly string[] numberSettingKeys =
    [
        "back_method", "shop_video_coins", "shop_video_interval", "shop_video_cancel_interval", "shop_whatsapp_coins", "shop_whatsapp_interval",
        "shop_mail_coins", "shop_mail_interval", "shop_msg_coins", "shop_msg_interval", "shop_twitter_coins", "shop_twitter_interval",
        "shop_moregames_coins", "shop_moregames_interval", "fps_low", "fps_medium",
    ];
    /// <summary>
    /// These keys are read with the string getter, even where the name suggests a number. Moving a
    /// key to the other array changes the getter that reads it.
    /// </summary>
    private static readonly string[] textSettingKeys =
    [
        "mp_room_prob", "mp_leag_coin", "mp_room_wait", "mp_mode_prob", "mp_master_check", "mp_version", "mp_scrbtn_prob", "mp_game_time_prob",
        "mp_game_time", "notify_mission_time", "notify_chase_time", "notify_luckywheel_time", "notify_dailychallenge_time",
        "notify_multiplayer_time", "share_link", "mission_difficulty",
    ];

    /// <summary>
    /// Shared by the static methods. It can still refer to a panel that has been destroyed, so a
    /// null check alone isn't enough before use.
    /// </summary>
    private static SceneObject? toolsPanel;

    public Text? fps, AISpeed, ServerHit;

    /// <summary>
    /// The created friend codes. Each code is in one of the two dictionaries. Codes that were created repeatedly are also in <see
    /// cref="duplicatemap"/>.
    /// </summary>
    public readonly Dictionary<string, string> codemap1 = [], codemap2 = [];
    /// <summary>
    /// The value is 0 when a code appears for the second time and grows by one with each further
    /// repetition. A code created four times therefore has the value 2.
    /// </summary>
    public readonly Dictionary<string, int> duplicatemap = [];

    private static QEL_Hero Hero => QEL_GameView.pHero;

    /// <summary>
    /// False if the panel was never loaded, has been destroyed or is hidden.
    /// </summary>
    internal static bool AreToolsOpen => toolsPanel is { IsDestroyed: false, IsVisible: true };

    /// <summary>Shows or hides the developers' tools.</summary>
    public static void ToggleTools()
    {
        if (!QEL_GameView.HasGameStarted) return;
        // Loads both parts again if the panel is missing or destroyed; otherwise the existing ones
        // are reused.
        if (toolsPanel is not { IsDestroyed: false })
        {
            toolsPanel = Panel.Load("TestingCanvas");
            SceneObject lobby = Panel.Load("TestingLobby", QEL_GameView.pMultiplayerManager.MP_Leaderboard_canvas);
            // The last line of this method finds the lobby part by this name, so the two must
            // match.
            lobby.Name = "forTesting";
            lobby.Get<Widget>()!.AnchoredPosition = new(50, 60);
        }
        toolsPanel.IsActive = !toolsPanel.IsActive;
        // The lobby part copies the panel's state instead of flipping its own, so the two can't
        // drift apart.
        QEL_GameView.pMultiplayerManager.MP_Leaderboard_canvas.GetWidget("forTesting").IsActive = toolsPanel.IsActive;
    }

    /// <summary>
    /// A label that isn't found stays null, and FrameStep then skips it.
    /// </summary>
    public override void OnCreated() => (fps, AISpeed, ServerHit) = (FindLabel("FpsText"), FindLabel("AISpeed"), FindLabel("ServerHit"));

    private Text? FindLabel(string labelName) => Object.FindChild(labelName)?.Get<Text>();

    public override void FrameStep()
    {
        SetLabelText(fps, QEL_GameView.pFps + QEL_GameView.pSpdParams);
        // This label shows the far distance of the main camera, formatted the same way in every
        // locale.
        SetLabelText(AISpeed, Hero._MainCam_Component.FarDistance.ToString(CultureInfo.InvariantCulture));
        SetLabelText(
            ServerHit,
            $"Lb {QEL_ServerStatus.nLBHits}\nFrnd {QEL_ServerStatus.nFbHits}\nMG {QEL_ServerStatus.MoreGames}\nPP {QEL_ServerStatus.PrivacyPol}");

        static void SetLabelText(Text? label, string text)
        {
            if (label is not null) label.Value = text;
        }
    }

    // ---- Switches

    public static void ToggleAutoPlay() => ShowSwitchState("AutoPlay", Hero.bAIMode = !Hero.bAIMode);
    public static void ToggleInvulnerability() => ShowSwitchState("Unhurt", Hero.bAutoMaticModefrTesting = !Hero.bAutoMaticModefrTesting);
    public static void ToggleDeveloperCoins() => ShowSwitchState("Grants", Hero.bTestingTeamPurpose = !Hero.bTestingTeamPurpose);
    /// <summary>
    /// The switch is on, and its button green, while analytics are disabled.
    /// </summary>
    public static void ToggleAnalytics() => ShowSwitchState("Silent", Hero.bAnalyticsDisabled = !Hero.bAnalyticsDisabled);

    /// <summary>
    /// The callers pass the result of an assignment, so isOn is the new state. The panel must have
    /// been loaded before, and buttonName must be the name of an image widget in it. Green means
    /// on, blue means off.
    /// </summary>
    private static void ShowSwitchState(string buttonName, bool isOn) =>
        toolsPanel!.GetWidget<Image>(buttonName).Color = isOn ? new(0.2f, 0.6f, 0.25f) : new(0.25f, 0.29f, 0.54f);

    /// <summary>Opens or closes the gates to the alleys.</summary>
    public void fpsMode()
    {
        // Each gate flips its own state, so one open and one closed gate swap. A missing gate is
        // skipped.
        foreach (SceneObject? gate in (ReadOnlySpan<SceneObject?>)[Hero.gate1, Hero.gate2])
            if (gate is not null) gate.IsActive = !gate.IsVisible;
    }

    // ---- Checking whether friend codes are unique

    /// <summary>Creates twenty million friend codes to find duplicates. This blocks the game for a long time.</summary>
    public void IdCheck()
    {
        // The dictionaries aren't cleared first, so a second check also compares with the codes of
        // the first and the logged counts include both.
        for (int i = 0; i < TestedFriendCodeCount; i++) generateShareID();
        getCount();
    }

    /// <summary>Creates a friend code as for a new player, and counts it if it is a duplicate.</summary>
    public void generateShareID()
    {
        const int halfLength = 10, secondStart = 11, minNumberLength = 11;

        // The format "N" gives 32 hex digits without hyphens. The two numbers come from the digits
        // at indexes 0 to 9 and 11 to 20.
        string digits = Guid.NewGuid().ToString("N");
        string firstNumber = ConvertHexToDecimal(digits.AsSpan(0, halfLength)), secondNumber = ConvertHexToDecimal(digits.AsSpan(secondStart, halfLength));
        // EncodeAsLetters cuts ten decimal digits from each number, so shorter ones must not get
        // there. Ten hex digits can give anything from "0" to the 13 digits of 1099511627775. A
        // rejected attempt creates no code and isn't counted, so the totals can be lower than the
        // number of attempts.
        if (firstNumber.Length < minNumberLength || secondNumber.Length < minNumberLength) return;

        string code = EncodeAsLetters(firstNumber) + EncodeAsLetters(secondNumber);
        // The values 6 to 9 out of 0 to 9 select codemap1, which is four in ten. The choice only
        // matters for a new code, because the search for duplicates looks in both dictionaries.
        bool useFirstMap = new Random(Environment.TickCount).Next(10) >= 6;
        if (codemap1.ContainsKey(code) || codemap2.ContainsKey(code))
        {
            // The call adds the code with the value 0 if it is missing, and the reference allows
            // the increment without a second lookup. Nothing may be added to or removed from the
            // dictionary while the reference is in use.
            ref int repetitions = ref CollectionsMarshal.GetValueRefOrAddDefault(duplicatemap, code, out bool isKnown);
            if (isKnown) repetitions++;
        }
        else (useFirstMap ? codemap1 : codemap2)[code] = code;

        static string ConvertHexToDecimal(ReadOnlySpan<char> hexDigits) =>
            long.Parse(hexDigits, NumberStyles.HexNumber, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture);
        // Only the first ten decimal digits count: "1099511627775" becomes 1099511627. Ten digits
        // can exceed the range of an int, hence the long.
        static string EncodeAsLetters(string decimalDigits) =>
            getShareCode(5, long.Parse(decimalDigits.AsSpan(0, halfLength), CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Forwards to the game's own method, so the check tests the encoding that QEL_GameView
    /// provides.
    /// </summary>
    public static string getShareCode(int digits, long number) => QEL_GameView.getShareCode(digits, number);

    /// <summary>
    /// The first two counts add up to the number of different codes. The third is the number of
    /// different codes that were repeated, not the number of repetitions.
    /// </summary>
    public void getCount()
    {
        Log.Info($"codemap1 count{codemap1.Count}");
        Log.Info($"codemap2 count{codemap2.Count}");
        Log.Info($"dup count{duplicatemap.Count}");
    }

    // ---- Cheats

    public void HS_AddCoins()
    {
        // Passes the difference to the wanted total: with 400 keys, 99,599 are added. The
        // difference is negative if the player already has more.
        Wallet.Add(Currency.Key, GrantedKeyCount - QEL_Constants.nTotKeysCount);
        Wallet.Add(Currency.Coin, GrantedCoinCount - QEL_Constants.nTotNoOfCoins);
        Wallet.Add(Currency.Life, GrantedLifeCount);
    }

    public void OpenLevels(int id) => QEL_GameView.pMapObj.levUnlockPoints(id);

    /// <summary>
    /// Wins the current mission. In the lobby of the races, the player reaches the next level or league. In a chase, only plays the animation of a
    /// catch.
    /// </summary>
    public void LevelUp()
    {
        if (QEL_GameView.CurrentScreen == ScreenModes.Screen_MultiPlayer)
        {
            LeagueProgress progress = QEL_GameView.RaceData.LeagueProgress;
            // Sets the points to exactly what the current level requires instead of adding some.
            // After the last league the progress stays as it is, but the update below still runs.
            if (!progress.HasWonAllLeagues)
                QEL_GameView.RaceData.LeagueProgress = progress with { Points = League.GetRequiredPoints(progress.League, progress.Level) };
            QEL_GameView.MP_updateGameOverLevelData();
        }
        else if (Hero.IsInMission)
        {
            if (Hero.Phase == RunPhase.Running) Hero.setData_MissionCompleted(); // a mission that is won during the robbery would never end
        }
        else if (QEL_GameView.IsInRun) QEL_AnimStatesCntrler.HeroAnimator!.Play("GameOverHit", 1);
    }

    public void OnlineLead()
    {
        LeaderBoardData();
        // Outside a race only the leaderboard is fetched. In a race, it also ends as if the time
        // were up.
        if (QEL_Hero.IsInRace) QEL_GameView.MultiplayerGameoverEvent(-1, (int)MP_GameOverOpt.Times_Up);
    }

    public void LeaderBoardData() => QEL_GameView.Leaderboard_FetchData();

    public void ClearData() => QEL_GameView.inst.clearData();

    // ---- Points for other racers

    public void addPlayerScore() => AddTestScore(1);
    public void addPlayerscore2() => AddTestScore(2);
    public void addPlayerscore3() => AddTestScore(3);
    public void addPlayerscore4() => AddTestScore(4);
    public void addPlayerscore5() => AddTestScore(5);
    public void addPlayerscore6() => AddTestScore(6);
    public void addPlayerscore7() => AddTestScore(7);

    /// <summary>
    /// Racer numbers start at 1, while the list starts at 0.
    /// </summary>
    private static void AddTestScore(int racerNumber)
    {
        // A number without a racer does nothing, so all seven buttons also work in smaller races.
        if (QEL_MP_NetworkManager.players.ElementAtOrDefault(racerNumber - 1) is not { } racer) return;
        // Missing mission data counts as any other mission and gives 1 point.
        int addedScore = Hero.pMissionData?.nMissionType == (int)MissionTypes.MP_MT_EndlessRun ? 1000 : 1;
        // While bChangeAnim is set, only the pending score grows: score 3 and nNextScore 5 become
        // 3 and 6. Otherwise score grows and nNextScore is set equal to it, so a score of 3 makes
        // both 4.
        if (racer.bChangeAnim) racer.nNextScore += addedScore;
        else racer.nNextScore = racer.score += addedScore;
        // Must follow the change of the scores, so that the group logic runs with the new values.
        QEL_GameView.MP_playerGroupSwapLogic();
    }

    // ---- Other tests

    public static void CheckEncoding() => QEL_Preference.getInstance()._checkEndecode();
    public static void AddFriends() => Hero.addingTestFriends();
    public static void ShowAdvert() => QEL_GameView.pAds.testShowInterstial();
    public static void ShowBadge() => QEL_GameView.ChaseEndCanvas.Get<ChaseEndManager>()!.testfunc();

    /// <summary>Logs the current values of all remote settings.</summary>
    public void PrintRemoteSettings()
    {
        // Numbers and texts need different getters, so the groups are logged one after the other,
        // with single keys between them to keep the order.
        foreach (string key in numberSettingKeys) LogNumberSetting(key);
        foreach (string key in (ReadOnlySpan<string>)["startupalert_alert_prob_v5", "offer_avatars", "chase_factor"]) LogTextSetting(key);
        LogNumberSetting("mp_button");
        foreach (string key in textSettingKeys) LogTextSetting(key);
        LogNumberSetting("mp_freetrial");
        LogNumberSetting("ad_native_type");

        static void LogNumberSetting(string key) => Log.Info($"{key} = {QEL_GameView.FireBaseGetIntValue(key)}");
        static void LogTextSetting(string key) => Log.Info($"{key} = {QEL_GameView.FireBaseGetStringValue(key)}");
    }
}
