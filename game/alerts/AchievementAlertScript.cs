using Engine;

namespace Game;

/// <summary>Dialog that announces an achievement. A seal comes down on it.</summary>
public sealed partial class AchievementAlertScript : Component
{
    private const float From = 4, Rests = 0.8f, ShrinksBy = 0.4f, StepsPerSecond = 60;

    public SceneObject sealObj = null!;
    public float wid;

    public override void Shown() => press(From);

    public override void FrameStep()
    {
        if (wid > Rests) press(MathF.Max(Rests, wid - ShrinksBy * StepsPerSecond * Clock.Frame));
    }

    public void AchievementCloseBtn(bool sound)
    {
        if (sound) QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        Object.Active = false;
        QEL_GameView.tellNextAchieved();
    }

    private void press(float scale)
    {
        wid = scale;
        sealObj.LocalScale = new(scale, scale, 1);
    }
}
