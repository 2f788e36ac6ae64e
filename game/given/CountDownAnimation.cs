/*
 * Hides the countdown three seconds after the coroutine first runs.
 */
using Engine;

namespace Game;

public sealed partial class CountDownAnimation
{
    public IEnumerator<Wait> hideAllCanvas()
    {
        yield return Wait.Seconds(3);
        HideCountdown();
    }
}
