using Engine;
namespace Game;

public sealed partial class AchievementDialog
{
    public float hei => sealScale;

    // ---- alerts/AchievementDialog.cs

    public ref SceneObject sealObj => ref Seal;
    public ref float wid => ref sealScale;
    public void AchievementCloseBtn(bool sound) => Close(sound);
}
