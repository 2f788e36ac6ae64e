using System.Reflection;

namespace Wire;

/// <summary>What a build is given from outside: dotnet build -p:CommonKey=...</summary>
public static class BuildSettings
{
    /// <summary>23 small letters and digits that the game and its server know. The one in the project is for development.</summary>
    public static string CommonKey { get; } = Given(nameof(CommonKey));

    /// <summary>Where letters of the players go.</summary>
    public static string SupportAddress { get; } = Given(nameof(SupportAddress));

    private static string Given(string name) =>
        typeof(BuildSettings).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(setting => setting.Key == name).Value!;
}
