/*
 * Forwards a second set of names to the alert's text, Close and EndRun.
 */
using Engine;

namespace Game;

public partial class DistanceExceededScript
{
    // ---- alerts/DistanceExceededScript.cs

    public ref Text? contentTxt => ref MessageText;
    public void closeAlert() => Close();
    public void closeAlertAfterTime() => EndRun();
}
