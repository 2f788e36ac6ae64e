using System.Runtime.InteropServices;

namespace Wire;

/// <summary>Environment variables for native libraries, which don't see the changes of <see cref="Environment.SetEnvironmentVariable(string, string?)"/>.</summary>
public static partial class NativeEnvironment
{
    /// <summary>Sets a variable on Linux or macOS, unless the user has set it. Must be called before other threads start.</summary>
    public static void SetDefault(string name, string value) => _ = SetVariable(name, value, overwrite: 0);

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}
