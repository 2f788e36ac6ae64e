using System.Globalization;
using Engine;

namespace Game;

public enum Game3dModelUsageMode { High, Medium, Low }

// Measures the frame rate and reduces the graphics quality on slow machines.
public sealed partial class QEL_Hero
{
    private const int SlowMachineFrameRate = 20;
    private const float MinSecondsBeforeHigherQuality = 180;

    /// <summary>
    /// Whether the frame rate on the home screen has been measured. Online services start afterwards, because they would disturb the measurement.
    /// </summary>
    public static bool calculatedFPS;

    public static int fps_low, fps_medium;

    /// <summary>The view distance of the camera: minimum, maximum and current value.</summary>
    public static float minCull = 32, maxCull = 37, currCull = 37;

    public int nTargetFrameRate = 60;
    public int n3dModelUsageMode, n3dModelUsageMode_Prev;
    public bool bFpsBased3dModelUsage_FirstTime;
    public float fTimeForFpsBased3dModelUsage, fLowFpsMode_StrtTime, fMediumFpsMode_StrtTime;
    public int nDispFrames_3dModelUsage, nDispFrames, nDispFPS;
    public float nTotFps, nTotSec;
    private int lastRunFrameRate;
    public double fDispFPS;
    public float fDispChaseScoreTotTime = 0.25f;

    /// <summary>Measures the frame rate in the first second on the home screen, and chooses the first graphics quality.</summary>
    public void CountDownAnimation()
    {
        fps_low = Math.Clamp(fps_low, 20, 50);
        fps_medium = Math.Clamp(fps_medium, 25, 55);
        if (!bFpsBased3dModelUsage_FirstTime || QEL_GameView.CurrentScreen != ScreenModes.Screen_HomeScreen) return;

        if (GameTime - fTimeForFpsBased3dModelUsage > 1) ChooseFirstQuality((int)Math.Round(nDispFrames_3dModelUsage * Screen.FrameCountFactor));
        nDispFrames_3dModelUsage++;
    }

    private void ChooseFirstQuality(int frameRate)
    {
        LimitFrameRateTo30();
        bFpsBased3dModelUsage_FirstTime = false;
        post_Analytics_FpsGameOpen(frameRate);
        if (frameRate < SlowMachineFrameRate) ReportSlowMachine(frameRate);
        if (frameRate < fps_low) SwitchToLowQuality();
        else if (frameRate < fps_medium)
        {
            SetMediumQuality();
            FpsBased3dModelUsage(frameRate);
        }
        QEL_GameView.pSpdParams = $": {frameRate} : {n3dModelUsageMode}";
        OnFrameRateCalcFinished();
    }

    private void LimitFrameRateTo30() => Clock.TargetFrameRate = nTargetFrameRate = 30;

    private void ReportSlowMachine(int frameRate)
    {
        QEL_Preference preferences = QEL_Preference.getInstance();
        if (preferences._Get(QEL_Constants.playerPref_ForcedLowMode, 0) != 0) return;
        post_Analytics_Performance(frameRate, 4);
        preferences._Set(QEL_Constants.playerPref_ForcedLowMode, 1);
    }

    private void SwitchToLowQuality()
    {
        SetLowQuality();
        FpsBased3dModelUsage(30);
    }

    private void SetLowQuality()
    {
        n3dModelUsageMode = (int)Game3dModelUsageMode.Low;
        fLowFpsMode_StrtTime = GameTime;
    }

    private void SetMediumQuality()
    {
        n3dModelUsageMode = (int)Game3dModelUsageMode.Medium;
        fMediumFpsMode_StrtTime = GameTime;
    }

    /// <summary>Applies the chosen graphics quality on the home square.</summary>
    public void FpsBased3dModelUsage(int framerate)
    {
        LimitFrameRateTo30();
        if (n3dModelUsageMode != n3dModelUsageMode_Prev) changeCharacter(nHeroIndex);
        ApplyQuality(framerate);
    }

    private void ApplyQuality(int framerate)
    {
        QEL_GameView.pSpdParams = $": {framerate}: {n3dModelUsageMode}";
        if (n3dModelUsageMode == n3dModelUsageMode_Prev) return;

        n3dModelUsageMode_Prev = n3dModelUsageMode;
        post_Analytics_Performance(framerate, n3dModelUsageMode);
        (minCull, maxCull, currCull, fDispChaseScoreTotTime) = (Game3dModelUsageMode)n3dModelUsageMode switch
        {
            Game3dModelUsageMode.High => (29, 37, 37, 0.25f),
            Game3dModelUsageMode.Medium => (25, 33, 25, 0.5f),
            _ => (17, 23, 17, 1f),
        };
        MainCam_Component.FarDistance = currCull;
        Atmosphere.DetailReductionLevel = n3dModelUsageMode;
        if (n3dModelUsageMode != (int)Game3dModelUsageMode.High) Atmosphere.HasFog = false;
    }

    /// <summary>Calculates the frame rate, once a second.</summary>
    public void calcFPS()
    {
        if (lessonTimeScale < 1) RestartFrameRateMeasurement(); // a lesson slows the game clock down, so the result would be too high
        double secondsPassed = startFrame - fLastFPSTick;
        if (secondsPassed > 1)
        {
            fDispFPS = Math.Truncate(nDispFrames * Screen.FrameCountFactor / secondsPassed * 100) / 100;
            nDispFrames = 0;
            fLastFPSTick = startFrame;
            if (QEL_GameView.IsInRun)
            {
                nTotFps += (float)fDispFPS;
                nTotSec++;
                AdjustCullDist();
            }
            nDispFPS = (int)fDispFPS;
            QEL_GameView.pFps = nDispFPS.ToString(CultureInfo.InvariantCulture);
        }
        nDispFrames++;
    }

    /// <summary>Restarts the measurement, for example because the game has changed its frame rate.</summary>
    internal void RestartFrameRateMeasurement()
    {
        fLastFPSTick = Clock.SceneTime;
        nDispFrames = 0;
    }

    public void AdjustCullDist()
    {
        if (GameTime - fTimeForFpsBased3dModelUsage <= 1) return;

        float change = nDispFPS switch
        {
            >= 60 => 0.2f,
            59 => 0.1f,
            _ => -0.2f,
        };
        currCull = Math.Clamp(currCull + change, minCull, maxCull);
        if (Atmosphere.HasFog)
        {
            Atmosphere.FogStartDistance = currCull - 5;
            Atmosphere.FogEndDistance = currCull - 4;
        }
        MainCam_Component.FarDistance = currCull;
    }

    /// <summary>Chooses the graphics quality from the average frame rate of the last run. The next run uses the new quality.</summary>
    public void FpsBased3dModelUsage_Calc()
    {
        // A run of less than a second has no useful average.
        if (nTotSec == 0) return;

        float fps = nTotFps / nTotSec;
        nTotFps = nTotSec = 0;
        QEL_GameView.pSpdParams = $": {(int)fps}: {n3dModelUsageMode}";
        post_Analytics_FpsGameAvg(fps);
        lastRunFrameRate = (int)fps;
        ChooseQualityAfterRun(fps);
    }

    private void ChooseQualityAfterRun(float averageFrameRate)
    {
        var currentQuality = (Game3dModelUsageMode)n3dModelUsageMode;
        float startTime = currentQuality == Game3dModelUsageMode.Low ? fLowFpsMode_StrtTime : fMediumFpsMode_StrtTime;
        Game3dModelUsageMode nextQuality = GetNextQuality(currentQuality, averageFrameRate, GameTime - startTime);
        if (nextQuality == currentQuality) return;

        if (nextQuality == Game3dModelUsageMode.Low) SetLowQuality();
        else if (nextQuality == Game3dModelUsageMode.Medium) SetMediumQuality();
        else n3dModelUsageMode = (int)nextQuality;
    }

    /// <summary>
    /// Returns the graphics quality for the next run. It can drop after each run, but only rises after it has been in use for some minutes.
    /// </summary>
    internal static Game3dModelUsageMode GetNextQuality(Game3dModelUsageMode currentQuality, float averageFrameRate, float secondsInUse)
    {
        bool mayRise = averageFrameRate > 59 && secondsInUse > MinSecondsBeforeHigherQuality;
        return currentQuality switch
        {
            Game3dModelUsageMode.Low when mayRise => Game3dModelUsageMode.Medium,
            Game3dModelUsageMode.Medium when averageFrameRate < 53 => Game3dModelUsageMode.Low,
            Game3dModelUsageMode.Medium when mayRise => Game3dModelUsageMode.High,
            Game3dModelUsageMode.High when averageFrameRate < 45 => Game3dModelUsageMode.Low,
            Game3dModelUsageMode.High when averageFrameRate <= 58.5f => Game3dModelUsageMode.Medium,
            _ => currentQuality,
        };
    }
}
