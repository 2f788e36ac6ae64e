/*
 * Fails, listing the names, as long as a type or member in the assemblies of the three sample
 * types carries AwaitedAttribute.
 */
using System.Reflection;
using Engine;
using Game;

namespace Tests;

/// <summary>Names whatever is marked as not built yet.</summary>
public sealed class AwaitedMembers
{
    private const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Distinct is needed because nested types turn up twice: as types of the assembly and as
    /// members of their outer type.
    /// </summary>
    [Fact]
    public void Everything_is_built() => Assert.Empty(
        new[] { typeof(Start), typeof(Frame), typeof(Wire.Room) }.SelectMany(static one => one.Assembly.GetTypes())
            .SelectMany(static type => type.GetMembers(Own).Append(type)).Distinct()
            .Where(static member => member.IsDefined(typeof(AwaitedAttribute))).Select(static member => $"{member.DeclaringType?.Name}.{member.Name}"));
}
