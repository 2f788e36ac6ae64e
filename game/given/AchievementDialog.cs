/*
 * Forwards other names to the dialog's own state, mostly by reference, so that a write through wid
 * changes sealScale and thereby hei.
 */
using Engine;
namespace Game;

public sealed partial class AchievementDialog
{
    internal ref Text? Description => ref description!;

    public float hei => sealScale;

    // ---- alerts/AchievementDialog.cs

    public ref SceneObject sealObj => ref Seal;
    public ref float wid => ref sealScale;
    public void AchievementCloseBtn(bool sound) => Close(sound);
}
