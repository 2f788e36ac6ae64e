namespace Game;

/// <summary>
/// The keys of the stored progress and settings. They must never change, otherwise players would lose their progress. A value is an int, unless the
/// comment behind its key names another type.
/// </summary>
public static partial class QEL_Constants
{
    // ---- Player and settings

    public const string PlayerPref_PlayerID = "nplayeridandrdfrmjava"; // string
    public const string playerPref_Identifier = "hexdigitsofthisplayer"; // string
    public const string PlayerPref_DefaultName = "dsmnhfiujrgecjfghcbu"; // string
    public const string playerPref_NickNameAlert = "fgshgayugedagagfdgas";
    public const string playerPref_Language_Idx = "jutinglos345deqr"; // string
    public const string playerPref_Music = "irtgn26aw78ie";
    public const string playerPref_Sound = "nvlfu0j27hd";
    public const string playerPref_Notification = "w7dsvrid1fg65re";
    public const string playerPref_ForcedLowMode = "sdkncwef8743dert4cmbzfsdkf";
    public const string GDPR_String = "bbnnmmfdertupoddssss";
    public const string playerPref_Game_Version_Php = "lkjif8er4wegyhvahhjvordfg"; // string
    public const string playerPref_Game_Updatae_LastShownTime = "dkfhksdbf34u5h478egsydvfd"; // float
    public const string PlayerPref_CloudDataFirstLoad = "CloudDataFirsttimeloadingaftInstall";

    // ---- Coins, keys and lives

    public const string playerPref_TotCoins = "p0hudhh0ntv0gp";
    public const string playerPref_TotKeyCount = "lgg7getymcm5hqm9";
    public const string playerPref_currentLifeCount = "aw0eiufcv32bn6";
    public const string playerPref_LifeLastAddedTime = "kl1nvia9erh4fh"; // float

    // ---- Upgrades

    /// <summary>The key under which the level of each upgrade is stored. The shop reads these keys from playerPref_Upgrade_CurStateKey.</summary>
    public static readonly string[] UpgradeStateKeys =
    [
        "sdfewerfwh4ghnvfkhty23r2eghradh", // bottles
        "h25ythahewerfwh4ghnawedhgegartgj5dh", // balls
        "l67aerhgmgsaertheat76kjfugtjn", // small health
        "ihgphtm8836543lknu4t498t2bua", // health kit
        "gkjiwuhg3562350mfbzhgwueytgsmiuhgn", // score
        "kmiie9tu4t32nnwdsufuwtbgf4t354tsf", // double coins
        "nvnt90eig9q65nbnvmngknknhc6745rh5rh", // triple coins
        "cvasngarthgo88t2467mnmnxclrklajukg", // magnet
        "qwe1sdfewerfwh4ghnvfkhty23r2eghradh", // shield
    ];

    // ---- Characters

    public const string playerPref_hero_purchase = "nchf3outvea7wfu"; // string
    public const string playerPref_hero_menu = "khk35vuwegfnk43";
    public const string playerPref_OfferBtnEnableCheckAvatar = "playerprefofferbtnenabletimevalavatar"; // string

    // ---- Missions

    public const string playerPref_LevelGeneration = "oke2naser5yvn"; // string
    public const string playerPref_Tutorial = "gavh4ieghnvfcs5e";
    public const string playerPref_HighScore_Mission = "ud1cxsdgvew55tghe0";
    public const string playerPref_TotScore_Mission = "serf3wevtghegaser";
    public const string playerPref_Tot3StarCount = "jbcnzflj74374r23jhvsd7dsg";
    public const string playerPref_Mission_NewBadge = "kjfuegfi73454hvfyaesftgu4e";

    // ---- Chase

    public const string playerPref_HighScore_Chase = "ud1cxense4he0";
    public const string playerPref_TotScore_Chase = "dgvednvnekf7448lhe0";
    public const string playerPref_CaugthDatas = "ajhfuhaeifj47tybfnajsg"; // string
    public const string playerPref_chaseTotAttempts = "snfuhawsnf347534wjbvkhfbd";
    public const string playerPref_ThrowCount = "fmlkefn7328r74w5r";
    public const string playerPref_KickCount = "knhc382rnclhjvefc";
    public const string playerPref_ChaseUnlockAlert = "ruihgdgwe4lkkfesdf323rsdg";
    public const string playerPref_chaseNewBadge = "djbfywer8q4tfmt45";

    // ---- Daily challenges

    public const string playerPref_DailyChallengeDatas = "iureygbvjkrhguyryfga74ert34tbl"; // string
    public const string playerPref_DailyChallengeDatas_New = "jfhyw345gfas4h5jhjbdf"; // string, stored without encoding
    public const string playerPref_DailyChallengeDatas_v111 = "hl;gaih34u5t93427asbfdasfg";
    public const string playerPref_DailyChallenge_LastAddedTime = "dhfugtub4t3ubhdfbywe"; // double
    public const string playerPref_LevelGeneration_DailyChallenge = "idnfewbi4r5345qajbsdf"; // string
    public const string playerPref_DailyChallenge_PreFilledLev = "wetfbcwekhrkj5b4jwb5rkjbfwyer";
    public const string playerPref_DailyChallenge_HandAnim = "sdfuwe23atrb4websf";
    public const string playerPref_DailyChallengeUnlockAlert = "dfjkohgko4hr5985j278jutg";
    public const string playerPref_DailyChallengeNewbadge = "kjosdbfwehfrih8er993iopik";

    // ---- Lucky wheel

    public const string playerPref_SpinCount = "ndkjfhvauerf634r5uebhvf";
    public const string playerPref_SpinTime = "kdflnshf35834qbkjsdhfysf"; // double
    public const string playerPref_LW_HandAnim = "sdfuweyfrg23ewsvdhfc";
    public const string playerPref_WheelPrize = "wheelprizeonitsway"; // the field on which the spinning wheel will stop, counted from 1; otherwise 0

    // ---- Races

    public const string playerPref_MP_Points = "playerprefmppointsnumdetails";
    public const string playerPref_MP_LevelNum = "playerprefmplevelnumdetails";
    public const string playerPref_MP_LeagueNum = "playerprefmpleaguenumdetails";
    public const string playerPref_MP_Prev_LeagueNum = "playerprefmpprevleaguenumdetails";
    public const string playerPref_MPAttempts = "playerprefmplevelattempts";
    public const string playerPref_MP_FreeTrialCount = "plomkjbjihgihoijujg6";
    public const string playerPref_MP_LastShownUpdateGAmeTime = "cdvdjvndsjovsscsndoascnsav"; // float
    public const string playerPref_MP_ShowGoSignAlert = "prefforshowgooglesigninalerts"; // float
    public const string playerPref_MultiPlayerLockAlert = "gtrhiofhskngoptjdf657aljfro";
    public const string playerPref_MultiPlayerNewbadge = "sadkjlghkjdertghsi8uth6ksrg";
    public const string playerPref_MultiPlayerPlayBtnHandTapAnim = "foihgo8rt785oi495rjur90te8";
    public const string pref_mp_totalpoints = "mptotalpointsdata";
    public const string pref_mp_rank = "mprankdata";

    // ---- Adverts and rewarded videos

    public const string playerPref_AdsIgonreFirstInstall = "mfoicjwaef3485esldjfcb";
    public const string playerPref_AdsIgonreFirstInstall_StrtTime = "kerfq739r283wtbelfsdlifu834r"; // float
    public const string playerPref_RewardedVideoLastShow = "lkvnuf7634mnffb6235nkdf";
    public const string playerPref_RewardedVideoLastShow_Shop = "asdasdascxcccvcbnhjhg";
    public const string playerPref_rewardedTimeInterVal = "rewbmnnnbnbnbnnbbnbcxzzzzz";
    public const string playerPref_rewardvidstatus = "jkukuyi7y6iyiirdhdg";
    public const string playerPref_CoinWatchvideo_HandAnim = "khfuewibvjdvjb4rr435u23br";

    // ---- Pop-ups and promotions

    public const string playerPref_startUpAlert = "gbverw3r2afcFgwnfh76wer6t3wn"; // float
    public const string RemoteConfig_startupalert_alert_prob_v5 = "startupalert_alert_prob_v5"; // string
    public const string playerPref_GOAlertsLastShow = "lgerdyasdasdgtghktktkktktttt"; // float
    public const string playerPref_GOAlerts_currInterval = "ffffffffffffgggggggggsdfs";
    public const string playerPref_GOAlerts_luckywheelCnt = "sdkfsdfweuhrwieewurioitowewxc";
    public const string playerPref_GOAlerts_dailychallCnt = "asdwtwrwetretyjghnbmbfgjfklf";
    public const string playerPref_GOAlerts_offersCnt = "orturytewetryweuiweirwioerowo";
    public const string playerPref_GOAlerts_multiplayerCnt = "ppooruyryhfhhfhfhjsnfdjhwerkw";
    public const string playerPref_GameOverEndTypeLastShown = "XXCliuoLeaveOveRemQwetyLastShowEndTypezz";
    public const string playerPref_MoregamesLastShow = "asdryetrezzzzsxsswwqwgmrme"; // float
    public const string playerPref_didClickMoreGames = "didclick";
    public const string playerPref_NewBadgeMoreGamesHomeScreen_Time = "uiugjabeasrksr2a83rybzsfqe"; // float
    public const string playerPref_isNewBadgeMoreGamesHomeScreenShown = "nvknalihg76sdfu53knbncb";

    // ---- Friends, leaderboards and sign-in

    public const string playerPref_FriendsUpdate = "FriendsUpdateFirst";
    public const string playerPref_oldFriendstoFindNew = "0ldfriends2findnew"; // string
    public const string playerPref_WaitingForServer = "waitingforserver"; // string
    public const string playerPref_AskTimeString = "asktime7stringask1"; // string
    public const string PlyerPref_FriendListFromServer = "friendlisttoAddServer"; // string
    public const string PlyerPref_LeaderBoardListFromServer = "LeaderBoardlisttoAddServer"; // string
    public const string playerPref_FirstServerPostCall = "frdtjsjpohrtcajulfl";
    public const string playerPref_GSignInOnGameFirstOpen = "mdfljcnf7r87m3m2b4bkm";
    public const string playerPref_CreatedDynamicLink = "ppcdynlinkoncreation12345"; // string

    // ---- Sharing

    public const string whatsAppLastShare = "whatsAppLastShare"; // double
    public const string smsLastShare = "smsLastShare"; // double
    public const string mailLastShare = "mailLastShare"; // double
    public const string twitterLastShare = "twitterLastShare"; // double
    public const string pendingFBShare = "pendingFBShare";
    public const string pendingwhatsAppShare = "pendingwhatsAppShare";
    public const string pendingSMSShare = "pendingSMSShare";
    public const string pendingMailShare = "pendingMailShare";
    public const string pendingTwitterShare = "pendingTwitterShare";
    public const string pendingInstaShare = "pendingInstaShare";
}
