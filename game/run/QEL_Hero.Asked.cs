using static Game.Touch_Swipe_Action;

namespace Game;

// What the player asks for: one thing at a time, the next one waits in the queue.
public sealed partial class QEL_Hero
{
    private const Touch_Swipe_Action None = Swipe_Straight;

    public static Queue<int> userInputQueue = new();

    /// <summary>How far a finger moves before it is a swipe, in pixels.</summary>
    public static int nPixelFrTouchCalc;

    public static int nUserInput;

    /// <summary>What he is carrying out, or will do at the corner. Left and right also name a side, and nothing means straight on.</summary>
    internal static Touch_Swipe_Action Asked
    {
        get => (Touch_Swipe_Action)nUserInput;
        private set => nUserInput = (int)value;
    }

    internal static bool AsksAside => Asked is Swipe_Left or Swipe_Right;

    internal static void takeNext()
    {
        if (!userInputQueue.TryPeek(out int next)) return;

        // Whoever jumps, slides or throws right before a corner still turns there.
        if (AwaitsCorner && (Touch_Swipe_Action)next > Swipe_Right) userInputQueue.Enqueue(nUserInput);

        // A second swipe the same way waits until the first has been carried out; a second jump is dropped.
        if (next != nUserInput) nUserInput = userInputQueue.Dequeue();
        else if (!AsksAside) userInputQueue.Dequeue();
    }

    private static bool AwaitsCorner => AsksAside && QEL_GameView.pHero is { bTurning: true, Shifting: false };

    /// <summary>A jump, slide or throw is over. A swipe that waits for the corner outlives it.</summary>
    internal static void endMotion()
    {
        if (!AsksAside) Asked = None;
    }
}
