/*
 * Lets the rest of the assembly read and replace the private pickup templates and the list of
 * mission items in ShownPickups. The properties return refs to the fields, which the accessors in
 * Private find by name.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenShownPickups
{
    extension(ShownPickups pickups)
    {
        // Assigning a template replaces the object in the field; it does not touch pickups that
        // already exist.
        internal ref SceneObject Magnet => ref Private.magnetTemplate(pickups);
        internal ref SceneObject Shield => ref Private.shieldTemplate(pickups);
        internal ref SceneObject Coin => ref Private.coinTemplate(pickups);
        // Through the ref, callers can change the list's contents or put another list in its
        // place.
        internal ref List<SceneObject> MissionItems => ref Private.missionItems(pickups);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject coinTemplate(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject magnetTemplate(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> missionItems(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject shieldTemplate(ShownPickups owner);
    }
}
