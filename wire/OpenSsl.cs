using System.Runtime.InteropServices;

namespace Wire;

/// <summary>The library with which .NET encrypts connections and creates keys on Linux.</summary>
public static class OpenSsl
{
    /// <summary>
    /// Lets .NET 10 load OpenSSL 4 if there is no OpenSSL 3, for example on Fedora 45. Otherwise the process would end without an exception. Must be called
    /// before other threads start, because it sets an environment variable.
    /// </summary>
    public static void AllowVersion4()
    {
        if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libssl.so.3", out _)) NativeEnvironment.SetDefault("DOTNET_OPENSSL_VERSION_OVERRIDE", "4");
    }
}
