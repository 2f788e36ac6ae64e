namespace Game;

public static partial class QEL_Constants
{
    // ---- foundation/QEL_Constants.Keys.cs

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

    // The same by their second names.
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

#nullable disable annotations
    public static float ChasingRadius => Robber?.fChasingRadius ?? 2.5f;
    public static float ChasingTime => Robber?.fChasingTime ?? 30;
    public const double AI_dTotHiddingTime = 5;
    public static double AI_dStrtTimeFrAIPlayerHiding;

    /// <summary>Where the gate at the end of an alley stands.</summary>
    public static int nDistBtwHero_SingleLane_MissionEndGate =>
        QEL_GameView.pHero is { singleLane_missionEndWall.Gone: false, PlayerObj: { InAlley: true } p }
            ? (int)(p.pathLength[p.currentPathIndex] - 2) : 12;

    public const float fResumeCountDownTotTime = 3;
    public const int singleLaneCavePathStartID = 40; // streets from this number on are caves
#nullable restore annotations

    // ---- foundation/QEL_Constants.Texts.cs

#nullable disable annotations
    // Panels show many of these texts, but ask for them by their keys.
    public static string
        HomeScreen_MissionLableName, HomeScreen_ChaseLableName, MultiPlayer, ChallengesHomeScreenLableAlone,
        HS_Shop_Name, HS_Menu_Name, HS_Fconnect_Name, StoreLableName, New, ChaseUnlock, MultiPlayerGameUnlocked,
        DailyChallengesUnlocked, AreYouLeave, Share, MoreGames, About, NewVersion, Update, Yes, No, Cancel,
        Play, Skip, Accept, Ask, Visit, Wait, Exit, Quit, Resume, Completed, Reward, Recommended,
        ConnectedInternet, AreYouSure, NotEnoughCoins, CoinTxt, Music, Sound, Notification, FbConnect, FbLogOut,
        Facebook, NickName, SorryNotAdequate, ChangeToLow, Meters, Paused, MissionAborted,
        GOT_RecommendedForYou, GOT_UpgradeStamina, GOT_UseKeyChase, GOT_UseKeyMission, TotalScore, HighScore,
        Friends, World, Topchase, ShareOnFB, PleaseWaitForCollect, LifeFull, LifeAdded, AskFriends, GetFree,
        GetFreeLives, Get1Life, Get2Lives, SendLife, AskLife, AskedLife, SentLife, Youwillget, InviteAndAsk,
        Tst_FreeLives, GetXCoins, Mail, BottleAvailability, BallAvailability, IncreasesByPercent, HealthBooster,
        MegaHealthBooster, HealthIncreases, ScoreMultiplier, ScoreMultiply, Coin2XDuration, Coins2X_Duration,
        Coin3XDuration, Coins3X_Duration, MagnetDuration, MagnetDurationIncreases, ShieldDuration,
        ShieldDurationIncreases, Spin, GetLuckyWheelSpins, MenuHeroPower, MenuHeroStamina, MoreOffer,
        MailGrabOffer, OffersHead, CheckOutAmazingOff, ComeLaterDailyChallenge, WaitingForPlayers,
        WaitingForOtherScore, Mp_Points, StageUp, Complete99LevelsFor, ConnectionLost, SignIn, Hs_SignIn,
        MultiPlayerSignIntoCompete, Const_SignInToSeeRank, MailBox, Message, NoNewMsgs, CheckAll,
        EmptyFriendList, LoginFBContinue, AcceptNextScreen, ConnectAndEarn, Invite, InviteMore, AddFriendsTxt,
        FindFriendsTxt, placeHolderTxt, Addtxt, YourShareCodeTxt, CopyTxt, ShareCodeTxt, AddFriendUseCodeTxt,
        InvitebyShareTxt, AskbuttonTxt, RemovebuttonTxt, SureRemove, Tst_SendFailed, Tst_SendSuccess,
        Tst_RequestSent, Tst_RequestFailed, Tst_ConnectedFB, Tst_LogoutSuccess, Tst_LoginFailed,
        Notify_MultiplayerLeague, OnlineMpUnlocked, onlineMpUnlockedCompeteOnline, RobbersEscapedJail,
        RobbersEscapedCatchThem, NewMissionsAwaitingYou, PlayUniqueMissionByExploringTown, LivesRefilledPlayNow,
        RateYourExp, RateIt, ProvideReason, To, Subject, LimitedTimeOffer;
    public static string MP_Failed = "Failed";
#nullable restore annotations

    // ---- foundation/QEL_Constants.cs

#nullable disable annotations
    public static string hero_purchase_id => StartUpAlerts.ownedCharacters();
    public static int play_hero_idx; // the character that the menu shows
#nullable restore annotations
}
