using Engine;

namespace Game;

/// <summary>Shows how much energy the robber loses when the hero hits him with an object. The values fade out automatically.</summary>
public sealed class EnergyLossDisplay : PanelComponent
{
    /// <summary>The animation clips, in the order of <see cref="EnergyLossColor"/>.</summary>
    private readonly string[] fadeClipNamesByColor = ["ColorFading", "ColorFadingCyan", "ColorFadingGreen"];
    private readonly SceneObject[] lossTexts = new SceneObject[3];
    private readonly ClipPlayer[] fadeAnimations = new ClipPlayer[3];

    public override void OnCreated()
    {
        string[] names = ["Value", "Value2", "Value3"];
        for (int i = 0; i < lossTexts.Length; i++)
        {
            lossTexts[i] = Object.GetWidget(names[i]);
            fadeAnimations[i] = lossTexts[i].Get<ClipPlayer>()!;
        }
    }

    /// <summary>Shows a loss, for example "-12%". After several quick hits, at most two values are visible at the same time.</summary>
    internal void ShowEnergyLoss(int percent, EnergyLossColor color)
    {
        Object.IsActive = true;
        int index = Array.FindIndex(lossTexts, static value => !value.IsVisible);
        if (index < 0) return;
        if (index == 0) lossTexts[1].IsActive = lossTexts[2].IsActive = false;
        if (index == 2) lossTexts[0].IsActive = false;

        lossTexts[index].Get<Text>()!.Value = $"-{Math.Max(percent, 1)}%";
        lossTexts[index].IsActive = true;
        fadeAnimations[index].Play(fadeClipNamesByColor[(int)color]);
    }

    public override void FrameStep()
    {
        for (int i = 0; i < lossTexts.Length; i++)
            if (!fadeAnimations[i].IsPlaying) lossTexts[i].IsActive = false;
    }

    internal override void Hide()
    {
        if (!Object.IsActive) return;
        foreach (SceneObject value in lossTexts) value.IsActive = false;
        Object.IsActive = false;
    }
}
