using Engine;

namespace Game;

/// <summary>Dialog that announces an achievement. A picture of a seal shrinks quickly, as if it were stamped on the dialog.</summary>
public sealed partial class AchievementAlertScript : Component
{
    private const float SealStartScale = 4, SealEndScale = 0.8f, SealShrinkPerStep = 0.4f, SealStepsPerSecond = 60;

    public SceneObject sealObj = null!;

    /// <summary>The current scale of the seal picture.</summary>
    public float wid;

    public override void OnCreated() => sealObj = Object.GetWidget("ParentObj/AchievementBg/Seal");

    public override void OnShown() => SetSealScale(SealStartScale);

    public override void FrameStep()
    {
        if (wid > SealEndScale) SetSealScale(MathF.Max(SealEndScale, wid - SealShrinkPerStep * SealStepsPerSecond * Clock.DeltaTime));
    }

    public void AchievementCloseBtn(bool sound)
    {
        if (sound) QEL_GameView.pHero.PlayClickSound();
        Object.IsActive = false;
        QEL_GameView.AnnounceNextAchievement();
    }

    private void SetSealScale(float scale)
    {
        wid = scale;
        sealObj.LocalScale = new(scale, scale, 1);
    }
}
