using Engine;

namespace Game;

// The energy that a hit takes from the robber.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject EnergyReducingCanvas, ReducedEnergyValue, TwoReducedEnergyValue, ThreeReducedEnergyValue;
    public static ClipPlayer AnimEnergyValue1, AnimEnergyValue2, AnimEnergyValue3;
    public static string[] AnimationClipName = ["ColorFading", "ColorFadingCyan", "ColorFadingGreen"];
#nullable restore annotations

    private static void findEnergyLosses(SceneObject panel)
    {
        (ReducedEnergyValue, TwoReducedEnergyValue, ThreeReducedEnergyValue) = (panel.Widget("Value"), panel.Widget("Value2"), panel.Widget("Value3"));
        AnimEnergyValue1 = ReducedEnergyValue.Get<ClipPlayer>()!;
        AnimEnergyValue2 = TwoReducedEnergyValue.Get<ClipPlayer>()!;
        AnimEnergyValue3 = ThreeReducedEnergyValue.Get<ClipPlayer>()!;
        ReducedEnergyValue.Active = TwoReducedEnergyValue.Active = ThreeReducedEnergyValue.Active = false;
        panel.Active = true;
    }

    /// <summary>
    /// Shows a loss such as "-12%" over the street, in the colour of the object that
    /// has hit the robber. If hits follow quickly, the next of three places is used.
    /// </summary>
    public static void ShowEnergyReducedValue(int Value, string BottleName)
    {
        show(EnergyReducingCanvas, true);
        int colour = BottleName switch { "700" or "702" or "704" or "503" => 0, "701" or "703" or "501" or "502" => 1, _ => 2 };
        string words = $"-{Math.Max(Value, 1)}%";
        if (!ReducedEnergyValue.Visible)
        {
            show(TwoReducedEnergyValue, false);
            show(ThreeReducedEnergyValue, false);
            popUp(ReducedEnergyValue, AnimEnergyValue1);
        }
        else if (!TwoReducedEnergyValue.Visible) popUp(TwoReducedEnergyValue, AnimEnergyValue2);
        else if (!ThreeReducedEnergyValue.Visible)
        {
            show(ReducedEnergyValue, false);
            popUp(ThreeReducedEnergyValue, AnimEnergyValue3);
        }

        void popUp(SceneObject loss, ClipPlayer motion)
        {
            loss.Get<Text>()!.Words = words;
            loss.Active = true;
            motion.Play(AnimationClipName[colour]);
        }
    }

    private static void putAwayEnergyLosses()
    {
        if (!AnimEnergyValue1.Playing) show(ReducedEnergyValue, false);
        if (!AnimEnergyValue2.Playing) show(TwoReducedEnergyValue, false);
        if (!AnimEnergyValue3.Playing) show(ThreeReducedEnergyValue, false);
    }

    public static void DestroyEnergyReducingCanvas()
    {
        if (EnergyReducingCanvas is not { Visible: true }) return;
        ReducedEnergyValue.Active = TwoReducedEnergyValue.Active = ThreeReducedEnergyValue.Active = false;
        EnergyReducingCanvas.Active = false;
    }
}
