using Engine;

namespace Game;

// Energy losses: shows how much energy the robber loses when the hero hits him with an object.
public sealed partial class GameView
{
#nullable disable annotations
    private static SceneObject energyLossPanel, energyLossValue1, energyLossValue2, energyLossValue3;
    private static ClipPlayer energyLossAnimation1, energyLossAnimation2, energyLossAnimation3;
    private static string[] energyLossClipNames = ["ColorFading", "ColorFadingCyan", "ColorFadingGreen"];
#nullable restore annotations

    private static void FindEnergyLossWidgets(SceneObject panel)
    {
        energyLossValue1 = panel.GetWidget("Value");
        energyLossValue2 = panel.GetWidget("Value2");
        energyLossValue3 = panel.GetWidget("Value3");
        energyLossAnimation1 = energyLossValue1.Get<ClipPlayer>()!;
        energyLossAnimation2 = energyLossValue2.Get<ClipPlayer>()!;
        energyLossAnimation3 = energyLossValue3.Get<ClipPlayer>()!;
        panel.IsActive = true;
    }

    /// <summary>
    /// Shows how much energy the robber has lost, for example "-12%". The colour depends on the object that has hit the robber. After several quick
    /// hits, at most two values are visible at the same time.
    /// </summary>
    internal static void ShowEnergyLoss(int Value, string BottleName)
    {
        SetVisible(energyLossPanel, true);
        int clipIndex = BottleName switch { "700" or "702" or "704" or "503" => 0, "701" or "703" or "501" or "502" => 1, _ => 2 };
        string lossText = $"-{Math.Max(Value, 1)}%";
        if (!energyLossValue1.IsVisible)
        {
            SetVisible(energyLossValue2, false);
            SetVisible(energyLossValue3, false);
            ShowLoss(energyLossValue1, energyLossAnimation1);
        }
        else if (!energyLossValue2.IsVisible) ShowLoss(energyLossValue2, energyLossAnimation2);
        else if (!energyLossValue3.IsVisible)
        {
            SetVisible(energyLossValue1, false);
            ShowLoss(energyLossValue3, energyLossAnimation3);
        }

        void ShowLoss(SceneObject lossObject, ClipPlayer clipPlayer)
        {
            lossObject.Get<Text>()!.Value = lossText;
            lossObject.IsActive = true;
            clipPlayer.Play(energyLossClipNames[clipIndex]);
        }
    }

    private static void HideFadedEnergyLosses()
    {
        if (!energyLossAnimation1.IsPlaying) SetVisible(energyLossValue1, false);
        if (!energyLossAnimation2.IsPlaying) SetVisible(energyLossValue2, false);
        if (!energyLossAnimation3.IsPlaying) SetVisible(energyLossValue3, false);
    }

    internal static void HideEnergyLosses()
    {
        if (energyLossPanel is not { IsVisible: true }) return;
        energyLossValue1.IsActive = energyLossValue2.IsActive = energyLossValue3.IsActive = false;
        energyLossPanel.IsActive = false;
    }
}
