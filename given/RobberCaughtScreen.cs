/*
 * Gives RobberCaughtScreen two further member names: a text found by its widget name, and a tap
 * handler that passes straight on to ContinueChase.
 */
using Engine;

namespace Game;

public static class GivenRobberCaughtScreen
{
    extension(RobberCaughtScreen screen)
    {
        public Text? TapToContinue => screen.Object.GetWidget<Text>("TapToContinue");

        // ---- alerts/RobberCaughtScreen.cs

        public void HS_TapToContinue() => screen.ContinueChase();
    }
}
