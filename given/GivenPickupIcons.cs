/*
 * Forwards to private members of PickupIcons through runtime accessors matched by name and
 * signature; the static index has no instance of its own, so it borrows the panel that
 * PanelOrUnused returns.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenPickupIcons
{
    extension(PickupIcons icons)
    {
        // ---- screens/display/PickupIcons.cs

        public static ref int objVal => ref Private.iconSearchStartIndex(UnusedComponents.PanelOrUnused<PickupIcons>());
        // Returned by reference, so assigning here replaces the panel's own array.
        public ref SceneObject[] pickupObj => ref Private.iconPool(icons);
        public void Draw_PickupAnim() => Private.MoveFlyingIcons(icons);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] iconPool(PickupIcons owner);
        [UnsafeAccessor(Method)] public static extern void MoveFlyingIcons(PickupIcons owner);
        [UnsafeAccessor(Field)] public static extern ref int iconSearchStartIndex(PickupIcons owner);
    }
}
