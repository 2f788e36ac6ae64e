using Engine;

namespace Game;

/// <summary>A score that counts up from 0 within a second, to the ticking of a wheel.</summary>
internal static class ScoreCount
{
    /// <summary>What one frame shows. The clock runs from 0 to 1 and stays there.</summary>
    internal static int Step(ref float clock, int score)
    {
        if (clock >= 1) return score;

        QEL_GameView.pHero.playSound(SoundIdx.Sound_Spin);
        clock = Math.Min(1, clock + Clock.Frame);
        return (int)(score * (double)clock);
    }
}
