using Engine;

namespace Game;

/// <summary>Counts a displayed score up from 0 to the final score, with ticks that become higher. The final score grows for a moment.</summary>
internal sealed class ScoreAnimation(Text scoreText, Sounds sounds)
{
    internal const float DurationSeconds = 1;

    private const float LastTickPitch = 1.5f; // a fifth higher than the first one

    private readonly CachedText<int> cachedScoreText = new();
    private readonly ClipPlayer finalScoreAnimation = (ClipPlayer)scoreText.Object.Add(new ClipPlayer { ClipFilePath = "panels/panels", DefaultClipName = "Pulse" });

    /// <summary>The progress of the animation, from 0 to 1.</summary>
    internal float ProgressFraction { get; set; }

    /// <summary>Shows 0, because the score of the last run would be visible for a moment otherwise.</summary>
    internal void Restart()
    {
        ProgressFraction = 0;
        cachedScoreText.ShowIfChanged(scoreText, 0);
    }

    /// <summary>Advances the animation by one frame.</summary>
    internal void Update(int finalScore)
    {
        if (ProgressFraction < 1)
        {
            sounds.Play(SoundEffect.WheelTick, pitchFactor: float.Lerp(1, LastTickPitch, ProgressFraction));
            ProgressFraction = Math.Min(1, ProgressFraction + Clock.DeltaTime / DurationSeconds);
            if (ProgressFraction >= 1) finalScoreAnimation.Play();
        }
        cachedScoreText.ShowIfChanged(scoreText, (int)(finalScore * (double)ProgressFraction));
    }
}
