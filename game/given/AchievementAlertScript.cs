/*
 * Forwards other names to the alert's own state. Both hei and wid stand for sealScale, so a write
 * through wid also changes hei.
 */
using Engine;
namespace Game;

public sealed partial class AchievementAlertScript
{
    public float hei => sealScale;

    // ---- alerts/AchievementAlertScript.cs

    public ref SceneObject sealObj => ref Seal;
    public ref float wid => ref sealScale;
    public void AchievementCloseBtn(bool sound) => Close(sound);
}
