using Engine;

namespace Game;

/// <summary>Animates a score that counts up from 0 within a second, with a ticking sound.</summary>
internal static class ScoreAnimation
{
    /// <summary>Advances the animation by one frame, and returns the number to show.</summary>
    /// <param name="clock">The progress of the animation, from 0 to 1.</param>
    /// <param name="score">The number at the end.</param>
    internal static int Advance(ref float clock, int score)
    {
        if (clock >= 1) return score;

        QEL_GameView.pHero.playSound(SoundIdx.Sound_Spin);
        clock = Math.Min(1, clock + Clock.DeltaTime);
        return (int)(score * (double)clock);
    }
}
