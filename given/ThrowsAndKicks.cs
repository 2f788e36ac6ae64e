using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

/// <summary>The single values of the object in the hero's hand, for old names that can be written one by one.</summary>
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
            set
            {
                FrameSteps.Start();
                Private.HeldObject(throws) = value;
            }
        }
    }

    /// <summary>Gives an object that a program has put into the hero's hand its usual size. Removes it from the hand if the hero can't throw it.</summary>
    internal static void AdjustHeldObject()
    {
        Throws throws = PelloranGame.Current.Run.Throws;
        if (throws.HeldObject is not { } heldObject) return;
        if (PelloranGame.Current.Town.ObjectTemplates.FindThrowable(ThrowableKind.Of(heldObject).Id) is { } template) heldObject.LocalScale = template.LocalScale;
        else throws.MarkHandAsEmpty();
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
        internal static ThrowableKind WithName(string objectName) => Array.Find(ThrowableKind.All, kind => kind.ObjectName == objectName) ?? ThrowableKind.Unknown;
    }
}
