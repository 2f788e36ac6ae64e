using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

/// <summary>The single values of the object in the hero's hand, for given names that can be written one by one.</summary>
internal static class GivenThrows
{
    extension(Throws throws)
    {
        internal ref HandState Hand => ref Private.handState(throws);

        internal bool IsPickingUp
        {
            get => throws.Hand == HandState.PickingUp;
            set { if (value != throws.IsPickingUp) throws.Hand = value ? HandState.PickingUp : HandState.Free; }
        }

        internal bool HoldsObject
        {
            set
            {
                if (value == throws.IsHoldingObject) return;
                if (value) throws.Hand = HandState.Holding;
                else throws.MarkHandAsEmpty();
            }
        }

        internal StreetObject HeldRecord => throws.HeldObject is { } heldObject ? ShownStreetObject.GetRecord(heldObject) : unusedRecord;

        internal SceneObject? HeldOrThrownObject
        {
            get => throws.HeldObject
                ?? (throws.IsThrownObjectFlying ? PelloranGame.Current.Town.ShownObstacles.SceneObjects.LastOrDefault(static thrown => thrown.Get<ThrowableObject>() is not null) : null);
            set => Private.HeldObject(throws) = value;
        }
    }

    // Contains what programs write while the hero holds nothing.
    private static StreetObject unusedRecord = new();

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref HandState handState(Throws owner);
        [UnsafeAccessor(Field, Name = "<HeldObject>k__BackingField")] public static extern ref SceneObject? HeldObject(Throws owner);
    }
}

internal static class GivenThrowableKind
{
    extension(ThrowableKind)
    {
        internal static ThrowableKind WithName(string objectName) => ThrowableKind.FindById(ShownStreetObject.FindIdByName(objectName)) ?? ThrowableKind.Unknown;
    }
}
