using System.Numerics;
using Engine;

namespace Game;

// Locked buttons: new players first have to unlock the chase, the races and the daily challenges.
public sealed partial class HomeScreenManager
{
    private const float UnlockToastSeconds = 3, UnlockToastOpaqueSeconds = 1, ToastBackgroundAlpha = 0.75f;

    /// <summary>The seconds since the message about a locked button appeared.</summary>
    public static float UnlockToastTime;

    /// <summary>
    /// Marks the button of a newly unlocked part of the game (chase, races or daily challenges) as new, and requests the dialog that announces it.
    /// Handles only one part at each visit to the home screen.
    /// </summary>
    public void IsThereAnyAlertToDisplay()
    {
        int unlockedLevel = QEL_GameView.pMapObj.getUnlockedLevel();
        bool wasLastLesson = Hero.nMissionID + 1 == Hero.nTutorialLevelCount && !QEL_GameView.bDailyChallenge;
        if (Hero.nTutorial == 0 && (unlockedLevel > Hero.nTutorialLevelCount || wasLastLesson))
        {
            SetPreference(QEL_Constants.playerPref_Tutorial, Hero.nTutorial = 1);
            SetPreference(QEL_Constants.playerPref_ChaseUnlockAlert, Hero.nChaseUnlockAlert = 0);
            SetPreference(QEL_Constants.playerPref_chaseNewBadge, Hero.nChaseNewBadge = 0);
        }
        else if (Hero is { nMpUnlockAlert: 1, nChaseNewBadge: 1 } && unlockedLevel >= MapAPI.RacesUnlockLevel && !Hero.bCanShowMpUnlockAlert)
        {
            SetPreference(QEL_Constants.playerPref_MultiPlayerNewbadge, Hero.nMpNewBadge = 0);
            Hero.bCanShowMpUnlockAlert = true;
        }
        else if (Hero is { nDcUnlockAlert: 1, nChaseNewBadge: 1 } && unlockedLevel >= MapAPI.ChallengesUnlockLevel && !Hero.bCanShowDcUnlockAlert)
        {
            SetPreference(QEL_Constants.playerPref_DailyChallengeNewbadge, Hero.nDcNewBadge = 0);
            Hero.bCanShowDcUnlockAlert = true;
        }
        else return;
        StoredPreferences._SaveAll();
    }

    private static void SetPreference(string key, int value) => StoredPreferences._Set(key, value);

    private void ShowUnlockedFeatureDialog()
    {
        ChaseUnlockedAlert.IsActive = Hero is { nChaseUnlockAlert: 0, nTutorial: 1 };
        Go_MultiPlayerUnlocked.IsActive = !ChaseUnlockedAlert.IsActive && Hero.bCanShowMpUnlockAlert;
        Go_DailyChallengeUnlocked.IsActive = !ChaseUnlockedAlert.IsActive && !Go_MultiPlayerUnlocked.IsActive && Hero.bCanShowDcUnlockAlert;
        LeaderBoardTint.IsActive = ChaseUnlockedAlert.IsActive || Go_MultiPlayerUnlocked.IsActive || Go_DailyChallengeUnlocked.IsActive;
        if (!ChaseUnlockedAlert.IsActive) return;
        SetPreference(QEL_Constants.playerPref_ChaseUnlockAlert, Hero.nChaseUnlockAlert = 1);
        StoredPreferences._SaveAll();
    }

    // ---- Dialogs that announce what the player has unlocked

    public void HS_ChaseUnlockedClose() => LeaderBoardTint.IsActive = ChaseUnlockedAlert.IsActive = false;

    /// <summary>Closes the dialog that announces the chase, and starts a chase.</summary>
    public void HS_ChaseUnlockedPlay()
    {
        HS_ChaseUnlockedClose();
        HS_ChaseBtn();
    }

    public void HS_MpUnlockedClose()
    {
        Hero.PlayClickSound();
        LeaderBoardTint.IsActive = Go_MultiPlayerUnlocked.IsActive = false;
        MarkRacesAsAnnounced();
        StoredPreferences._SaveAll();
    }

    public void HS_DcUnlockedClose()
    {
        Hero.PlayClickSound();
        LeaderBoardTint.IsActive = Go_DailyChallengeUnlocked.IsActive = false;
        MarkChallengesAsAnnounced();
        StoredPreferences._SaveAll();
    }

    private static void MarkRacesAsAnnounced()
    {
        Hero.bCanShowMpUnlockAlert = false;
        SetPreference(QEL_Constants.playerPref_MultiPlayerLockAlert, Hero.nMpUnlockAlert = 0);
    }

    private static void MarkChallengesAsAnnounced()
    {
        Hero.bCanShowDcUnlockAlert = false;
        SetPreference(QEL_Constants.playerPref_DailyChallengeUnlockAlert, Hero.nDcUnlockAlert = 0);
    }

    // ---- The message about a locked button

    private static void ShowLockedMessage(string message)
    {
        UnlockToastText.Value = message;
        UnlockToastTime = 0;
        UnlockToast.IsActive = true;
        UnlockToastImg.Color = Color.White with { A = ToastBackgroundAlpha };
        UnlockToastText.Alpha = 1;
    }

    private static void FadeUnlockToast()
    {
        if (!UnlockToast.IsActive) return;

        UnlockToastTime += Clock.DeltaTime;
        if (UnlockToastTime > UnlockToastOpaqueSeconds)
        {
            float opacity = Math.Clamp(1.07f * (1 - UnlockToastTime / UnlockToastSeconds), 0, 1);
            UnlockToastImg.Color = Color.White with { A = Math.Min(ToastBackgroundAlpha, opacity) };
            UnlockToastText.Alpha = opacity;
        }
        if (UnlockToastTime >= UnlockToastSeconds) UnlockToast.IsActive = false;
    }

    // ---- Animation for a new spin of the lucky wheel: an icon of the wheel flies from the counter of lives to the button of the wheel

    public static bool bLuckyWheelAnim;
    public static float luckyWheelAnimTimer;

    /// <summary>Starts the flight of the lucky wheel icon as soon as no dialog is open over the home screen.</summary>
    public static void StartLuckyWheelAnim()
    {
        bLuckyWheelAnim = true;
        luckyWheelAnimTimer = 0;
    }

    private void UpdateWheelIconFlight()
    {
        if (!bLuckyWheelAnim || !LuckyWheelBtn.IsVisible || Dialogs.Topmost != Object) return;

        LuckyWheenAnimImg.IsActive = true;
        luckyWheelAnimTimer += Clock.DeltaTime;
        Vector3 counterPosition = heartTransform.Object.LocalPosition, buttonPosition = luckyWheelTransform.Object.LocalPosition;
        Vector2 start = new(counterPosition.X, counterPosition.Y), end = new(buttonPosition.X, buttonPosition.Y);
        Vector2 controlPoint = new(start.X / 2, end.Y - 100);
        Vector2 position = QEL_EaseFunction.getBezierCurve(start, controlPoint, end, luckyWheelAnimTimer);
        animWheelTransform.Object.LocalPosition = new(position, 0);
        animWheelTransform.Object.LocalScale = new(QEL_EaseFunction.getBezierCurve(new(0.5f), new(0.8f), Vector2.One, luckyWheelAnimTimer).X);
        if (luckyWheelAnimTimer >= 1) EndWheelIconFlight();
    }

    private static void EndWheelIconFlight()
    {
        LuckyWheenAnimImg.IsActive = bLuckyWheelAnim = false;
        luckyWheelAnimTimer = 0;
    }
}
