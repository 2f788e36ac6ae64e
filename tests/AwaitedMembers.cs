using System.Reflection;
using Engine;
using Game;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace Tests;

/// <summary>Tells once in every test run how much of the game still waits for a neighbour that is not built yet.</summary>
public sealed class AwaitedMembers
{
    private const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public AwaitedMembers(IMessageSink output)
    {
        int left = typeof(Start).Assembly.GetTypes().SelectMany(static type => type.GetMembers(Own).Append(type))
            .Distinct().Count(static member => member.IsDefined(typeof(AwaitedAttribute)));
        output.OnMessage(new DiagnosticMessage($"{left} members of the game are still [Awaited]"));
    }
}
