/*
 * Uses reflection to put a changed value into the static fields of the game's assembly, calls
 * Start.Fresh and lists the fields that still hold that value. A field that Fresh doesn't reset is
 * thus reported by name, without a list that has to be kept up to date.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Game;

namespace Tests.Engine;

public sealed class FreshTests : TestGame
{
    // Shared state lives in static fields. One that kept its value would carry the last game into the next.
    [Fact]
    public void A_new_game_begins_like_the_first_one()
    {
        // Constants and readonly fields can't be assigned again, and fields of open generic types
        // can't be read without type arguments.
        FieldInfo[] shared =
        [
            .. typeof(Start).Assembly.GetTypes()
                .Where(static type => !type.ContainsGenericParameters && !type.Name.StartsWith("<>", StringComparison.Ordinal))
                .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                .Where(static field => !field.IsInitOnly && !field.IsLiteral),
        ];
        // Reading each field first also runs its type's static initialisers, which could otherwise
        // overwrite a changed value later.
        object?[] first = Array.ConvertAll(shared, static field => field.GetValue(null));
        object?[] used = Array.ConvertAll(first, static _ => (object?)null);
        for (int i = 0; i < shared.Length; i++)
        {
            // For example 3 becomes 4 and true becomes false. Where the result is null, the field
            // is neither changed nor checked.
            used[i] = Used(shared[i].FieldType, first[i]);
            if (used[i] is not null) shared[i].SetValue(null, used[i]);
        }
        Start.Fresh();
        // Numbers and strings are compared by value, and objects by reference unless their type
        // overrides Equals.
        string[] kept = [.. shared.Where((field, i) => used[i] is not null && Equals(used[i], field.GetValue(null))).Select(static field => $"{field.DeclaringType!.Name}.{field.Name}")];
        Assert.True(kept.Length == 0, string.Join(' ', kept));
    }

    /// <summary>Another value, as a game would leave it behind; null where nobody can tell.</summary>
    private static object? Used(Type type, object? value) => value switch
    {
        bool yes => !yes,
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
