/*
 * Checks the members that reach private fields through UnsafeAccessor. Their targets are named by
 * strings, so a wrong name would otherwise show up when the member is first called.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Game;

namespace Tests.Foundation;

public sealed class GivenNamesTests : TestGame
{
    // The compiler doesn't check these names. A renamed property would make the given members that refer to it throw.
    [Fact]
    public void Given_members_find_the_private_fields_to_which_they_refer()
    {
        const BindingFlags all = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        List<string> missingFields = [];
        foreach (MethodInfo accessor in typeof(Hero).Assembly.GetTypes().SelectMany(static type => type.GetMethods(all | BindingFlags.DeclaredOnly)))
        {
            // Accessors of methods and constructors are passed over.
            if (accessor.GetCustomAttribute<UnsafeAccessorAttribute>() is not { Kind: UnsafeAccessorKind.Field } attribute) continue;
            // The first parameter of a field accessor has the type that owns the field. Without a
            // name in the attribute, the method's own name counts.
            Type owner = accessor.GetParameters()[0].ParameterType;
            if (owner.GetField(attribute.Name ?? accessor.Name, all) is null) missingFields.Add($"{owner.Name}.{attribute.Name}");
        }
        Assert.Empty(missingFields);
    }

    [Fact]
    public void Given_members_of_the_hero_can_be_read_before_the_town_is_loaded()
    {
        // No town exists here, so both members must give a plain default instead of throwing.
        var hero = new Hero();
        Assert.False(Hero.bGameOver);
        Assert.Null(hero.PlayerObj);
    }
}
