using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// References to the fields behind properties that only <see cref="Hero"/> itself sets, because many given members are references. A wrong name here
/// throws a <see cref="MissingFieldException"/> when the given member is used.
/// </summary>
internal static class HeroFields
{
    private const UnsafeAccessorKind Field = UnsafeAccessorKind.Field;

    [UnsafeAccessor(Field, Name = "<HasRunStarted>k__BackingField")] internal static extern ref bool HasRunStarted(Hero hero);
    [UnsafeAccessor(Field, Name = "<IsMissionDialogClosed>k__BackingField")] internal static extern ref bool IsMissionDialogClosed(Hero hero);
    [UnsafeAccessor(Field, Name = "<IsRestarting>k__BackingField")] internal static extern ref bool IsRestarting(Hero hero);
    [UnsafeAccessor(Field, Name = "<Mission>k__BackingField")] internal static extern ref Mission Mission(Hero hero);
    [UnsafeAccessor(Field, Name = "<LevelIndex>k__BackingField")] internal static extern ref int LevelIndex(Hero hero);
    [UnsafeAccessor(Field, Name = "<HasRobber>k__BackingField")] internal static extern ref bool HasRobber(Hero hero);
}
