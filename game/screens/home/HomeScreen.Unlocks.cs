using System.Numerics;
using Engine;

namespace Game;

// Locked buttons: new players first have to unlock the chase, the races and the daily challenges.
public sealed partial class HomeScreen
{
    private const float UnlockToastSeconds = 3, UnlockToastOpaqueSeconds = 1, ToastBackgroundAlpha = 0.75f;

    /// <summary>The seconds since the message about a locked button appeared.</summary>
    private static float secondsSinceUnlockToast;

    private static void SetPreference(string key, int value) => StoredPreferences.Set(key, value);

    private void ShowUnlockedFeatureDialog()
    {
        UnlockedFeatures features = Hero.UnlockedFeatures;
        ChaseUnlockedDialog.IsActive = features.AreLessonsFinished && features.Chase.IsAnnouncementPending;
        RacesUnlockedDialog.IsActive = !ChaseUnlockedDialog.IsActive && features.Races.CanAnnounce;
        ChallengesUnlockedDialog.IsActive = !ChaseUnlockedDialog.IsActive && !RacesUnlockedDialog.IsActive && features.DailyChallenges.CanAnnounce;
        backdrop.IsActive = ChaseUnlockedDialog.IsActive || RacesUnlockedDialog.IsActive || ChallengesUnlockedDialog.IsActive;
        if (!ChaseUnlockedDialog.IsActive) return;
        features.Chase.MarkAsAnnounced();
        StoredPreferences.Save();
    }

    // ---- Dialogs that announce what the player has unlocked

    public void CloseChaseUnlockedDialog() => backdrop.IsActive = ChaseUnlockedDialog.IsActive = false;

    /// <summary>Closes the dialog that announces the chase, and starts a chase.</summary>
    public void StartUnlockedChase()
    {
        CloseChaseUnlockedDialog();
        StartChase();
    }

    public void CloseRacesUnlockedDialog()
    {
        Hero.PlayClickSound();
        backdrop.IsActive = RacesUnlockedDialog.IsActive = false;
        Hero.UnlockedFeatures.Races.MarkAsAnnounced();
        StoredPreferences.Save();
    }

    public void CloseChallengesUnlockedDialog()
    {
        Hero.PlayClickSound();
        backdrop.IsActive = ChallengesUnlockedDialog.IsActive = false;
        Hero.UnlockedFeatures.DailyChallenges.MarkAsAnnounced();
        StoredPreferences.Save();
    }

    // ---- The message about a locked button

    private static void ShowLockedMessage(string message)
    {
        unlockToastText.Value = message;
        secondsSinceUnlockToast = 0;
        UnlockToast.IsActive = true;
        unlockToastBackground.Color = Color.White with { A = ToastBackgroundAlpha };
        unlockToastText.Alpha = 1;
    }

    private static void FadeUnlockToast()
    {
        if (!UnlockToast.IsActive) return;

        secondsSinceUnlockToast += Clock.DeltaTime;
        if (secondsSinceUnlockToast > UnlockToastOpaqueSeconds)
        {
            float opacity = Math.Clamp(1.07f * (1 - secondsSinceUnlockToast / UnlockToastSeconds), 0, 1);
            unlockToastBackground.Color = Color.White with { A = Math.Min(ToastBackgroundAlpha, opacity) };
            unlockToastText.Alpha = opacity;
        }
        if (secondsSinceUnlockToast >= UnlockToastSeconds) UnlockToast.IsActive = false;
    }

    // ---- Animation for a new spin of the lucky wheel: an icon of the wheel flies from the counter of lives to the button of the wheel

    private static bool isWheelIconFlying;
    private static float wheelIconFlightSeconds;

    /// <summary>Starts the flight of the lucky wheel icon as soon as no dialog is open over the home screen.</summary>
    internal static void StartWheelIconFlight()
    {
        isWheelIconFlying = true;
        wheelIconFlightSeconds = 0;
    }

    private void UpdateWheelIconFlight()
    {
        if (!isWheelIconFlying || !LuckyWheelButton.IsVisible || Dialogs.Topmost != Object) return;

        FlyingWheelIcon.IsActive = true;
        wheelIconFlightSeconds += Clock.DeltaTime;
        Vector3 counterPosition = lifeCounterWidget.Object.LocalPosition, buttonPosition = luckyWheelButtonWidget.Object.LocalPosition;
        Vector2 start = new(counterPosition.X, counterPosition.Y), end = new(buttonPosition.X, buttonPosition.Y);
        Vector2 controlPoint = new(start.X / 2, end.Y - 100);
        Vector2 position = EasingFunctions.GetBezierPoint(start, controlPoint, end, wheelIconFlightSeconds);
        flyingWheelWidget.Object.LocalPosition = new(position, 0);
        flyingWheelWidget.Object.LocalScale = new(EasingFunctions.GetBezierPoint(new(0.5f), new(0.8f), Vector2.One, wheelIconFlightSeconds).X);
        if (wheelIconFlightSeconds >= 1) EndWheelIconFlight();
    }

    private static void EndWheelIconFlight()
    {
        FlyingWheelIcon.IsActive = isWheelIconFlying = false;
        wheelIconFlightSeconds = 0;
    }
}
