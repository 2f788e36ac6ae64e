using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenThrows
{
    extension(Throws throws)
    {
        internal ref SceneObject? HeldOrThrownObject => ref Private.heldOrThrownObject(throws);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject? heldOrThrownObject(Throws owner);
    }
}
