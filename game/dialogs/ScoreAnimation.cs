using Engine;

namespace Game;

/// <summary>Counts a displayed score up from 0 to the final score, with a ticking sound.</summary>
internal sealed class ScoreAnimation(Text scoreText, Sounds sounds)
{
    internal const float DurationSeconds = 1;

    private readonly CachedText<int> cachedText = new();

    /// <summary>The progress of the animation, from 0 to 1.</summary>
    internal float Progress { get; set; }

    /// <summary>Shows 0, because the score of the last run would be visible for a moment otherwise.</summary>
    internal void Restart()
    {
        Progress = 0;
        cachedText.ShowIfChanged(scoreText, 0);
    }

    /// <summary>Advances the animation by one frame.</summary>
    internal void Update(int finalScore)
    {
        if (Progress < 1)
        {
            sounds.Play(SoundEffect.WheelTick);
            Progress = Math.Min(1, Progress + Clock.DeltaTime / DurationSeconds);
        }
        cachedText.ShowIfChanged(scoreText, (int)(finalScore * (double)Progress));
    }
}
