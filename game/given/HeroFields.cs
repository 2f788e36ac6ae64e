/*
 * Reaches into Hero and returns refs to the storage of its auto-properties, so that callers can
 * read and assign values whose setters they cannot use. Each method takes the hero whose field is
 * wanted and has no body: the runtime binds it by the name in its attribute and by its signature.
 * Renaming a property of Hero, or changing its type, therefore means changing the matching line
 * here too, and the compiler does not report a mismatch.
 */
using System.Runtime.CompilerServices;
using Engine;

namespace Game;

/// <summary>
/// References to the fields behind properties that only <see cref="Hero"/> itself sets, because many given members are references. A wrong name here
/// throws a <see cref="MissingFieldException"/> when the given member is used.
/// </summary>
internal static class HeroFields
{
    /// <summary>
    /// Attribute arguments must be constants, so this short name for the enum value has to be a
    /// const.
    /// </summary>
    private const UnsafeAccessorKind Field = UnsafeAccessorKind.Field;

    /// <summary>
    /// The angle-bracket name is the one C# gives to the backing field of the property
    /// HasRunStarted. As the method returns a ref, HasRunStarted(hero) = true writes that field
    /// directly, without running a setter.
    /// </summary>
    [UnsafeAccessor(Field, Name = "<HasRunStarted>k__BackingField")] internal static extern ref bool HasRunStarted(Hero hero);
    [UnsafeAccessor(Field, Name = "<IsMissionDialogClosed>k__BackingField")] internal static extern ref bool IsMissionDialogClosed(Hero hero);
    [UnsafeAccessor(Field, Name = "<IsRestarting>k__BackingField")] internal static extern ref bool IsRestarting(Hero hero);
    /// <summary>
    /// The method and its return type share a name, here and in many lines below. That compiles
    /// because C# considers only types where a return type is expected.
    /// </summary>
    [UnsafeAccessor(Field, Name = "<Mission>k__BackingField")] internal static extern ref Mission Mission(Hero hero);
    [UnsafeAccessor(Field, Name = "<LevelIndex>k__BackingField")] internal static extern ref int LevelIndex(Hero hero);
    [UnsafeAccessor(Field, Name = "<HasRobber>k__BackingField")] internal static extern ref bool HasRobber(Hero hero);
    [UnsafeAccessor(Field, Name = "<HeroPath>k__BackingField")] internal static extern ref RunnerPath HeroPath(Hero hero);
    [UnsafeAccessor(Field, Name = "<TouchHandler>k__BackingField")] internal static extern ref PlayerInput TouchHandler(Hero hero);
    [UnsafeAccessor(Field, Name = "<Lives>k__BackingField")] internal static extern ref Lives Lives(Hero hero);
    [UnsafeAccessor(Field, Name = "<LevelGenerator>k__BackingField")] internal static extern ref LevelGenerator LevelGenerator(Hero hero);
    [UnsafeAccessor(Field, Name = "<StoredLevels>k__BackingField")] internal static extern ref MapLevelStore StoredLevels(Hero hero);
    [UnsafeAccessor(Field, Name = "<StoredDailyLevels>k__BackingField")] internal static extern ref DailyLevelStore StoredDailyLevels(Hero hero);
    [UnsafeAccessor(Field, Name = "<CameraControl>k__BackingField")] internal static extern ref CameraControl CameraControl(Hero hero);
    [UnsafeAccessor(Field, Name = "<Random>k__BackingField")] internal static extern ref SeededRandom Random(Hero hero);
    [UnsafeAccessor(Field, Name = "<Model>k__BackingField")] internal static extern ref SceneObject Model(Hero hero);
    /// <summary>
    /// The question mark is only a nullability annotation and plays no part in finding the field.
    /// It tells callers that there may be no gate.
    /// </summary>
    [UnsafeAccessor(Field, Name = "<FirstGate>k__BackingField")] internal static extern ref SceneObject? FirstGate(Hero hero);
    [UnsafeAccessor(Field, Name = "<SecondGate>k__BackingField")] internal static extern ref SceneObject? SecondGate(Hero hero);
    [UnsafeAccessor(Field, Name = "<CameraObject>k__BackingField")] internal static extern ref SceneObject CameraObject(Hero hero);
    [UnsafeAccessor(Field, Name = "<Camera>k__BackingField")] internal static extern ref Camera Camera(Hero hero);
    [UnsafeAccessor(Field, Name = "<PageView>k__BackingField")] internal static extern ref WebPageView PageView(Hero hero);
    [UnsafeAccessor(Field, Name = "<PlacedObjects>k__BackingField")] internal static extern ref PlacedObjects PlacedObjects(Hero hero);
    [UnsafeAccessor(Field, Name = "<ObstaclePatternFile>k__BackingField")]
    internal static extern ref ObstaclePatternFile ObstaclePatternFile(Hero hero);
    /// <summary>
    /// The delegate may be null, so callers have to check it before invoking it.
    /// </summary>
    [UnsafeAccessor(Field, Name = "<LevelPictureSelector>k__BackingField")] internal static extern ref Func<int, int>? LevelPictureSelector(Hero hero);

    [UnsafeAccessor(Field, Name = "<RunResultHandler>k__BackingField")]
    internal static extern ref Action<int, int, int, int> RunResultHandler(Hero hero);
}
