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

    public static int nNoOfStaticObj => QEL_FileReading.data is null ? 0 : ObjectTable.Current.FixedCount;
    public static int nSumOfProb_StaticObj => QEL_FileReading.data is null ? 0
        : ObjectTable.Current.Rows[..ObjectTable.Current.FixedCount].Sum(static row => row.Weight * row.WeightFactor);
    public static int nSumOfProb_CoinObj => QEL_FileReading.data is null ? 0 : ObjectTable.Current.Coin.Weight * ObjectTable.Current.Coin.WeightFactor;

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
        QEL_GameView.pHero is { singleLane_missionEndWall.IsDestroyed: false, PlayerObj: { InAlley: true } p }
            ? (int)(p.pathLength[p.currentPathIndex] - 2) : 12;

    public const float fResumeCountDownTotTime = 3;
    public const int singleLaneCavePathStartID = 40; // streets from this number on are caves

    // ---- foundation/QEL_Constants.Texts.cs

    public static string HomeScreen_MissionLableName => Panel.Translate("HomeScreen_MissionLableName");
    public static string HomeScreen_ChaseLableName => Panel.Translate("HomeScreen_ChaseLableName");
    public static string MultiPlayer => Panel.Translate("MultiPlayer");
    public static string ChallengesHomeScreenLableAlone => Panel.Translate("ChallengesHomeScreenLableAlone");
    public static string HS_Shop_Name => Panel.Translate("HS_Shop_Name");
    public static string HS_Menu_Name => Panel.Translate("HS_Menu_Name");
    public static string HS_Fconnect_Name => Panel.Translate("HS_Fconnect_Name");
    public static string StoreLableName => Panel.Translate("StoreLableName");
    public static string New => Panel.Translate("New");
    public static string ChaseUnlock => Panel.Translate("ChaseUnlock");
    public static string MultiPlayerGameUnlocked => Panel.Translate("MultiPlayerGameUnlocked");
    public static string DailyChallengesUnlocked => Panel.Translate("DailyChallengesUnlocked");
    public static string AreYouLeave => Panel.Translate("AreYouLeave");
    public static string Share => Panel.Translate("Share");
    public static string MoreGames => Panel.Translate("MoreGames");
    public static string About => Panel.Translate("About");
    public static string NewVersion => Panel.Translate("NewVersion");
    public static string Update => Panel.Translate("Update");
    public static string Yes => Panel.Translate("Yes");
    public static string No => Panel.Translate("No");
    public static string Cancel => Panel.Translate("Cancel");
    public static string Play => Panel.Translate("Play");
    public static string Skip => Panel.Translate("Skip");
    public static string Accept => Panel.Translate("Accept");
    public static string Ask => Panel.Translate("Ask");
    public static string Visit => Panel.Translate("Visit");
    public static string Wait => Panel.Translate("Wait");
    public static string Exit => Panel.Translate("Exit");
    public static string Quit => Panel.Translate("Quit");
    public static string Resume => Panel.Translate("Resume");
    public static string Completed => Panel.Translate("Completed");
    public static string Reward => Panel.Translate("Reward");
    public static string Recommended => Panel.Translate("Recommended");
    public static string ConnectedInternet => Panel.Translate("ConnectedInternet").ToUpperInvariant();
    public static string AreYouSure => Panel.Translate("AreYouSure");
    public static string NotEnoughCoins => Panel.Translate("NotEnoughCoins");
    public static string CoinTxt => Panel.Translate("CoinTxt");
    public static string Music => Panel.Translate("Music");
    public static string Sound => Panel.Translate("Sound");
    public static string Notification => Panel.Translate("Notification");
    public static string FbConnect => Panel.Translate("FbConnect");
    public static string FbLogOut => Panel.Translate("FbLogOut");
    public static string Facebook => Panel.Translate("Facebook");
    public static string NickName => Panel.Translate("NickName");
    public static string SorryNotAdequate => Panel.Translate("SorryNotAdequate");
    public static string ChangeToLow => Panel.Translate("ChangeToLow");
    public static string Meters => Panel.Translate("Meters");
    public static string Paused => Panel.Translate("Paused");
    public static string MissionAborted => Panel.Translate("MissionAborted");
    public static string GOT_RecommendedForYou => Panel.Translate("GOT_RecommendedForYou");
    public static string GOT_UpgradeStamina => Panel.Translate("GOT_UpgradeStamina");
    public static string GOT_UseKeyChase => Panel.Translate("GOT_UseKeyChase");
    public static string GOT_UseKeyMission => Panel.Translate("GOT_UseKeyMission");
    public static string TotalScore => Panel.Translate("TotalScore");
    public static string HighScore => Panel.Translate("HighScore");
    public static string Friends => Panel.Translate("Friends");
    public static string World => Panel.Translate("World");
    public static string Topchase => Panel.Translate("Topchase");
    public static string ShareOnFB => Panel.Translate("ShareOnFB");
    public static string PleaseWaitForCollect => Panel.Translate("PleaseWaitForCollect");
    public static string LifeFull => Panel.Translate("LifeFull");
    public static string LifeAdded => Panel.Translate("LifeAdded");
    public static string AskFriends => Panel.Translate("AskFriends");
    public static string GetFree => Panel.Translate("GetFree");
    public static string GetFreeLives => Panel.Translate("GetFreeLives");
    public static string Get1Life => Panel.Translate("Get1Life");
    public static string Get2Lives => Panel.Translate("Get2Lives");
    public static string SendLife => Panel.Translate("SendLife");
    public static string AskLife => Panel.Translate("AskLife");
    public static string AskedLife => Panel.Translate("AskedLife");
    public static string SentLife => Panel.Translate("SentLife");
    public static string Youwillget => Panel.Translate("Youwillget");
    public static string InviteAndAsk => Panel.Translate("InviteAndAsk");
    public static string Tst_FreeLives => Panel.Translate("Tst_FreeLives");
    public static string GetXCoins => Panel.Translate("GetXCoins");
    public static string Mail => Panel.Translate("Mail");
    public static string BottleAvailability => Panel.Translate("BottleAvailability");
    public static string BallAvailability => Panel.Translate("BallAvailability");
    public static string IncreasesByPercent => Panel.Translate("IncreasesByPercent");
    public static string HealthBooster => Panel.Translate("HealthBooster");
    public static string MegaHealthBooster => Panel.Translate("MegaHealthBooster");
    public static string HealthIncreases => Panel.Translate("HealthIncreases");
    public static string ScoreMultiplier => Panel.Translate("ScoreMultiplier");
    public static string ScoreMultiply => Panel.Translate("ScoreMultiply");
    public static string Coin2XDuration => Panel.Translate("Coin2XDuration");
    public static string Coins2X_Duration => Panel.Translate("Coins2X_Duration");
    public static string Coin3XDuration => Panel.Translate("Coin3XDuration");
    public static string Coins3X_Duration => Panel.Translate("Coins3X_Duration");
    public static string MagnetDuration => Panel.Translate("MagnetDuration");
    public static string MagnetDurationIncreases => Panel.Translate("MagnetDurationIncreases");
    public static string ShieldDuration => Panel.Translate("ShieldDuration");
    public static string ShieldDurationIncreases => Panel.Translate("ShieldDurationIncreases");
    public static string Spin => Panel.Translate("Spin");
    public static string GetLuckyWheelSpins => Panel.Translate("GetLuckyWheelSpins").ToUpperInvariant();
    public static string MenuHeroPower => Panel.Translate("MenuHeroPower");
    public static string MenuHeroStamina => Panel.Translate("MenuHeroStamina");
    public static string MoreOffer => Panel.Translate("MoreOffer");
    public static string MailGrabOffer => Panel.Translate("Mailgraboffer");
    public static string OffersHead => Panel.Translate("OffersHead");
    public static string CheckOutAmazingOff => Panel.Translate("CheckOutAmazingOff");
    public static string ComeLaterDailyChallenge => Panel.Translate("ComeLaterDailyChallenge");
    public static string WaitingForPlayers => Panel.Translate("WaitingForPlayers");
    public static string WaitingForOtherScore => Panel.Translate("WaitingForOtherScore");
    public static string Mp_Points => Panel.Translate("Mp_Points");
    public static string StageUp => Panel.Translate("StageUp");
    public static string Complete99LevelsFor => Panel.Translate("Complete99LevelsFor");
    public static string ConnectionLost => Panel.Translate("ConnectionLost");
    public static string SignIn => Panel.Translate("SignIn");
    public static string Hs_SignIn => Panel.Translate("Hs_SignIn");
    public static string MultiPlayerSignIntoCompete => Panel.Translate("MultiPlayerSignIntoCompete");
    public static string Const_SignInToSeeRank => Panel.Translate("Const_SignInToSeeRank");
    public static string MailBox => Panel.Translate("MailBox");
    public static string Message => Panel.Translate("Message");
    public static string NoNewMsgs => Panel.Translate("NoNewMsgs");
    public static string CheckAll => Panel.Translate("CheckAll");
    public static string EmptyFriendList => Panel.Translate("EmptyFriendList");
    public static string LoginFBContinue => Panel.Translate("LoginFBContinue");
    public static string AcceptNextScreen => Panel.Translate("AcceptNextScreen");
    public static string ConnectAndEarn => Panel.Translate("ConnectAndEarn");
    public static string Invite => Panel.Translate("Invite");
    public static string InviteMore => Panel.Translate("InviteMore");
    public static string AddFriendsTxt => Panel.Translate("AddFriendsTxt");
    public static string FindFriendsTxt => Panel.Translate("FindFriendsTxt");
    public static string placeHolderTxt => Panel.Translate("EnterCode");
    public static string Addtxt => Panel.Translate("Addtxt");
    public static string YourShareCodeTxt => Panel.Translate("YourShareCodeTxt");
    public static string CopyTxt => Panel.Translate("CopyTxt");
    public static string ShareCodeTxt => Panel.Translate("ShareCodeTxt");
    public static string AddFriendUseCodeTxt => Panel.Translate("AddFriendUseCodeTxt");
    public static string InvitebyShareTxt => Panel.Translate("InvitebyShareTxt");
    public static string AskbuttonTxt => Panel.Translate("AskbtTxt");
    public static string RemovebuttonTxt => Panel.Translate("RemovebtTxt");
    public static string SureRemove => Panel.Translate("SureRemoveTitle");
    public static string Tst_SendFailed => Panel.Translate("Tst_SendFailed");
    public static string Tst_SendSuccess => Panel.Translate("Tst_SendSuccess");
    public static string Tst_RequestSent => Panel.Translate("Tst_RequestSent");
    public static string Tst_RequestFailed => Panel.Translate("Tst_RequestFailed");
    public static string Tst_ConnectedFB => Panel.Translate("Tst_ConnectedFB");
    public static string Tst_LogoutSuccess => Panel.Translate("Tst_LogoutSuccess");
    public static string Tst_LoginFailed => Panel.Translate("Tst_LoginFailed");
    public static string Notify_MultiplayerLeague => Panel.Translate("Notify_MultiplayerLeague");
    public static string OnlineMpUnlocked => Panel.Translate("OnlineMpUnlocked");
    public static string onlineMpUnlockedCompeteOnline => Panel.Translate("onlineMpUnlockedCompeteOnline");
    public static string RobbersEscapedJail => Panel.Translate("RobbersEscapedJail");
    public static string RobbersEscapedCatchThem => Panel.Translate("RobbersEscapedCatchThem");
    public static string NewMissionsAwaitingYou => Panel.Translate("NewMissionsAwaitingYou");
    public static string PlayUniqueMissionByExploringTown => Panel.Translate("PlayUniqueMissionByExploringTown");
    public static string LivesRefilledPlayNow => Panel.Translate("LivesRefilledPlayNow");
    public static string RateYourExp => Panel.Translate("RateYourExp");
    public static string RateIt => Panel.Translate("RateIt");
    public static string ProvideReason => Panel.Translate("ProvideReason");
    public static string To => Panel.Translate("To");
    public static string Subject => Panel.Translate("Subject");
    public static string? LimitedTimeOffer;
    public static string MP_Failed => QEL_Hero.pQelTranslator is null ? "Failed" : Panel.Translate("MP_Failed");

    // ---- foundation/QEL_Constants.cs

    public static string hero_purchase_id => StartUpAlerts.getOwnedCharacters();
    public static int play_hero_idx; // the character that the menu shows
}
