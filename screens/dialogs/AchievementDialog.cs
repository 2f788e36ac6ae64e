using Engine;

namespace Game;

/// <summary>Dialog that announces an achievement. A picture of a seal shrinks quickly, as if it were stamped on the dialog.</summary>
public sealed class AchievementDialog : PanelComponent
{
    private const float SealStartScale = 4, SealEndScale = 0.8f, SealScaleLossPerStep = 0.4f, SealShrinkStepsPerSecond = 60;

    public SceneObject Seal = null!;

    /// <summary>The current scale of the seal picture.</summary>
    private float sealScale;

    private Text description = null!;

    public override void OnCreated()
    {
        Seal = Object.GetWidget("ParentObj/AchievementBg/Seal");
        description = Object.GetWidget<Text>("ParentObj/AchievementBg/A_Description");
    }

    /// <summary>Opens the dialog with the description of an achievement.</summary>
    internal void Show(string achievementText)
    {
        description.Value = achievementText;
        Object.IsActive = true;
    }

    protected override void OnOpened()
    {
        SetSealScale(SealStartScale);
        Sounds.Play(SoundEffect.LevelUp, 0.35f);
    }

    public override void FrameStep()
    {
        if (sealScale > SealEndScale)
            SetSealScale(MathF.Max(SealEndScale, sealScale - SealScaleLossPerStep * SealShrinkStepsPerSecond * Clock.DeltaTime));
    }

    public void Close()
    {
        Object.IsActive = false;
        Screens.ShowNextAchievement();
    }

    private void SetSealScale(float scale)
    {
        sealScale = scale;
        Seal.LocalScale = new(scale, scale, 1);
    }
}
