using System.Globalization;
using System.Reflection;
using Engine;

namespace Game;

// The texts of the player's language, copied to where the screens read them.
public sealed partial class QEL_Hero
{
    /// <summary>Each key fills the field of its name. "^": in capitals. "A>B": key A fills field B.</summary>
    private const string textFields = """
        GetXCoins Mail LuckyWheel Spin BoostLableName ^FreeLableName HomeScreen_MissionLableName HomeScreen_ChaseLableName
        Complete5Levels New Music Sound ^Settings MailBox SendLife AskLife AllShare ^HS_Shop_Name HS_Fconnect_Name
        ^HS_Menu_Name Notification FbLogOut FbConnect EditNickName>EditName AskFriends GetFree Ask Accept CheckAll
        LoginFBContinue NoNewMsgs InviteAndAsk EmptyFriendList Facebook ^Leaderboard Friends ^World ^Topchase ^Caught Retry
        Attempt Attempts Get1Life Get2Lives Processing LifeAdded CoinAdded NoInternet CheckConnection ^Later Loading
        ^ConnectionFailed ^ConnectedInternet HighScore ^RemainingLives Youwillget ^NoMoreLives LifeFull ^Ready SuperAgile
        MoreStamina Champion SpecialOne Mercurial Gifted ThiefBuster Classic Athletic RoboChaser ^Achievement ^Share
        ^MoreGames ^About ^Yes ^No ShareOnFB AcceptNextScreen ^NotEnoughKeys ^Time ^Distance ^Score MissionFailed Skip
        Meters ^OK ^Cancel TotalScore Tap NickName Click ^ChaseUnlock Play ^GrabOffer Mailgraboffer>MailGrabOffer MoreOffer
        ConnectAndEarn GetMore InviteMore GetFreeLives Invite LearnChase ThrowBottle KickBall CatchRobber
        CollectBelowObjects FindWord CollectObjects GoForIt MapToItem MapToCompanion ComeBack JumpHurdles SlideObstacles
        ^SaveMe ^Paused Quit Resume AreYouSure AreYouLeave ^WatchVideo RateYourExp ProvideReason Send Feedback To Subject
        ^Message Like RateIt ThanksForPlaying MomentToRateUs AppreciateYourReviews ImprovingThisGame BottleAvailability
        BallAvailability HealthBooster MegaHealthBooster ScoreMultiplier Coin2XDuration Coin3XDuration MagnetDuration
        ShieldDuration IncreasesByPercent HealthIncreases ScoreMultiply Coins2X_Duration Coins3X_Duration
        MagnetDurationIncreases ShieldDurationIncreases Tst_FreeLives Tst_SendFailed Tst_SendSuccess Tst_RequestSent
        Tst_RequestFailed Tst_ConnectedFB Tst_LogoutSuccess Tst_LoginFailed ^NewVersion ^Update SorryNotAdequate ChangeToLow
        ^SpinsAvailable Coins ^Key ^Keys ^Lives AskedLife SentLife Complete10Mission Day DailyChallenges ComeLaterDailyChallenge
        Claim Me WhatsAppNotInstall Languages ^Life WrongDirection Slow NotEnoughCoins NoVideoAvailable SwipeUp SwipeDown
        SwipeRight SwipeLeft DemoTap OutOfEnergy TimeUp DistanceExceed AwesomeGameLetsPlay PlayerNotSignedIn
        RobbersEscapedJail NewMissionsAwaitingYou PlayUniqueMissionByExploringTown RobbersEscapedCatchThem
        LivesRefilledPlayNow Rookie RunnerTrainee ProRunner AgileSprinter VeteranCatcher ThiefBuster_MP MasterChaser
        ChaseLegend WorldChampion Completed Playing WaitingForPlayers GameEndsIn GameFinished Points ^Complete ^LevelsFor
        MultiPlayer ^Avatars Level Complete99LevelsFor Reward Wait Exit PleaseWaitForCollect HundredToPlay ^ConnectionLost
        MissionAborted MP_Left MP_DisconnectedPleaseCheck Complete99MissionToPlayMP ^OnTrial AllRoomsFilled Winner RunnerUp
        NoPlayerFound sMatchDraw MP_Failed str_YouName ^MultiPlayerGameUnlocked ^DailyChallengesUnlocked MP_FetchingResults
        MP_Joined MP_Name MP_Points MP_ServiceUnderMaintenance Need WaitingForOtherScore ^StageUp
        ^ChallengesHomeScreenLableAlone Rank Recommended CollectAvatars ^GetLuckyWheelSpins OnlineLeague SwiftSuzy bigBob
        OfferEndsIn Off99Days MultiPlayerSignIntoCompete SignIn Freetrial Mp_Points ExcitingMission mission99Awaits
        mission99AwaitsCompleteIt PlayChase99 PlayChase99XXXX ^Notify_MultiplayerLeague OnlineMpUnlocked
        onlineMpUnlockedCompeteOnline PlayOnlineMission PlayOnlineMissionGet9999Points LuckyWheelSpins LuckyWheelFreeSpinAdd
        LuckyWheelFreeSpinAddSpinNow ^LuckyWheelSpinAvailable LuckyWheelSpinAvailableSpinNow DailyChallengeUnlocked
        DailyChallengeUnlockedCompleteThem OnlineMissions ChaseNextRobber Hs_SignIn Rewarded Days99Left ^OffersHead
        CheckOutAmazingOff ^Visit ThrowPlungers ThrowPins ThrowHammers ThrowFlowerPots MenuHeroPower MenuHeroStamina
        ^GiveNickName ^PlayerNameTxt>PlayerNameNick Const_SignInToSeeRank GOT_UpgradeStamina ^GOT_RecommendedForYou
        GOT_UseKeyChase GOT_UseKeyMission AddMoreFriendsTxt AskTxt RemoveTxt CoinTxt ^FindFriendsTxt
        EnterCode>placeHolderTxt ^YourShareCodeTxt ^AddFriendUseCodeTxt ^CopyTxt ^ShareCodeTxt Addtxt ^InvitebyShareTxt
        AddFriendsTxt unfollowTxt ^AskbtTxt>AskbuttonTxt ^RemovebtTxt>RemovebuttonTxt LuckywheelDesc>LuckyWheelDesc
        MultiplayerDesc DailychallengeDesc>DailyChallengeDesc HasJoinedYou>joinedYou SentSuccesfully>SentSuccessToast
        AskedYou SentYou AskToast RecToastSingle>ReceivedToastSingle RecToastMany>ReceivedToastMany JoinToastSingle
        JoinToastMany RemoveSuccess>RemoveSucess PleasechackCode>PleaseCheckCode AlreadyAdd SureRemoveTitle>SureRemove
        LinkCopy>Copy_Link OldFriendJoin>OldFriendJoined ReqSent ^StoreLableName ^SuperValueOffers
        """;

    public static QEL_Translator? pQelTranslator;

    public void MultiLanguageDataSel()
    {
        int language = chosenLanguage();
        QEL_GameView.selectedLanguage = language;
        pQelTranslator = new(Content.Text("Info/TranslationDATAS") ?? "", QEL_GameView.sLanguages[language], false);
        QEL_GameView.bIsEnglishLanguage = language == 0;
        Dictionary<string, string> shared = copyTexts(pQelTranslator);
        Panel.Texts = key => shared.TryGetValue(key, out string? text) ? text : pQelTranslator.getString(key);

        QEL_GameView.shareMsg = QEL_Constants.AwesomeGameLetsPlay;
        QEL_GameView.shareTitle = language == 0 ? "Pelloran - Addictive Chasing Game" : "Pelloran";
        string[] leagues =
        [
            QEL_Constants.Rookie, QEL_Constants.RunnerTrainee, QEL_Constants.ProRunner, QEL_Constants.AgileSprinter,
            QEL_Constants.VeteranCatcher, QEL_Constants.ThiefBuster_MP, QEL_Constants.MasterChaser, QEL_Constants.ChaseLegend,
            QEL_Constants.WorldChampion,
        ];
        leagues.CopyTo(QEL_Constants.sLeagueName, 0);
    }

    // The player's choice; until there is one, the system's language if the game speaks it.
    private static int chosenLanguage()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        int language = store._isKey_AlreadyPresent(QEL_Constants.playerPref_Language_Idx)
            && int.TryParse(store._Get(QEL_Constants.playerPref_Language_Idx, "0"), CultureInfo.InvariantCulture, out int stored)
                ? stored : Array.IndexOf(QEL_GameView.sLanguages, Device.Language);
        return language >= 0 && language < QEL_GameView.sLanguages.Length ? language : 0;
    }

    // Answers with the texts as the screens show them, by their keys: some stand in capitals.
    private static Dictionary<string, string> copyTexts(QEL_Translator texts)
    {
        Dictionary<string, string> shared = [];
        foreach (string entry in textFields.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            string[] names = entry.TrimStart('^').Split('>');
            string text = texts.getString(names[0]);
            if (entry[0] == '^') text = text.ToUpperInvariant();
            FieldInfo field = typeof(QEL_Constants).GetField(names[^1]) ?? throw new MissingFieldException(nameof(QEL_Constants), names[^1]);
            field.SetValue(null, text);
            shared[names[0]] = text;
        }
        QEL_Constants.DownSwipe = QEL_Constants.SwipeDown;
        return shared;
    }
}
