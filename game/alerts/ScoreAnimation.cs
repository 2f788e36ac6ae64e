using Engine;

namespace Game;

/// <summary>Lets a score count up from 0 within a second, with a ticking sound.</summary>
internal static class ScoreAnimation
{
    /// <summary>Returns the number to show in this frame. The clock runs from 0 to 1 and stays there.</summary>
    internal static int Advance(ref float clock, int score)
    {
        if (clock >= 1) return score;

        QEL_GameView.pHero.playSound(SoundIdx.Sound_Spin);
        clock = Math.Min(1, clock + Clock.DeltaTime);
        return (int)(score * (double)clock);
    }
}
