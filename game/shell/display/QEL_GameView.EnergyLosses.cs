using Engine;

namespace Game;

// Energy losses: shows how much energy the robber loses when the hero hits him with an object.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject EnergyReducingCanvas, ReducedEnergyValue, TwoReducedEnergyValue, ThreeReducedEnergyValue;
    public static ClipPlayer AnimEnergyValue1, AnimEnergyValue2, AnimEnergyValue3;
    public static string[] AnimationClipName = ["ColorFading", "ColorFadingCyan", "ColorFadingGreen"];
#nullable restore annotations

    private static void FindEnergyLossWidgets(SceneObject panel)
    {
        ReducedEnergyValue = panel.GetWidget("Value");
        TwoReducedEnergyValue = panel.GetWidget("Value2");
        ThreeReducedEnergyValue = panel.GetWidget("Value3");
        AnimEnergyValue1 = ReducedEnergyValue.Get<ClipPlayer>()!;
        AnimEnergyValue2 = TwoReducedEnergyValue.Get<ClipPlayer>()!;
        AnimEnergyValue3 = ThreeReducedEnergyValue.Get<ClipPlayer>()!;
        panel.IsActive = true;
    }

    /// <summary>
    /// Shows how much energy the robber has lost, for example "-12%". The colour depends on the object that has hit the robber. After several quick
    /// hits, at most two values are visible at the same time.
    /// </summary>
    public static void ShowEnergyReducedValue(int Value, string BottleName)
    {
        SetVisible(EnergyReducingCanvas, true);
        int clipIndex = BottleName switch { "700" or "702" or "704" or "503" => 0, "701" or "703" or "501" or "502" => 1, _ => 2 };
        string lossText = $"-{Math.Max(Value, 1)}%";
        if (!ReducedEnergyValue.IsVisible)
        {
            SetVisible(TwoReducedEnergyValue, false);
            SetVisible(ThreeReducedEnergyValue, false);
            ShowLoss(ReducedEnergyValue, AnimEnergyValue1);
        }
        else if (!TwoReducedEnergyValue.IsVisible) ShowLoss(TwoReducedEnergyValue, AnimEnergyValue2);
        else if (!ThreeReducedEnergyValue.IsVisible)
        {
            SetVisible(ReducedEnergyValue, false);
            ShowLoss(ThreeReducedEnergyValue, AnimEnergyValue3);
        }

        void ShowLoss(SceneObject lossObject, ClipPlayer clipPlayer)
        {
            lossObject.Get<Text>()!.Value = lossText;
            lossObject.IsActive = true;
            clipPlayer.Play(AnimationClipName[clipIndex]);
        }
    }

    private static void HideFadedEnergyLosses()
    {
        if (!AnimEnergyValue1.IsPlaying) SetVisible(ReducedEnergyValue, false);
        if (!AnimEnergyValue2.IsPlaying) SetVisible(TwoReducedEnergyValue, false);
        if (!AnimEnergyValue3.IsPlaying) SetVisible(ThreeReducedEnergyValue, false);
    }

    public static void DestroyEnergyReducingCanvas()
    {
        if (EnergyReducingCanvas is not { IsVisible: true }) return;
        ReducedEnergyValue.IsActive = TwoReducedEnergyValue.IsActive = ThreeReducedEnergyValue.IsActive = false;
        EnergyReducingCanvas.IsActive = false;
    }
}
