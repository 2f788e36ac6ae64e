/*
 * Passes the tap on to ContinueChase and looks up its text by name on each read.
 */
using Engine;

namespace Game;

public sealed partial class RobberCaughtScreen
{
    public Text? TapToContinue => Object.GetWidget<Text>("TapToContinue");

    // ---- alerts/RobberCaughtScreen.cs

    public void HS_TapToContinue() => ContinueChase();
}
