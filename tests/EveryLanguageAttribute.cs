using System.Reflection;
using Xunit.Sdk;

namespace Tests;

/// <summary>Runs a test once in each language of the game.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class EveryLanguageAttribute : DataAttribute
{
    private static readonly string[] languages = ["English", "Spanish", "Portuguese", "French", "German", "Japanese"];

    public override IEnumerable<object[]> GetData(MethodInfo testMethod) => languages.Select(static language => new object[] { language });
}
