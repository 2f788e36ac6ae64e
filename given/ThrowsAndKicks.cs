using System.Numerics;
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenThrows
{
    extension(Throws throws)
    {
        internal ref int ObjectIndex => ref Private.heldOrThrownObjectIndex(throws);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int heldOrThrownObjectIndex(Throws owner);
    }
}
