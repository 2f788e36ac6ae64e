using System.Runtime.InteropServices;

namespace Wire;

/// <summary>The library with which .NET encrypts connections and creates keys on Linux.</summary>
public static partial class OpenSsl
{
    /// <summary>
    /// Lets .NET 10 load OpenSSL 4 if there is no OpenSSL 3, for example on Fedora 45. Otherwise the process would end without an exception. Must be called
    /// before other threads start, because it sets an environment variable.
    /// </summary>
    public static void AllowVersion4()
    {
        if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libssl.so.3", out _))
            _ = SetEnvironmentVariable("DOTNET_OPENSSL_VERSION_OVERRIDE", "4", overwrite: 0);
    }

    // Environment.SetEnvironmentVariable can't be used, because native libraries don't see its changes.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironmentVariable(string name, string value, int overwrite);
}
