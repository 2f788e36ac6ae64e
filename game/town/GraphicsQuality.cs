using System.Globalization;
using Engine;

namespace Game;

public enum QualityLevel { High, Medium, Low }

/// <summary>
/// Measures the frame rate, and reduces the graphics quality on slow machines: the view distance is shorter, and fog and some details are left out. Without
/// a graphics card, <see cref="DynamicResolution"/> also reduces the number of pixels.
/// </summary>
internal sealed class GraphicsQuality(Town town, PlayableCharacters characters)
{
    /// <summary>The measured frame rate, for the developers' tools.</summary>
    internal string FrameRateText { get; private set; } = "60";

    /// <summary>The measured frame rate and the quality, for the developers' tools. "null" before the first measurement.</summary>
    internal string QualityText { get; private set; } = "null";

    private const int SlowMachineFrameRate = 20;
    private const float MinSecondsBeforeHigherQuality = 180;

    private int lowQualityFrameRateThreshold = 32, mediumQualityFrameRateThreshold = 50;
    private float minViewDistance = 32, maxViewDistance = 37, viewDistance = 37;

    private QualityLevel appliedQuality; // the quality that is in use
    private float lastQualityChangeTime;

    // The measurement in the first second on the home screen.
    private bool isFirstQualityPending;
    private float homeScreenMeasurementStartTime;
    private int homeScreenMeasurementFrameCount;

    // The measurement during runs. The average is calculated from one sample per second.
    private double frameRateMeasurementStartTime, frameRate;
    private int frameCount, lastRunFrameRate;
    private float frameRateSum;
    private int frameRateSampleCount;

    /// <summary>
    /// Whether the frame rate on the home screen has been measured. Online services start afterwards, because they would disturb the measurement.
    /// </summary>
    public bool IsFrameRateMeasured { get; private set; }

    /// <summary>Raised when <see cref="IsFrameRateMeasured"/> has become true.</summary>
    internal event Action? FrameRateMeasured;

    /// <summary>The frame rate of all screens, except the screens that always have the full frame rate.</summary>
    public int TargetFrameRate { get; private set; } = 60;

    /// <summary>The chosen quality. It takes effect on the home square.</summary>
    public QualityLevel ChosenQuality { get; private set; }

    /// <summary>Prepares the measurements when the town is opened.</summary>
    public void StartFrameRateMeasurements()
    {
        frameRateMeasurementStartTime = Clock.SceneTime;
        isFirstQualityPending = true;
    }

    /// <summary>Sets the frame rates below which the game uses the low or the medium quality.</summary>
    public void SetFrameRateThresholds(int lowQualityThreshold, int mediumQualityThreshold) =>
        (lowQualityFrameRateThreshold, mediumQualityFrameRateThreshold) = (lowQualityThreshold, mediumQualityThreshold);

    /// <summary>Restarts the first measurement, because the home screen has just been opened.</summary>
    public void RestartHomeScreenFrameRateMeasurement()
    {
        if (!isFirstQualityPending) return;
        homeScreenMeasurementStartTime = Clock.SceneSeconds;
        homeScreenMeasurementFrameCount = 0;
        TargetFrameRate = 60;
    }

    /// <summary>Applies the quality that was chosen after the last run.</summary>
    public void ApplyQualityForNextRun() => ApplyQuality(lastRunFrameRate);

    /// <summary>Discards the samples of earlier runs.</summary>
    public void ClearFrameRateSamples() => frameRateSum = frameRateSampleCount = 0;

    /// <summary>Measures the frame rate in the first second on the home screen, and chooses the first graphics quality.</summary>
    public void UpdateHomeScreenMeasurement()
    {
        lowQualityFrameRateThreshold = Math.Clamp(lowQualityFrameRateThreshold, 20, 50);
        mediumQualityFrameRateThreshold = Math.Clamp(mediumQualityFrameRateThreshold, 25, 55);
        if (!isFirstQualityPending || town.View != TownView.HomeSquare) return;

        if (Clock.SceneSeconds - homeScreenMeasurementStartTime > 1)
            ChooseFirstQuality((int)Math.Round(homeScreenMeasurementFrameCount * Screen.FrameRateCorrectionFactor));
        homeScreenMeasurementFrameCount++;
    }

    private void ChooseFirstQuality(int frameRate)
    {
        LimitFrameRateTo30();
        isFirstQualityPending = false;
        Analytics.ReportFirstFrameRate(frameRate);
        if (frameRate < SlowMachineFrameRate) ReportSlowMachine(frameRate);
        if (frameRate < lowQualityFrameRateThreshold) SwitchToLowQuality();
        else if (frameRate < mediumQualityFrameRateThreshold)
        {
            SetQuality(QualityLevel.Medium);
            ApplyQualityOnHomeSquare(frameRate);
        }
        QualityText = $": {frameRate} : {(int)ChosenQuality}";
        IsFrameRateMeasured = true;
        FrameRateMeasured?.Invoke();
    }

    private void LimitFrameRateTo30() => Clock.TargetFrameRate = TargetFrameRate = 30;

    private void ReportSlowMachine(int frameRate)
    {
        if (SaveData.Get(Constants.SlowMachineReportedKey, 0) != 0) return;
        Analytics.ReportPerformance(frameRate, 4);
        SaveData.Set(Constants.SlowMachineReportedKey, 1);
    }

    internal void SwitchToLowQuality()
    {
        SetQuality(QualityLevel.Low);
        ApplyQualityOnHomeSquare(30);
    }

    private void SetQuality(QualityLevel newQuality)
    {
        ChosenQuality = newQuality;
        lastQualityChangeTime = Clock.SceneSeconds;
    }

    /// <summary>Applies the chosen graphics quality on the home square.</summary>
    internal void ApplyQualityOnHomeSquare(int measuredFrameRate)
    {
        LimitFrameRateTo30();
        if (ChosenQuality != appliedQuality) characters.ChooseCharacter(characters.CurrentIndex);
        ApplyQuality(measuredFrameRate);
    }

    private void ApplyQuality(int measuredFrameRate)
    {
        QualityText = $": {measuredFrameRate}: {(int)ChosenQuality}";
        if (ChosenQuality == appliedQuality) return;

        appliedQuality = ChosenQuality;
        Analytics.ReportPerformance(measuredFrameRate, (int)ChosenQuality);
        (minViewDistance, maxViewDistance, viewDistance) = ChosenQuality switch
        {
            QualityLevel.High => (29, 37, 37),
            QualityLevel.Medium => (25, 33, 25),
            _ => (17, 23, 17),
        };
        town.Camera.FarPlaneDistance = viewDistance;
        Atmosphere.DetailReductionLevel = (int)ChosenQuality;
        if (ChosenQuality != QualityLevel.High) Atmosphere.HasFog = false;
    }

    /// <summary>Calculates the frame rate, once a second.</summary>
    /// <param name="isGameSlowedDown">Whether a lesson slows the game clock down. The result would be too high then.</param>
    /// <param name="isInRun">Whether the result counts for the average of the run.</param>
    public void UpdateFrameRate(bool isGameSlowedDown, bool isInRun)
    {
        if (isGameSlowedDown) RestartFrameRateMeasurement();
        double secondsPassed = Clock.SceneTime - frameRateMeasurementStartTime;
        if (secondsPassed > 1)
        {
            frameRate = Math.Truncate(frameCount * Screen.FrameRateCorrectionFactor / secondsPassed * 100) / 100;
            frameCount = 0;
            frameRateMeasurementStartTime = Clock.SceneTime;
            if (isInRun)
            {
                frameRateSum += (float)frameRate;
                frameRateSampleCount++;
                AdjustViewDistance();
            }
            FrameRateText = ((int)frameRate).ToString(CultureInfo.InvariantCulture);
        }
        frameCount++;
    }

    /// <summary>Restarts the measurement, for example because the game has changed its frame rate.</summary>
    public void RestartFrameRateMeasurement()
    {
        frameRateMeasurementStartTime = Clock.SceneTime;
        frameCount = 0;
    }

    internal void AdjustViewDistance()
    {
        if (Clock.SceneSeconds - homeScreenMeasurementStartTime <= 1) return;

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
        town.Camera.FarPlaneDistance = viewDistance;
    }

    /// <summary>Chooses the graphics quality from the average frame rate of the last run. The next run uses the new quality.</summary>
    public void UpdateQualityAfterRun()
    {
        // A run of less than a second has no useful average.
        if (frameRateSampleCount == 0) return;

        float averageFrameRate = frameRateSum / frameRateSampleCount;
        frameRateSum = frameRateSampleCount = 0;
        QualityText = $": {(int)averageFrameRate}: {(int)ChosenQuality}";
        Analytics.ReportAverageFrameRate(averageFrameRate);
        lastRunFrameRate = (int)averageFrameRate;
        ChooseQualityAfterRun(averageFrameRate);
    }

    private void ChooseQualityAfterRun(float averageFrameRate)
    {
        QualityLevel nextQuality = GetNextQuality(ChosenQuality, averageFrameRate, Clock.SceneSeconds - lastQualityChangeTime);
        if (nextQuality != ChosenQuality) SetQuality(nextQuality);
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
