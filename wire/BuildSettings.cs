using System.Reflection;

namespace Wire;

/// <summary>Settings that are compiled into the program. They can be set with <c>dotnet build -p:CommonKey=...</c></summary>
public static class BuildSettings
{
    /// <summary>
    /// The key with which the game signs its requests, and with which the server checks the signatures: 23 lowercase letters and digits.
    /// The default value is for development only.
    /// </summary>
    public static string RequestSigningKey { get; } = GetSetting("CommonKey");

    /// <summary>The e-mail address to which players can write.</summary>
    public static string SupportEmailAddress { get; } = GetSetting("SupportAddress");

    private static string GetSetting(string name) =>
        typeof(BuildSettings).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(setting => setting.Key == name).Value!;
}
