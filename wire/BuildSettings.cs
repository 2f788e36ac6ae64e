using System.Reflection;

namespace Wire;

/// <summary>What a build is given from outside: dotnet build -p:CommonKey=...</summary>
public static class BuildSettings
{
    /// <summary>23 small letters and digits that the game and its server know. The one in the project is for development.</summary>
    public static string CommonKey { get; } =
        typeof(BuildSettings).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(static setting => setting.Key == nameof(CommonKey)).Value!;
}
