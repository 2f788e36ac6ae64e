using System.Reflection;
using Engine;
using Xunit.Sdk;

namespace Tests;

/// <summary>Runs a test once in each language of the game.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class EveryLanguageAttribute : DataAttribute
{
    public override IEnumerable<object[]> GetData(MethodInfo testMethod) => Device.Languages.Select(static language => new object[] { language });
}
