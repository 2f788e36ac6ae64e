using System.Globalization;
using Engine;

namespace Game;

public enum QualityLevel { High, Medium, Low }

// Measures the frame rate and reduces the graphics quality on slow machines.
public sealed partial class Hero
{
    private const int SlowMachineFrameRate = 20;
    private const float MinSecondsBeforeHigherQuality = 180;

    /// <summary>
    /// Whether the frame rate on the home screen has been measured. Online services start afterwards, because they would disturb the measurement.
    /// </summary>
    internal static bool IsFrameRateMeasured;

    internal static int LowQualityFrameRate = 32, MediumQualityFrameRate = 50;

    /// <summary>The view distance of the camera: minimum, maximum and current value.</summary>
    private static float minViewDistance = 32, maxViewDistance = 37, viewDistance = 37;

    public int TargetFrameRate = 60;

    /// <summary>The graphics quality. A change takes effect on the home square.</summary>
    public QualityLevel Quality;

    private QualityLevel appliedQuality;
    private float qualityStartTime;

    // The measurement in the first second on the home screen.
    public bool IsFirstQualityPending;
    public float QualityMeasurementStartTime;
    public int QualityMeasurementFrameCount;

    // The measurement during runs. The average is calculated from one sample per second.
    private static double frameRateMeasurementStartTime;
    private double frameRate;
    private int frameCount, lastRunFrameRate;
    public float FrameRateSum;
    public int FrameRateSampleCount;


    /// <summary>Measures the frame rate in the first second on the home screen, and chooses the first graphics quality.</summary>
    internal void UpdateQualityMeasurement()
    {
        LowQualityFrameRate = Math.Clamp(LowQualityFrameRate, 20, 50);
        MediumQualityFrameRate = Math.Clamp(MediumQualityFrameRate, 25, 55);
        if (!IsFirstQualityPending || GameView.CurrentScreen != GameScreen.Home) return;

        if (GameTime - QualityMeasurementStartTime > 1) ChooseFirstQuality((int)Math.Round(QualityMeasurementFrameCount * Screen.FrameCountFactor));
        QualityMeasurementFrameCount++;
    }

    private void ChooseFirstQuality(int frameRate)
    {
        LimitFrameRateTo30();
        IsFirstQualityPending = false;
        Analytics.ReportFirstFrameRate(frameRate);
        if (frameRate < SlowMachineFrameRate) ReportSlowMachine(frameRate);
        if (frameRate < LowQualityFrameRate) SwitchToLowQuality();
        else if (frameRate < MediumQualityFrameRate)
        {
            SetQuality(QualityLevel.Medium);
            ApplyQualityOnHomeSquare(frameRate);
        }
        GameView.QualityText = $": {frameRate} : {(int)Quality}";
        RequestServerData();
    }

    private void LimitFrameRateTo30() => Clock.TargetFrameRate = TargetFrameRate = 30;

    private void ReportSlowMachine(int frameRate)
    {
        SaveData preferences = SaveData.GetInstance();
        if (preferences.Get(Constants.SlowMachineReportedKey, 0) != 0) return;
        Analytics.ReportPerformance(frameRate, 4);
        preferences.Set(Constants.SlowMachineReportedKey, 1);
    }

    private void SwitchToLowQuality()
    {
        SetQuality(QualityLevel.Low);
        ApplyQualityOnHomeSquare(30);
    }

    private void SetQuality(QualityLevel quality)
    {
        Quality = quality;
        qualityStartTime = GameTime;
    }

    /// <summary>Applies the chosen graphics quality on the home square.</summary>
    private void ApplyQualityOnHomeSquare(int measuredFrameRate)
    {
        LimitFrameRateTo30();
        if (Quality != appliedQuality) Characters.Choose(Characters.CurrentIndex);
        ApplyQuality(measuredFrameRate);
    }

    private void ApplyQuality(int measuredFrameRate)
    {
        GameView.QualityText = $": {measuredFrameRate}: {(int)Quality}";
        if (Quality == appliedQuality) return;

        appliedQuality = Quality;
        Analytics.ReportPerformance(measuredFrameRate, (int)Quality);
        (minViewDistance, maxViewDistance, viewDistance) = Quality switch
        {
            QualityLevel.High => (29, 37, 37),
            QualityLevel.Medium => (25, 33, 25),
            _ => (17, 23, 17),
        };
        Camera.FarDistance = viewDistance;
        Atmosphere.DetailReductionLevel = (int)Quality;
        if (Quality != QualityLevel.High) Atmosphere.HasFog = false;
    }

    /// <summary>Calculates the frame rate, once a second.</summary>
    private void UpdateFrameRate()
    {
        if (lessonTimeScale < 1) RestartFrameRateMeasurement(); // a lesson slows the game clock down, so the result would be too high
        double secondsPassed = Clock.SceneTime - frameRateMeasurementStartTime;
        if (secondsPassed > 1)
        {
            frameRate = Math.Truncate(frameCount * Screen.FrameCountFactor / secondsPassed * 100) / 100;
            frameCount = 0;
            frameRateMeasurementStartTime = Clock.SceneTime;
            if (GameView.IsInRun)
            {
                FrameRateSum += (float)frameRate;
                FrameRateSampleCount++;
                AdjustViewDistance();
            }
            GameView.FrameRateText = ((int)frameRate).ToString(CultureInfo.InvariantCulture);
        }
        frameCount++;
    }

    /// <summary>Restarts the measurement, for example because the game has changed its frame rate.</summary>
    internal void RestartFrameRateMeasurement()
    {
        frameRateMeasurementStartTime = Clock.SceneTime;
        frameCount = 0;
    }

    private void AdjustViewDistance()
    {
        if (GameTime - QualityMeasurementStartTime <= 1) return;

        float change = (int)frameRate switch
        {
            >= 60 => 0.2f,
            59 => 0.1f,
            _ => -0.2f,
        };
        viewDistance = Math.Clamp(viewDistance + change, minViewDistance, maxViewDistance);
        if (Atmosphere.HasFog)
        {
            Atmosphere.FogStartDistance = viewDistance - 5;
            Atmosphere.FogEndDistance = viewDistance - 4;
        }
        Camera.FarDistance = viewDistance;
    }

    /// <summary>Chooses the graphics quality from the average frame rate of the last run. The next run uses the new quality.</summary>
    internal void UpdateQualityAfterRun()
    {
        // A run of less than a second has no useful average.
        if (FrameRateSampleCount == 0) return;

        float averageFrameRate = FrameRateSum / FrameRateSampleCount;
        FrameRateSum = FrameRateSampleCount = 0;
        GameView.QualityText = $": {(int)averageFrameRate}: {(int)Quality}";
        Analytics.ReportAverageFrameRate(averageFrameRate);
        lastRunFrameRate = (int)averageFrameRate;
        ChooseQualityAfterRun(averageFrameRate);
    }

    private void ChooseQualityAfterRun(float averageFrameRate)
    {
        QualityLevel nextQuality = GetNextQuality(Quality, averageFrameRate, GameTime - qualityStartTime);
        if (nextQuality != Quality) SetQuality(nextQuality);
    }

    /// <summary>
    /// Returns the graphics quality for the next run. It can drop after each run, but only rises after it has been in use for some minutes.
    /// </summary>
    internal static QualityLevel GetNextQuality(QualityLevel currentQuality, float averageFrameRate, float secondsInUse)
    {
        bool mayRise = averageFrameRate > 59 && secondsInUse > MinSecondsBeforeHigherQuality;
        return currentQuality switch
        {
            QualityLevel.Low when mayRise => QualityLevel.Medium,
            QualityLevel.Medium when averageFrameRate < 53 => QualityLevel.Low,
            QualityLevel.Medium when mayRise => QualityLevel.High,
            QualityLevel.High when averageFrameRate < 45 => QualityLevel.Low,
            QualityLevel.High when averageFrameRate <= 58.5f => QualityLevel.Medium,
            _ => currentQuality,
        };
    }
}
