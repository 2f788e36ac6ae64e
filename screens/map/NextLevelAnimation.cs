using System.Numerics;
using Engine;

namespace Game;

/// <summary>Shows the next level on the map after a run: its sign falls from above, pulses and glows. Then the level begins.</summary>
internal sealed class NextLevelAnimation(LevelMap levelMap, MapProgress mapProgress, Screens screens, RunStarter runStarter, Sounds sounds)
{
    private const float SignFallHeight = 1, SignFallSpeed = 0.1f, SignPulseGrowth = 0.85f, SignShrinkFactor = 0.88f, FramesPerHalfPulse = 12;

    private bool isSignMoving;
    private int animatedLevelNumber; // the level whose sign moves
    private readonly float secondsBeforeMissionStart = 0.8f; // a field because programs that use the old names (given/) change it

    /// <summary>The final position of the falling sign.</summary>
    private Vector3 signLandingPosition;

    private Vector3 originalSignScale;
    private float signFallFramesAt60Fps, signPulseFramesAt60Fps, signPulseScale = 1;
    private bool isSignShrinking, hasSignLanded;

    /// <summary>Whether the map is showing the next level. During this time, the player can't use the map.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Opens the map at a mission, and starts the mission after the animation of its sign.</summary>
    public void ShowSignAndStartMission(int levelIndex)
    {
        IsRunning = true;
        mapProgress.LastChosenLevel = levelIndex + 1; // the map opens at that level, even if the last run was lost and didn't unlock it
        screens.ChangeScreen(GameScreen.Map);
        CoroutineRunner.StartCoroutine(AnimateSignAndStartMission(levelIndex));
    }

    public void OnRunPrepared() => IsRunning = false;

    // Animates the sign of a mission, and then starts the mission. Its index is counted from 0, while the signs count levels from 1.
    private IEnumerator<Wait> AnimateSignAndStartMission(int levelIndex)
    {
        const double SignDropAndPulseSeconds = 1.65;

        // Wait for the sign, which is only created after the camera has been placed.
        do yield return Wait.NextFrame;
        while (screens.CurrentScreen == GameScreen.Map && levelMap.FindVisibleSign(levelIndex + 1) is null);
        isSignMoving = true;
        animatedLevelNumber = levelIndex + 1;
        RaiseSignBeforeFall(animatedLevelNumber);
        yield return Wait.Seconds(SignDropAndPulseSeconds);
        isSignMoving = false;
        CoroutineRunner.StartCoroutine(LightUpAndShrinkSign(animatedLevelNumber));
        yield return Wait.Seconds(secondsBeforeMissionStart);
        sounds.Music.Stop();
        runStarter.StartMission(levelIndex);
        levelMap.DestroySigns();
        IsRunning = false;
    }

    private IEnumerator<Wait> LightUpAndShrinkSign(int levelNumber)
    {
        yield return Wait.Seconds(secondsBeforeMissionStart - 0.3);
        levelMap.LightUpSign(levelNumber);
        ShrinkSign(levelNumber);
        sounds.Play(SoundEffect.BallBounce, 0.5f);
    }

    // ---- The sign

    // Moves the sign up if the level has just been unlocked, so that the sign can fall from above.
    private void RaiseSignBeforeFall(int levelNumber)
    {
        hasSignLanded = false;
        if (levelMap.FindVisibleSign(levelNumber) is not { } sign) return;
        signLandingPosition = sign.Position;
        if (mapProgress.HighestUnlockedLevel == levelNumber) sign.Position += new Vector3(0, SignFallHeight, 0);
    }

    /// <summary>Advances the animation by one frame.</summary>
    public void Update()
    {
        if (isSignMoving && IsRunning && screens.CurrentScreen == GameScreen.Map) MoveSign(animatedLevelNumber);
    }

    // First the sign falls, then it pulses.
    private void MoveSign(int levelNumber)
    {
        if (levelMap.FindVisibleSign(levelNumber) is not { } sign) return;

        float framesAt60Fps = Clock.DeltaTime * 60;
        if (sign.Position.Y > signLandingPosition.Y)
        {
            sign.Position -= new Vector3(0, Clock.DeltaTime * SignFallSpeed * signFallFramesAt60Fps, 0);
            signFallFramesAt60Fps += framesAt60Fps;
            return;
        }
        if (!hasSignLanded)
        {
            hasSignLanded = true;
            originalSignScale = sign.LocalScale;
            signPulseScale = 1;
        }
        sign.Position = signLandingPosition;
        UpdateSignPulse(framesAt60Fps);
        sign.LocalScale = originalSignScale * signPulseScale;
    }

    // Each sign begins with its normal size, although the pulse continues where it stopped at the last sign.
    private void UpdateSignPulse(float elapsedFramesAt60Fps)
    {
        float previousPulseFrames = signPulseFramesAt60Fps;
        signPulseFramesAt60Fps =
            Math.Clamp(signPulseFramesAt60Fps + (isSignShrinking ? -elapsedFramesAt60Fps : elapsedFramesAt60Fps), 0, FramesPerHalfPulse);
        if (signPulseFramesAt60Fps is 0 or FramesPerHalfPulse) isSignShrinking = signPulseFramesAt60Fps != 0;
        signPulseScale += (signPulseFramesAt60Fps - previousPulseFrames) * SignPulseGrowth * Clock.FixedStepSeconds;
    }

    private void ShrinkSign(int levelNumber)
    {
        if (levelMap.FindVisibleSign(levelNumber) is { } sign) sign.LocalScale *= SignShrinkFactor;
        signFallFramesAt60Fps = 0;
    }
}
