/*
 * Supplies storage keys, resource paths, reward limits, run values and screen texts to the rest of
 * the game. The const members are fixed at compile time, while the properties work out their
 * result at each read from sources such as the object table, the hero or the translator.
 * Properties that need loaded data or the hero test for it first and fall back to a fixed value,
 * so they can be read early. The screen texts go through Panel.Translator, except
 * LimitedTimeOffer, which is a plain field. Robber is the shared step behind ChasingRadius,
 * ChasingTime and nVehicle_SelProb.
 */
using Engine;

namespace Game;

public static partial class QEL_Constants
{
    // ---- foundation/QEL_Constants.Keys.cs

    public const string playerPref_MissionStarCountString = "starcountkeycloud123"; // text, stored without encoding
    public const string PlayerPref_MissionLevelHighScore = "HighScrSavePerMission123"; // text, stored without encoding
    /// <summary>
    /// QEL_GameView.frstMissionFbalertCloseButEvents stores 1 under this key. The text itself is
    /// the key, so the constant can be renamed freely, but after a change to the text a stored
    /// value is no longer found.
    /// </summary>
    public const string playerPref_firstMissionFbConnect = "dknfuer3j4b534nsdmfnhasg7634rwe";
    public const string playerPref_feedShareCount = "kfahf3rbnkndf";
    /// <summary>
    /// The semicolon inside the quotes belongs to the key. Without it, the text would name a
    /// different entry.
    /// </summary>
    public const string playerPref_feedLastShareTime = "f38t5u4tbfksnfd;"; // float
    public const string fbLastShare = "fbLastShare"; // float
    public const string instaLastShare = "instaLastShare"; // float

    // ---- foundation/QEL_Constants.Names.cs

    public const string Path_Hero_Head = "Body/hip/spine/chest/neck/head/head_end";

    /// <summary>
    /// Stops at head, one step above the head_end that Path_Hero_Head reaches, so the two paths
    /// can't be swapped.
    /// </summary>
    public const string Path_AIPlayer_HeadforShadow = "Body/hip/spine/chest/neck/head";
    /// <summary>
    /// Ends with a slash, so that a name can be appended directly. The same holds for the path
    /// below, which leads into a subfolder of this one.
    /// </summary>
    public const string Path_AIPlayerMaterials = "AIPlayer/Materials/";
    public const string Path_AIPlayerWoundedTexures = "AIPlayer/Materials/WoundedTextures/";
    public const string MoregamesTitle = "Images/MoregameTitle";
    public const string _HandTap = "Images/UI/hand_Tap";
    /// <summary>
    /// Both take their value from the constants with the underscore, so the two spellings can't
    /// drift apart.
    /// </summary>
    public const string Ball = _Ball, Bottle = _Bottle;
    public const string Font_Nunito = "Fonts/Nunito-Regular";
    public const string Font_Jellee_Roman = "Fonts/Jellee-Roman";
    /// <summary>
    /// The constant's name and the font file differ here. The path decides what
    /// QEL_GameView.loadFonts requests, so search for the path when looking for the font.
    /// </summary>
    public const string Font_nulshock = "Fonts/DelaGothicOne-Regular";
    public const string Font_TakeYour = "Fonts/TakeYourClothesOffWhenYouDance";
    public const string Font_alpha_echo = "Fonts/alpha_echo";
    public const string Font_alpha_echo_1 = "Fonts/alpha_echo_1";
    /// <summary>
    /// This name differs from its file too: the path leads to CarterOne-Regular.
    /// </summary>
    public const string Font_TTMasters = "Fonts/CarterOne-Regular";
    public const string Font_chelaOne = "Fonts/ChelaOne-Regular";
    public const string Font_SevenSegment = "Fonts/E1234";
    public const string Font_LemonR = "Fonts/Lemon-Regular";
    /// <summary>
    /// A fixed text that doesn't pass through Panel.Translator, so it stays the same in every
    /// language.
    /// </summary>
    public const string playerString = "PLAYER";

    // ---- foundation/QEL_Constants.Placement.cs

    public const int nNoOfMovingObj = 4, nNoOfEnergyItems = 2, nNoOfSplPowers = 10;

    /// <summary>
    /// ObjectTable.Current is touched only once QEL_FileReading.data is there. Until then the count
    /// is 0, so a loop over the fixed objects simply does nothing.
    /// </summary>
    public static int nNoOfStaticObj => QEL_FileReading.data is null ? 0 : ObjectTable.Current.FixedObjectCount;
    /// <summary>
    /// Adds Weight times WeightFactor over the first FixedObjectCount rows. Two such rows with 3 x
    /// 2 and 5 x 1 give 6 + 5 = 11. Rows behind that range don't count, so the fixed objects have
    /// to stand at the start of the table.
    /// </summary>
    public static int nSumOfProb_StaticObj => QEL_FileReading.data is null ? 0
        : ObjectTable.Current.Rows[..ObjectTable.Current.FixedObjectCount].Sum(static row => row.Weight * row.WeightFactor);
    /// <summary>
    /// The total for the moving objects is worked out anew at each read, because it depends on the
    /// probabilities that the current player object holds at that moment.
    /// </summary>
    public static int nSumOfProb_DynamicObj
    {
        // Gives 0 while there is no hero or no player object. Otherwise GetFinalWeights turns the
        // probabilities into weights, with a test that answers false for every index, and the
        // weights are added up.
        get => QEL_GameView.pHero?.PlayerObj is { pObj: var objects }
            ? SpawnWeights.GetFinalWeights(objects.DynamicObjIndexBasedProbability, nNoOfDynamicObj, static _ => false).Sum() : 0;
        // Lets code assign to the property, but drops the value. After an assignment of 0, the
        // next read still gives the sum of the current weights.
        set { }
    }
    /// <summary>
    /// The coins have a row of their own, so this is one product and not a sum: Weight 4 and
    /// WeightFactor 3 give 12. It is 0 until the data is loaded.
    /// </summary>
    public static int nSumOfProb_CoinObj => QEL_FileReading.data is null ? 0 : ObjectTable.Current.CoinRow.Weight * ObjectTable.Current.CoinRow.WeightFactor;

    /// <summary>
    /// In a mission the mission's own number wins, even if a robber is selected. Outside a mission
    /// the current robber decides, and 50 applies if there is no hero or no robber at the current
    /// index.
    /// </summary>
    public static int nVehicle_SelProb =>
        QEL_GameView.pHero is { IsInMission: true } hero ? hero.pMissionData.nVehicleProb : Robber?.nVehicle_Sel_Prob ?? 50;

    /// <summary>
    /// ElementAtOrDefault returns null instead of throwing when the index is negative or past the
    /// end. With ten entries, index 10 gives null, and the properties that use this one then take
    /// their own default.
    /// </summary>
    private static QEL_AIPlayerData? Robber =>
        QEL_GameView.pHero is { } hero ? hero.pAIPlayerData.ElementAtOrDefault(hero.nAIPlayerIndex) : null;

    // ---- foundation/QEL_Constants.Rewards.cs

    // Second names of the same values.
    public const int FireBase_shop_video_coins_min = RemoteConfig_shop_video_coins_min, FireBase_shop_video_coins_max = RemoteConfig_shop_video_coins_max;
    /// <summary>
    /// Both names are compile-time copies. To change a limit, change the RemoteConfig constant, and
    /// this one follows with the next build.
    /// </summary>
    public const int FireBase_shop_video_interval_min = RemoteConfig_shop_video_interval_min, FireBase_shop_video_interval_max = RemoteConfig_shop_video_interval_max;
    /// <summary>
    /// The interval after a cancelled video has limits of its own, separate from the interval on
    /// the line above.
    /// </summary>
    public const int FireBase_shop_video_cancel_interval_min = RemoteConfig_shop_video_cancel_interval_min, FireBase_shop_video_cancel_interval_max = RemoteConfig_shop_video_cancel_interval_max;
    /// <summary>
    /// From here on, each channel has a pair of limits for the coins and a pair for the interval. A
    /// new channel needs both pairs to fit the pattern.
    /// </summary>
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
    /// <summary>
    /// The 30 stands in only for a missing robber. A robber whose own value is 0 keeps 0, because
    /// ?? reacts to null and not to zero.
    /// </summary>
    public static float ChasingTime => Robber?.fChasingTime ?? 30;
    public const double AI_dTotHiddingTime = 5;
    /// <summary>
    /// Starts at 0 and belongs to the whole program, not to one robber or one run. It keeps its
    /// last value until something assigns a new one.
    /// </summary>
    public static double AI_dStrtTimeFrAIPlayerHiding;

    /// <summary>The distance at which the gate at the end of an alley stands.</summary>
    public static int nDistBtwHero_SingleLane_MissionEndGate =>
        QEL_GameView.pHero is { singleLane_missionEndWall.IsDestroyed: false, PlayerObj: { IsInAlley: true } p }
            ? (int)(p.pathLength[p.currentPathIndex] - 2) : 12;

    /// <summary>
    /// A const can't be changed while the game runs, and a new value reaches other assemblies only
    /// when they are built again.
    /// </summary>
    public const float fResumeCountDownTotTime = 3;
    public const int singleLaneCavePathStartID = 40; // streets from this number on are caves

    // ---- foundation/QEL_Constants.Texts.cs

    public static string HomeScreen_MissionLableName => Panel.Translator("HomeScreen_MissionLableName");
    /// <summary>
    /// This and the texts below are looked up again at each read and not stored here. A string that
    /// was already copied into a label doesn't change by itself, so the label has to read the
    /// property again.
    /// </summary>
    public static string HomeScreen_ChaseLableName => Panel.Translator("HomeScreen_ChaseLableName");
    /// <summary>
    /// The text in quotes is what gets looked up, not the name of the property. Renaming the
    /// property is harmless for the lookup, but a changed key asks for a different entry.
    /// </summary>
    public static string MultiPlayer => Panel.Translator("MultiPlayer");
    public static string ChallengesHomeScreenLableAlone => Panel.Translator("ChallengesHomeScreenLableAlone");
    public static string HS_Shop_Name => Panel.Translator("HS_Shop_Name");
    public static string HS_Menu_Name => Panel.Translator("HS_Menu_Name");
    public static string HS_Fconnect_Name => Panel.Translator("HS_Fconnect_Name");
    public static string StoreLableName => Panel.Translator("StoreLableName");
    public static string New => Panel.Translator("New");
    public static string ChaseUnlock => Panel.Translator("ChaseUnlock");
    public static string MultiPlayerGameUnlocked => Panel.Translator("MultiPlayerGameUnlocked");
    public static string DailyChallengesUnlocked => Panel.Translator("DailyChallengesUnlocked");
    public static string AreYouLeave => Panel.Translator("AreYouLeave");
    public static string Share => Panel.Translator("Share");
    public static string MoreGames => Panel.Translator("MoreGames");
    public static string About => Panel.Translator("About");
    public static string NewVersion => Panel.Translator("NewVersion");
    public static string Update => Panel.Translator("Update");
    public static string Yes => Panel.Translator("Yes");
    public static string No => Panel.Translator("No");
    public static string Cancel => Panel.Translator("Cancel");
    public static string Play => Panel.Translator("Play");
    public static string Skip => Panel.Translator("Skip");
    public static string Accept => Panel.Translator("Accept");
    public static string Ask => Panel.Translator("Ask");
    public static string Visit => Panel.Translator("Visit");
    public static string Wait => Panel.Translator("Wait");
    public static string Exit => Panel.Translator("Exit");
    public static string Quit => Panel.Translator("Quit");
    public static string Resume => Panel.Translator("Resume");
    public static string Completed => Panel.Translator("Completed");
    public static string Reward => Panel.Translator("Reward");
    public static string Recommended => Panel.Translator("Recommended");
    public static string ConnectedInternet => Panel.Translator("ConnectedInternet").ToUpperInvariant();
    public static string AreYouSure => Panel.Translator("AreYouSure");
    public static string NotEnoughCoins => Panel.Translator("NotEnoughCoins");
    public static string CoinTxt => Panel.Translator("CoinTxt");
    public static string Music => Panel.Translator("Music");
    public static string Sound => Panel.Translator("Sound");
    public static string Notification => Panel.Translator("Notification");
    public static string FbConnect => Panel.Translator("FbConnect");
    public static string FbLogOut => Panel.Translator("FbLogOut");
    public static string Facebook => Panel.Translator("Facebook");
    public static string NickName => Panel.Translator("NickName");
    public static string SorryNotAdequate => Panel.Translator("SorryNotAdequate");
    public static string ChangeToLow => Panel.Translator("ChangeToLow");
    public static string Meters => Panel.Translator("Meters");
    public static string Paused => Panel.Translator("Paused");
    public static string MissionAborted => Panel.Translator("MissionAborted");
    public static string GOT_RecommendedForYou => Panel.Translator("GOT_RecommendedForYou");
    public static string GOT_UpgradeStamina => Panel.Translator("GOT_UpgradeStamina");
    public static string GOT_UseKeyChase => Panel.Translator("GOT_UseKeyChase");
    public static string GOT_UseKeyMission => Panel.Translator("GOT_UseKeyMission");
    public static string TotalScore => Panel.Translator("TotalScore");
    public static string HighScore => Panel.Translator("HighScore");
    public static string Friends => Panel.Translator("Friends");
    public static string World => Panel.Translator("World");
    public static string Topchase => Panel.Translator("Topchase");
    public static string ShareOnFB => Panel.Translator("ShareOnFB");
    public static string PleaseWaitForCollect => Panel.Translator("PleaseWaitForCollect");
    public static string LifeFull => Panel.Translator("LifeFull");
    public static string LifeAdded => Panel.Translator("LifeAdded");
    public static string AskFriends => Panel.Translator("AskFriends");
    public static string GetFree => Panel.Translator("GetFree");
    public static string GetFreeLives => Panel.Translator("GetFreeLives");
    public static string Get1Life => Panel.Translator("Get1Life");
    public static string Get2Lives => Panel.Translator("Get2Lives");
    public static string SendLife => Panel.Translator("SendLife");
    public static string AskLife => Panel.Translator("AskLife");
    /// <summary>
    /// AskedLife and AskLife are separate entries, just as SentLife and SendLife are. Swapping them
    /// still compiles, but shows the wrong text.
    /// </summary>
    public static string AskedLife => Panel.Translator("AskedLife");
    public static string SentLife => Panel.Translator("SentLife");
    public static string Youwillget => Panel.Translator("Youwillget");
    public static string InviteAndAsk => Panel.Translator("InviteAndAsk");
    public static string Tst_FreeLives => Panel.Translator("Tst_FreeLives");
    public static string GetXCoins => Panel.Translator("GetXCoins");
    public static string Mail => Panel.Translator("Mail");
    public static string BottleAvailability => Panel.Translator("BottleAvailability");
    public static string BallAvailability => Panel.Translator("BallAvailability");
    public static string IncreasesByPercent => Panel.Translator("IncreasesByPercent");
    public static string HealthBooster => Panel.Translator("HealthBooster");
    public static string MegaHealthBooster => Panel.Translator("MegaHealthBooster");
    public static string HealthIncreases => Panel.Translator("HealthIncreases");
    public static string ScoreMultiplier => Panel.Translator("ScoreMultiplier");
    /// <summary>
    /// Differs from ScoreMultiplier in its last letters only, yet it is an entry of its own.
    /// </summary>
    public static string ScoreMultiply => Panel.Translator("ScoreMultiply");
    public static string Coin2XDuration => Panel.Translator("Coin2XDuration");
    /// <summary>
    /// Coin2XDuration and Coins2X_Duration are two keys that differ by an s and an underscore. The
    /// pair for 3X follows the same pattern, so check the spelling when using one of them.
    /// </summary>
    public static string Coins2X_Duration => Panel.Translator("Coins2X_Duration");
    public static string Coin3XDuration => Panel.Translator("Coin3XDuration");
    public static string Coins3X_Duration => Panel.Translator("Coins3X_Duration");
    public static string MagnetDuration => Panel.Translator("MagnetDuration");
    public static string MagnetDurationIncreases => Panel.Translator("MagnetDurationIncreases");
    public static string ShieldDuration => Panel.Translator("ShieldDuration");
    public static string ShieldDurationIncreases => Panel.Translator("ShieldDurationIncreases");
    public static string Spin => Panel.Translator("Spin");
    /// <summary>
    /// Translated first and put into capitals afterwards, like ConnectedInternet. A caller that
    /// compares this text has to compare it with capitals.
    /// </summary>
    public static string GetLuckyWheelSpins => Panel.Translator("GetLuckyWheelSpins").ToUpperInvariant();
    public static string MenuHeroPower => Panel.Translator("MenuHeroPower");
    public static string MenuHeroStamina => Panel.Translator("MenuHeroStamina");
    public static string MoreOffer => Panel.Translator("MoreOffer");
    /// <summary>
    /// The key is written with a small g and a small o, unlike the property. It therefore can't be
    /// replaced by nameof(MailGrabOffer).
    /// </summary>
    public static string MailGrabOffer => Panel.Translator("Mailgraboffer");
    public static string OffersHead => Panel.Translator("OffersHead");
    public static string CheckOutAmazingOff => Panel.Translator("CheckOutAmazingOff");
    public static string ComeLaterDailyChallenge => Panel.Translator("ComeLaterDailyChallenge");
    public static string WaitingForPlayers => Panel.Translator("WaitingForPlayers");
    public static string WaitingForOtherScore => Panel.Translator("WaitingForOtherScore");
    public static string Mp_Points => Panel.Translator("Mp_Points");
    public static string StageUp => Panel.Translator("StageUp");
    public static string Complete99LevelsFor => Panel.Translator("Complete99LevelsFor");
    public static string ConnectionLost => Panel.Translator("ConnectionLost");
    public static string SignIn => Panel.Translator("SignIn");
    public static string Hs_SignIn => Panel.Translator("Hs_SignIn");
    public static string MultiPlayerSignIntoCompete => Panel.Translator("MultiPlayerSignIntoCompete");
    public static string Const_SignInToSeeRank => Panel.Translator("Const_SignInToSeeRank");
    public static string MailBox => Panel.Translator("MailBox");
    public static string Message => Panel.Translator("Message");
    public static string NoNewMsgs => Panel.Translator("NoNewMsgs");
    public static string CheckAll => Panel.Translator("CheckAll");
    public static string EmptyFriendList => Panel.Translator("EmptyFriendList");
    public static string LoginFBContinue => Panel.Translator("LoginFBContinue");
    public static string AcceptNextScreen => Panel.Translator("AcceptNextScreen");
    public static string ConnectAndEarn => Panel.Translator("ConnectAndEarn");
    public static string Invite => Panel.Translator("Invite");
    public static string InviteMore => Panel.Translator("InviteMore");
    public static string AddFriendsTxt => Panel.Translator("AddFriendsTxt");
    public static string FindFriendsTxt => Panel.Translator("FindFriendsTxt");
    /// <summary>
    /// Property and key have different names here: the text comes from the entry EnterCode. Search
    /// for both when tracing the text.
    /// </summary>
    public static string placeHolderTxt => Panel.Translator("EnterCode");
    public static string Addtxt => Panel.Translator("Addtxt");
    public static string YourShareCodeTxt => Panel.Translator("YourShareCodeTxt");
    public static string CopyTxt => Panel.Translator("CopyTxt");
    public static string ShareCodeTxt => Panel.Translator("ShareCodeTxt");
    public static string AddFriendUseCodeTxt => Panel.Translator("AddFriendUseCodeTxt");
    public static string InvitebyShareTxt => Panel.Translator("InvitebyShareTxt");
    /// <summary>
    /// The key is shorter than the property's name, with bt in place of button. The next property
    /// does the same.
    /// </summary>
    public static string AskbuttonTxt => Panel.Translator("AskbtTxt");
    public static string RemovebuttonTxt => Panel.Translator("RemovebtTxt");
    /// <summary>
    /// Looks up SureRemoveTitle, so the entry isn't found by searching for the property's name
    /// alone.
    /// </summary>
    public static string SureRemove => Panel.Translator("SureRemoveTitle");
    public static string Tst_SendFailed => Panel.Translator("Tst_SendFailed");
    public static string Tst_SendSuccess => Panel.Translator("Tst_SendSuccess");
    public static string Tst_RequestSent => Panel.Translator("Tst_RequestSent");
    public static string Tst_RequestFailed => Panel.Translator("Tst_RequestFailed");
    public static string Tst_ConnectedFB => Panel.Translator("Tst_ConnectedFB");
    public static string Tst_LogoutSuccess => Panel.Translator("Tst_LogoutSuccess");
    public static string Tst_LoginFailed => Panel.Translator("Tst_LoginFailed");
    public static string Notify_MultiplayerLeague => Panel.Translator("Notify_MultiplayerLeague");
    public static string OnlineMpUnlocked => Panel.Translator("OnlineMpUnlocked");
    public static string onlineMpUnlockedCompeteOnline => Panel.Translator("onlineMpUnlockedCompeteOnline");
    public static string RobbersEscapedJail => Panel.Translator("RobbersEscapedJail");
    public static string RobbersEscapedCatchThem => Panel.Translator("RobbersEscapedCatchThem");
    public static string NewMissionsAwaitingYou => Panel.Translator("NewMissionsAwaitingYou");
    public static string PlayUniqueMissionByExploringTown => Panel.Translator("PlayUniqueMissionByExploringTown");
    public static string LivesRefilledPlayNow => Panel.Translator("LivesRefilledPlayNow");
    public static string RateYourExp => Panel.Translator("RateYourExp");
    public static string RateIt => Panel.Translator("RateIt");
    public static string ProvideReason => Panel.Translator("ProvideReason");
    public static string To => Panel.Translator("To");
    public static string Subject => Panel.Translator("Subject");
    /// <summary>
    /// A stored field, unlike the properties around it. It is null until something assigns it, and
    /// it keeps its text when the language changes, so readers have to expect null and writers have
    /// to set it again.
    /// </summary>
    public static string? LimitedTimeOffer;
    /// <summary>
    /// Can be read before the translator exists, when it gives the English word. The other texts
    /// here call Panel.Translator without this test.
    /// </summary>
    public static string MP_Failed => QEL_Hero.pQelTranslator is null ? "Failed" : Panel.Translator("MP_Failed");

    // ---- foundation/QEL_Constants.cs

    public static string hero_purchase_id => StartUpAlerts.GetOwnedCharacters();
    /// <summary>
    /// Starts at 0, the first index, and is shared by the whole program.
    /// </summary>
    public static int play_hero_idx; // the character that the menu shows
}
