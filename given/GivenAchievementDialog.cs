/*
 * Gives an AchievementDialog a second set of member names; its sealScale field is reached by
 * reference through UnsafeAccessor, which finds the field by name at run time.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenAchievementDialog
{
    extension(AchievementDialog dialog)
    {
        public float hei => Private.sealScale(dialog);

        // ---- screens/dialogs/AchievementDialog.cs

        public ref SceneObject sealObj => ref dialog.Seal;
        // Assigning through the reference changes the dialog itself, and hei then returns the new
        // value.
        public ref float wid => ref Private.sealScale(dialog);
        public void AchievementCloseBtn(bool sound) => ButtonHandler.Call(dialog.Close, sound);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref float sealScale(AchievementDialog owner);
    }
}
