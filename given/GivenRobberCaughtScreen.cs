/*
 * Finds the tap text by its widget name and runs ContinueChase through ButtonHandler.Call.
 */
using Engine;

namespace Game;

public static class GivenRobberCaughtScreen
{
    extension(RobberCaughtScreen screen)
    {
        public Text? TapToContinue => screen.Object.GetWidget<Text>("TapToContinue");

        // ---- screens/dialogs/RobberCaughtScreen.cs

        public void HS_TapToContinue() => ButtonHandler.Call(screen.ContinueChase);
    }
}
