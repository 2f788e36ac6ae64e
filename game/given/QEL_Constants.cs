using Engine;

namespace Game;

public static partial class QEL_Constants
{
    // ---- foundation/QEL_Constants.Keys.cs

    public const string playerPref_MissionStarCountString = "starcountkeycloud123"; // text, stored without encoding
    public const string PlayerPref_MissionLevelHighScore = "HighScrSavePerMission123"; // text, stored without encoding
    public const string playerPref_firstMissionFbConnect = "dknfuer3j4b534nsdmfnhasg7634rwe";
    public const string playerPref_feedShareCount = "kfahf3rbnkndf";
    public const string playerPref_feedLastShareTime = "f38t5u4tbfksnfd;"; // float
    public const string fbLastShare = "fbLastShare"; // float
    public const string instaLastShare = "instaLastShare"; // float

    // ---- foundation/QEL_Constants.Names.cs

    public const string Path_Hero_Head = "Body/hip/spine/chest/neck/head/head_end";

    public const string Path_AIPlayer_HeadforShadow = "Body/hip/spine/chest/neck/head";
    public const string Path_AIPlayerMaterials = "AIPlayer/Materials/";
    public const string Path_AIPlayerWoundedTexures = "AIPlayer/Materials/WoundedTextures/";
    public const string MoregamesTitle = "Images/MoregameTitle";
    public const string _HandTap = "Images/UI/hand_Tap";
    public const string Ball = _Ball, Bottle = _Bottle;
    public const string Font_Nunito = "Fonts/Nunito-Regular";
    public const string Font_Jellee_Roman = "Fonts/Jellee-Roman";
    public const string Font_nulshock = "Fonts/DelaGothicOne-Regular";
    public const string Font_TakeYour = "Fonts/TakeYourClothesOffWhenYouDance";
    public const string Font_alpha_echo = "Fonts/alpha_echo";
    public const string Font_alpha_echo_1 = "Fonts/alpha_echo_1";
    public const string Font_TTMasters = "Fonts/CarterOne-Regular";
    public const string Font_chelaOne = "Fonts/ChelaOne-Regular";
    public const string Font_SevenSegment = "Fonts/E1234";
    public const string Font_LemonR = "Fonts/Lemon-Regular";
    public const string playerString = "PLAYER";

    // ---- foundation/QEL_Constants.Placement.cs

    public const int nNoOfMovingObj = 4, nNoOfEnergyItems = 2, nNoOfSplPowers = 10;

    public static int nNoOfStaticObj => QEL_FileReading.data is null ? 0 : ThingTable.Town.Fixed;
    public static int nSumOfProb_StaticObj => QEL_FileReading.data is null ? 0
        : ThingTable.Town.Rows[..ThingTable.Town.Fixed].Sum(static row => row.Weight * row.Factor);
    public static int nSumOfProb_CoinObj => QEL_FileReading.data is null ? 0 : ThingTable.Town.Coin.Weight * ThingTable.Town.Coin.Factor;

    public static int nVehicle_SelProb =>
        QEL_GameView.pHero is { OnMission: true } hero ? hero.pMissionData.nVehicleProb : Robber?.nVehicle_Sel_Prob ?? 50;

    private static QEL_AIPlayerData? Robber =>
        QEL_GameView.pHero is { } hero ? hero.pAIPlayerData.ElementAtOrDefault(hero.nAIPlayerIndex) : null;

    // ---- foundation/QEL_Constants.Rewards.cs

    // Second names of the same values.
    public const int FireBase_shop_video_coins_min = RemoteConfig_shop_video_coins_min, FireBase_shop_video_coins_max = RemoteConfig_shop_video_coins_max;
    public const int FireBase_shop_video_interval_min = RemoteConfig_shop_video_interval_min, FireBase_shop_video_interval_max = RemoteConfig_shop_video_interval_max;
    public const int FireBase_shop_video_cancel_interval_min = RemoteConfig_shop_video_cancel_interval_min, FireBase_shop_video_cancel_interval_max = RemoteConfig_shop_video_cancel_interval_max;
    public const int FireBase_shop_whatsapp_coins_min = RemoteConfig_shop_whatsapp_coins_min, FireBase_shop_whatsapp_coins_max = RemoteConfig_shop_whatsapp_coins_max;
    public const int FireBase_shop_whatsapp_interval_min = RemoteConfig_shop_whatsapp_interval_min, FireBase_shop_whatsapp_interval_max = RemoteConfig_shop_whatsapp_interval_max;
    public const int FireBase_shop_twitter_coins_min = RemoteConfig_shop_twitter_coins_min, FireBase_shop_twitter_coins_max = RemoteConfig_shop_twitter_coins_max;
    public const int FireBase_shop_twitter_interval_min = RemoteConfig_shop_twitter_interval_min, FireBase_shop_twitter_interval_max = RemoteConfig_shop_twitter_interval_max;
    public const int FireBase_shop_mail_coins_min = RemoteConfig_shop_mail_coins_min, FireBase_shop_mail_coins_max = RemoteConfig_shop_mail_coins_max;
    public const int FireBase_shop_mail_interval_min = RemoteConfig_shop_mail_interval_min, FireBase_shop_mail_interval_max = RemoteConfig_shop_mail_interval_max;
    public const int FireBase_shop_msg_coins_min = RemoteConfig_shop_msg_coins_min, FireBase_shop_msg_coins_max = RemoteConfig_shop_msg_coins_max;
    public const int FireBase_shop_msg_interval_min = RemoteConfig_shop_msg_interval_min, FireBase_shop_msg_interval_max = RemoteConfig_shop_msg_interval_max;
    public const int FireBase_shop_moregames_coins_min = RemoteConfig_shop_moregames_coins_min, FireBase_shop_moregames_coins_max = RemoteConfig_shop_moregames_coins_max;
    public const int FireBase_shop_moregames_interval_min = RemoteConfig_shop_moregames_interval_min, FireBase_shop_moregames_interval_max = RemoteConfig_shop_moregames_interval_max;

    // ---- foundation/QEL_Constants.Run.cs

    public static float ChasingRadius => Robber?.fChasingRadius ?? 2.5f;
    public static float ChasingTime => Robber?.fChasingTime ?? 30;
    public const double AI_dTotHiddingTime = 5;
    public static double AI_dStrtTimeFrAIPlayerHiding;

    /// <summary>The distance at which the gate at the end of an alley stands.</summary>
    public static int nDistBtwHero_SingleLane_MissionEndGate =>
        QEL_GameView.pHero is { singleLane_missionEndWall.Gone: false, PlayerObj: { InAlley: true } p }
            ? (int)(p.pathLength[p.currentPathIndex] - 2) : 12;

    public const float fResumeCountDownTotTime = 3;
    public const int singleLaneCavePathStartID = 40; // streets from this number on are caves

    // ---- foundation/QEL_Constants.Texts.cs

    public static string HomeScreen_MissionLableName => Panel.Texts("HomeScreen_MissionLableName");
    public static string HomeScreen_ChaseLableName => Panel.Texts("HomeScreen_ChaseLableName");
    public static string MultiPlayer => Panel.Texts("MultiPlayer");
    public static string ChallengesHomeScreenLableAlone => Panel.Texts("ChallengesHomeScreenLableAlone");
    public static string HS_Shop_Name => Panel.Texts("HS_Shop_Name");
    public static string HS_Menu_Name => Panel.Texts("HS_Menu_Name");
    public static string HS_Fconnect_Name => Panel.Texts("HS_Fconnect_Name");
    public static string StoreLableName => Panel.Texts("StoreLableName");
    public static string New => Panel.Texts("New");
    public static string ChaseUnlock => Panel.Texts("ChaseUnlock");
    public static string MultiPlayerGameUnlocked => Panel.Texts("MultiPlayerGameUnlocked");
    public static string DailyChallengesUnlocked => Panel.Texts("DailyChallengesUnlocked");
    public static string AreYouLeave => Panel.Texts("AreYouLeave");
    public static string Share => Panel.Texts("Share");
    public static string MoreGames => Panel.Texts("MoreGames");
    public static string About => Panel.Texts("About");
    public static string NewVersion => Panel.Texts("NewVersion");
    public static string Update => Panel.Texts("Update");
    public static string Yes => Panel.Texts("Yes");
    public static string No => Panel.Texts("No");
    public static string Cancel => Panel.Texts("Cancel");
    public static string Play => Panel.Texts("Play");
    public static string Skip => Panel.Texts("Skip");
    public static string Accept => Panel.Texts("Accept");
    public static string Ask => Panel.Texts("Ask");
    public static string Visit => Panel.Texts("Visit");
    public static string Wait => Panel.Texts("Wait");
    public static string Exit => Panel.Texts("Exit");
    public static string Quit => Panel.Texts("Quit");
    public static string Resume => Panel.Texts("Resume");
    public static string Completed => Panel.Texts("Completed");
    public static string Reward => Panel.Texts("Reward");
    public static string Recommended => Panel.Texts("Recommended");
    public static string ConnectedInternet => Panel.Texts("ConnectedInternet").ToUpperInvariant();
    public static string AreYouSure => Panel.Texts("AreYouSure");
    public static string NotEnoughCoins => Panel.Texts("NotEnoughCoins");
    public static string CoinTxt => Panel.Texts("CoinTxt");
    public static string Music => Panel.Texts("Music");
    public static string Sound => Panel.Texts("Sound");
    public static string Notification => Panel.Texts("Notification");
    public static string FbConnect => Panel.Texts("FbConnect");
    public static string FbLogOut => Panel.Texts("FbLogOut");
    public static string Facebook => Panel.Texts("Facebook");
    public static string NickName => Panel.Texts("NickName");
    public static string SorryNotAdequate => Panel.Texts("SorryNotAdequate");
    public static string ChangeToLow => Panel.Texts("ChangeToLow");
    public static string Meters => Panel.Texts("Meters");
    public static string Paused => Panel.Texts("Paused");
    public static string MissionAborted => Panel.Texts("MissionAborted");
    public static string GOT_RecommendedForYou => Panel.Texts("GOT_RecommendedForYou");
    public static string GOT_UpgradeStamina => Panel.Texts("GOT_UpgradeStamina");
    public static string GOT_UseKeyChase => Panel.Texts("GOT_UseKeyChase");
    public static string GOT_UseKeyMission => Panel.Texts("GOT_UseKeyMission");
    public static string TotalScore => Panel.Texts("TotalScore");
    public static string HighScore => Panel.Texts("HighScore");
    public static string Friends => Panel.Texts("Friends");
    public static string World => Panel.Texts("World");
    public static string Topchase => Panel.Texts("Topchase");
    public static string ShareOnFB => Panel.Texts("ShareOnFB");
    public static string PleaseWaitForCollect => Panel.Texts("PleaseWaitForCollect");
    public static string LifeFull => Panel.Texts("LifeFull");
    public static string LifeAdded => Panel.Texts("LifeAdded");
    public static string AskFriends => Panel.Texts("AskFriends");
    public static string GetFree => Panel.Texts("GetFree");
    public static string GetFreeLives => Panel.Texts("GetFreeLives");
    public static string Get1Life => Panel.Texts("Get1Life");
    public static string Get2Lives => Panel.Texts("Get2Lives");
    public static string SendLife => Panel.Texts("SendLife");
    public static string AskLife => Panel.Texts("AskLife");
    public static string AskedLife => Panel.Texts("AskedLife");
    public static string SentLife => Panel.Texts("SentLife");
    public static string Youwillget => Panel.Texts("Youwillget");
    public static string InviteAndAsk => Panel.Texts("InviteAndAsk");
    public static string Tst_FreeLives => Panel.Texts("Tst_FreeLives");
    public static string GetXCoins => Panel.Texts("GetXCoins");
    public static string Mail => Panel.Texts("Mail");
    public static string BottleAvailability => Panel.Texts("BottleAvailability");
    public static string BallAvailability => Panel.Texts("BallAvailability");
    public static string IncreasesByPercent => Panel.Texts("IncreasesByPercent");
    public static string HealthBooster => Panel.Texts("HealthBooster");
    public static string MegaHealthBooster => Panel.Texts("MegaHealthBooster");
    public static string HealthIncreases => Panel.Texts("HealthIncreases");
    public static string ScoreMultiplier => Panel.Texts("ScoreMultiplier");
    public static string ScoreMultiply => Panel.Texts("ScoreMultiply");
    public static string Coin2XDuration => Panel.Texts("Coin2XDuration");
    public static string Coins2X_Duration => Panel.Texts("Coins2X_Duration");
    public static string Coin3XDuration => Panel.Texts("Coin3XDuration");
    public static string Coins3X_Duration => Panel.Texts("Coins3X_Duration");
    public static string MagnetDuration => Panel.Texts("MagnetDuration");
    public static string MagnetDurationIncreases => Panel.Texts("MagnetDurationIncreases");
    public static string ShieldDuration => Panel.Texts("ShieldDuration");
    public static string ShieldDurationIncreases => Panel.Texts("ShieldDurationIncreases");
    public static string Spin => Panel.Texts("Spin");
    public static string GetLuckyWheelSpins => Panel.Texts("GetLuckyWheelSpins").ToUpperInvariant();
    public static string MenuHeroPower => Panel.Texts("MenuHeroPower");
    public static string MenuHeroStamina => Panel.Texts("MenuHeroStamina");
    public static string MoreOffer => Panel.Texts("MoreOffer");
    public static string MailGrabOffer => Panel.Texts("Mailgraboffer");
    public static string OffersHead => Panel.Texts("OffersHead");
    public static string CheckOutAmazingOff => Panel.Texts("CheckOutAmazingOff");
    public static string ComeLaterDailyChallenge => Panel.Texts("ComeLaterDailyChallenge");
    public static string WaitingForPlayers => Panel.Texts("WaitingForPlayers");
    public static string WaitingForOtherScore => Panel.Texts("WaitingForOtherScore");
    public static string Mp_Points => Panel.Texts("Mp_Points");
    public static string StageUp => Panel.Texts("StageUp");
    public static string Complete99LevelsFor => Panel.Texts("Complete99LevelsFor");
    public static string ConnectionLost => Panel.Texts("ConnectionLost");
    public static string SignIn => Panel.Texts("SignIn");
    public static string Hs_SignIn => Panel.Texts("Hs_SignIn");
    public static string MultiPlayerSignIntoCompete => Panel.Texts("MultiPlayerSignIntoCompete");
    public static string Const_SignInToSeeRank => Panel.Texts("Const_SignInToSeeRank");
    public static string MailBox => Panel.Texts("MailBox");
    public static string Message => Panel.Texts("Message");
    public static string NoNewMsgs => Panel.Texts("NoNewMsgs");
    public static string CheckAll => Panel.Texts("CheckAll");
    public static string EmptyFriendList => Panel.Texts("EmptyFriendList");
    public static string LoginFBContinue => Panel.Texts("LoginFBContinue");
    public static string AcceptNextScreen => Panel.Texts("AcceptNextScreen");
    public static string ConnectAndEarn => Panel.Texts("ConnectAndEarn");
    public static string Invite => Panel.Texts("Invite");
    public static string InviteMore => Panel.Texts("InviteMore");
    public static string AddFriendsTxt => Panel.Texts("AddFriendsTxt");
    public static string FindFriendsTxt => Panel.Texts("FindFriendsTxt");
    public static string placeHolderTxt => Panel.Texts("EnterCode");
    public static string Addtxt => Panel.Texts("Addtxt");
    public static string YourShareCodeTxt => Panel.Texts("YourShareCodeTxt");
    public static string CopyTxt => Panel.Texts("CopyTxt");
    public static string ShareCodeTxt => Panel.Texts("ShareCodeTxt");
    public static string AddFriendUseCodeTxt => Panel.Texts("AddFriendUseCodeTxt");
    public static string InvitebyShareTxt => Panel.Texts("InvitebyShareTxt");
    public static string AskbuttonTxt => Panel.Texts("AskbtTxt");
    public static string RemovebuttonTxt => Panel.Texts("RemovebtTxt");
    public static string SureRemove => Panel.Texts("SureRemoveTitle");
    public static string Tst_SendFailed => Panel.Texts("Tst_SendFailed");
    public static string Tst_SendSuccess => Panel.Texts("Tst_SendSuccess");
    public static string Tst_RequestSent => Panel.Texts("Tst_RequestSent");
    public static string Tst_RequestFailed => Panel.Texts("Tst_RequestFailed");
    public static string Tst_ConnectedFB => Panel.Texts("Tst_ConnectedFB");
    public static string Tst_LogoutSuccess => Panel.Texts("Tst_LogoutSuccess");
    public static string Tst_LoginFailed => Panel.Texts("Tst_LoginFailed");
    public static string Notify_MultiplayerLeague => Panel.Texts("Notify_MultiplayerLeague");
    public static string OnlineMpUnlocked => Panel.Texts("OnlineMpUnlocked");
    public static string onlineMpUnlockedCompeteOnline => Panel.Texts("onlineMpUnlockedCompeteOnline");
    public static string RobbersEscapedJail => Panel.Texts("RobbersEscapedJail");
    public static string RobbersEscapedCatchThem => Panel.Texts("RobbersEscapedCatchThem");
    public static string NewMissionsAwaitingYou => Panel.Texts("NewMissionsAwaitingYou");
    public static string PlayUniqueMissionByExploringTown => Panel.Texts("PlayUniqueMissionByExploringTown");
    public static string LivesRefilledPlayNow => Panel.Texts("LivesRefilledPlayNow");
    public static string RateYourExp => Panel.Texts("RateYourExp");
    public static string RateIt => Panel.Texts("RateIt");
    public static string ProvideReason => Panel.Texts("ProvideReason");
    public static string To => Panel.Texts("To");
    public static string Subject => Panel.Texts("Subject");
    public static string? LimitedTimeOffer;
    public static string MP_Failed => QEL_Hero.pQelTranslator is null ? "Failed" : Panel.Texts("MP_Failed");

    // ---- foundation/QEL_Constants.cs

    public static string hero_purchase_id => StartUpAlerts.ownedCharacters();
    public static int play_hero_idx; // the character that the menu shows
}
