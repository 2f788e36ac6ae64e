using System.Collections;
using System.Reflection;
using Game;

namespace Tests.Engine;

public sealed class FreshTests : TestGame
{
    // An object that a game has used would carry its state into the next one.
    [Fact]
    public void A_new_game_shares_no_object_with_the_last_one()
    {
        Dictionary<FieldInfo, object> before = Held();
        Start.Fresh();
        Assert.Empty(Held().Where(now => before.TryGetValue(now.Key, out object? old) && ReferenceEquals(old, now.Value))
            .Select(static now => $"{now.Key.DeclaringType!.Name}.{now.Key.Name}"));

        static Dictionary<FieldInfo, object> Held() => typeof(Start).Assembly.GetTypes()
            .Where(static type => !type.ContainsGenericParameters)
            .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(static field => !field.IsInitOnly && !field.IsLiteral && field.FieldType is { IsValueType: false } kind
                && kind != typeof(string) && !kind.IsSubclassOf(typeof(Delegate)))
            .Select(static field => (field, Value: field.GetValue(null)))
            .Where(static held => held.Value is not null and not ICollection { Count: 0 })
            .ToDictionary(static held => held.field, static held => held.Value!);
    }
}
