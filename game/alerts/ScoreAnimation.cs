using Engine;

namespace Game;

/// <summary>Animates a displayed score: it counts up from 0 to the final score within a second, with a ticking sound.</summary>
internal static class ScoreAnimation
{
    /// <summary>Advances the animation by one frame, and returns the score to display.</summary>
    /// <param name="progress">The progress of the animation, from 0 to 1.</param>
    /// <param name="finalScore">The score that is displayed at the end of the animation.</param>
    internal static int AdvanceAndGetScore(ref float progress, int finalScore)
    {
        if (progress >= 1) return finalScore;

        QEL_GameView.pHero.playSound(SoundIdx.Sound_Spin);
        progress = Math.Min(1, progress + Clock.DeltaTime);
        return (int)(finalScore * (double)progress);
    }
}
