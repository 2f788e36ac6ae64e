using Engine;

namespace Game;

/// <summary>Dialog that announces an achievement. A picture of a seal shrinks quickly, as if it were stamped on the dialog.</summary>
public sealed partial class AchievementAlertScript : Component
{
    private const float SealStartScale = 4, SealEndScale = 0.8f, SealShrinkPerStep = 0.4f, SealStepsPerSecond = 60;

    public SceneObject Seal = null!;

    /// <summary>The current scale of the seal picture.</summary>
    public float SealScale;

    public override void OnCreated() => Seal = Object.GetWidget("ParentObj/AchievementBg/Seal");

    public override void OnShown() => SetSealScale(SealStartScale);

    public override void FrameStep()
    {
        if (SealScale > SealEndScale) SetSealScale(MathF.Max(SealEndScale, SealScale - SealShrinkPerStep * SealStepsPerSecond * Clock.DeltaTime));
    }

    public void Close(bool sound)
    {
        if (sound) QEL_GameView.Hero.PlayClickSound();
        Object.IsActive = false;
        QEL_GameView.AnnounceNextAchievement();
    }

    private void SetSealScale(float scale)
    {
        SealScale = scale;
        Seal.LocalScale = new(scale, scale, 1);
    }
}
