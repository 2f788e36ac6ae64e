/*
 * Offers the steps of the countdown under further names, and a routine that hides the countdown
 * after three seconds.
 */
using Engine;

namespace Game;

public sealed partial class ResumeCountdown
{
    public IEnumerator<Wait> hideAllCanvas()
    {
        yield return Wait.Seconds(3);
        HideCountdown();
    }

    // ---- shell/ResumeCountdown.cs

    public void showThree() => ShowThree();
    public void showTwo() => ShowTwo();
    public void showOne() => ShowOne();
    public void hideAllCanvasTemp() => EndCountdown();
}
