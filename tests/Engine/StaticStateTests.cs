/*
 * Checks by reflection that no static field carries state from one game into the next. One test
 * changes the writable static fields of the game's assemblies and expects Start.ResetGame to undo
 * that; another plays for a few seconds and compares a short description of the engine's fields
 * before the game and after the reset. Both get their fields from GetStaticFields. The last test
 * examines StaticStateReset directly, with the small nested classes as samples of initial values
 * that it can or can't recreate.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Game;

namespace Tests.Engine;

public sealed class StaticStateTests : ScreenGame
{
    // Fields of the engine that may survive a game: caches, and counters whose absolute value has no meaning.
    private static readonly string[] survivingEngineFields =
    [
        "AnimationSystem.objectsToAdvance", "Content.loadedContentByKey", "Model.preparedModels", "SceneObjectCopier.copiedFieldsByType",
        "ComponentSteps.overrideCache", "Canvas.createdCanvasCount", "ContactDetector.fixedStepNumber", "GameComponentFactory.componentTypesByName",
    ];

    // The game stores its state in static fields. A field that isn't reset would affect the next game.
    [Fact]
    public void Every_static_field_is_reset_for_a_new_game()
    {
        // Readonly fields are left out because they can't be given another value here.
        FieldInfo[] resettableFields = [.. Start.GameAssemblies.SelectMany(GetStaticFields).Where(static field => !field.IsInitOnly)];
        object?[] initialValues = Array.ConvertAll(resettableFields, static field => field.GetValue(null));
        // Null marks a field for which no different value can be made. Such a field is neither
        // changed nor checked.
        object?[] changedValues = Array.ConvertAll(initialValues, static _ => (object?)null);
        for (int i = 0; i < resettableFields.Length; i++)
        {
            changedValues[i] = CreateChangedValue(resettableFields[i].FieldType, initialValues[i]);
            if (changedValues[i] is not null) resettableFields[i].SetValue(null, changedValues[i]);
        }
        Start.ResetGame();
        // A field fails if it still equals the changed value after the reset. For example, a
        // counter that began at 0 was set to 1 and must not be 1 now.
        string[] unchangedFields = [.. resettableFields.Where((field, i) =>
            changedValues[i] is not null && Equals(changedValues[i], field.GetValue(null)))
            .Select(GetFullName)];
        Assert.True(unchangedFields.Length == 0, string.Join(' ', unchangedFields));
    }

    // The engine resets each of its classes in Frame.ResetEngine.
    [Fact]
    public void Engine_keeps_nothing_of_a_finished_game()
    {
        // The fields are described before the session begins, and the same array is read again
        // after the reset, so the indexes of both arrays match.
        FieldInfo[] fields = [.. GetStaticFields(typeof(Frame).Assembly)];
        string[] initialValues = Array.ConvertAll(fields, DescribeValue);
        OpenHomeScreen();
        foreach (Key key in (Key[])[Key.Down, Key.Enter, Key.Back])
        {
            PressKey(key);
            StepSeconds(1);
        }
        // The key presses and five seconds of a mission give the engine's fields something to hold
        // before the reset.
        Game.StartMissionWithoutDialog(5);
        StepSeconds(5);

        Start.ResetGame();
        // The exceptions are compared as "Type.field", the form that GetFullName returns. A
        // renamed field has to be renamed in that list too.
        Assert.Empty(fields.Where((field, i) => DescribeValue(field) != initialValues[i]).Select(GetFullName).Except(survivingEngineFields));

        // The order matters: a string is also IEnumerable and would otherwise be described by its
        // length alone. Collections are compared by their number of items and other objects by
        // their type, so a new instance of the same type counts as unchanged.
        static string DescribeValue(FieldInfo field) => field.GetValue(null) switch
        {
            null => "nothing",
            string text => text,
            IEnumerable items => $"{items.Cast<object?>().Count()} items",
            ValueType value => $"{value}",
            var instance => instance.GetType().Name,
        };
    }

    /// <summary>
    /// Static fields of an open generic type have no value that could be read, and constants can't
    /// change, so both are left out.
    /// </summary>
    private static IEnumerable<FieldInfo> GetStaticFields(Assembly assembly) => assembly.GetTypes()
        .Where(static type => !type.ContainsGenericParameters && !type.Name.StartsWith("<>", StringComparison.Ordinal))
        .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(static field => !field.IsLiteral);

    private static string GetFullName(FieldInfo field) => $"{field.DeclaringType!.Name}.{field.Name}";

    /// <summary>
    /// The constructor of StaticStateReset has to reject an unsuitable field at once and name it in
    /// the message, so that its author learns which one to change.
    /// </summary>
    [Theory]
    [InlineData(typeof(ResettableFields), null)]
    [InlineData(typeof(FilledObjectField), "FilledObjectField.FirstTown begins with a Village")]     // new Village() would be empty
    [InlineData(typeof(ConstructorArgumentField), "ConstructorArgumentField.Road begins with a Street")]       // Street has no constructor without parameters
    [InlineData(typeof(DictionaryField), "DictionaryField.Towns begins with a Dictionary")] // both games would share the content
    public void Initial_value_that_cannot_be_recreated_is_rejected_by_name(Type type, string? expectedError)
    {
        StaticStateReset? stateReset = null;
        Exception? exception = Record.Exception(() => stateReset = new([type]));
        if (expectedError is not null)
        {
            // If nothing was thrown, the message is null and this assertion fails as well.
            Assert.StartsWith(expectedError, exception?.Message, StringComparison.Ordinal);
            return;
        }
        // These lines change the content of the objects and leave the fields alone. Putting the
        // old references back would keep each 7, so the reset has to build the objects anew:
        // Rows[1][0] returns to 3.
        ResettableFields.FirstTown.Houses = 7;
        ResettableFields.Towns[0].Houses = 7;
        ResettableFields.Rows[1][0] = 7;
        stateReset!.RestoreInitialValues();
        Assert.Equal(0, ResettableFields.FirstTown.Houses);
        Assert.Equal(0, ResettableFields.Towns[0].Houses);
        Assert.Equal(3, ResettableFields.Rows[1][0]);
    }

    private sealed class Village { public int Houses; }
    private sealed class Street(int length) { public int Length => length; }

    /// <summary>
    /// Initial values that can be recreated: an object as its constructor leaves it, a list of such
    /// objects and nested arrays of numbers.
    /// </summary>
    private static class ResettableFields
    {
        public static Village FirstTown = new();
        public static List<Village> Towns = [new()];
        public static int[][] Rows = [[1, 2], [3]];
    }

    private static class FilledObjectField { public static Village FirstTown = new() { Houses = 5 }; }
    private static class ConstructorArgumentField { public static Street Road = new(5); }
    private static class DictionaryField { public static Dictionary<string, Village> Towns = new() { ["Pelloran"] = new() }; }

    /// <summary>Returns a value that differs from the initial one, or null if none can be created for this type.</summary>
    private static object? CreateChangedValue(Type type, object? initialValue) => initialValue switch
    {
        bool flag => !flag,
        int number => number + 1,
        float number => number + 1,
        double number => number + 1,
        string text => text + "!",
        ICollection => null,
        _ when type == typeof(string) => "!",
        _ when type.IsArray => Array.CreateInstance(type.GetElementType()!, new int[type.GetArrayRank()]),
        _ when type.IsValueType || type.IsAbstract || type.IsSubclassOf(typeof(Delegate)) => null,
        _ => RuntimeHelpers.GetUninitializedObject(type),
    };
}
