using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Serve;

/// <summary>
/// The server's own certificate, made at its first start. No authority vouches for it: its fingerprint stands in the address
/// that players pass on, and the game accepts no other.
/// </summary>
internal static class Certificate
{
    private const int Years = 20;

    internal static X509Certificate2 Load(string file)
    {
        if (!File.Exists(file)) Make(file);
        return X509CertificateLoader.LoadPkcs12FromFile(file, null);
    }

    private static void Make(string file)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=Pelloran", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName("localhost");
        names.AddIpAddress(IPAddress.Loopback);
        request.CertificateExtensions.Add(names.Build());
        // Without this a browser on a Mac doesn't even let its user go on.
        request.CertificateExtensions.Add(new X509EnhancedKeyUsageExtension([new("1.3.6.1.5.5.7.3.1")], critical: false));
        using X509Certificate2 certificate = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddYears(Years));

        using FileStream kept = OwnersFile.Create(file);
        kept.Write(certificate.Export(X509ContentType.Pkcs12));
    }
}

/// <summary>A file that nobody but its owner can read, from its first moment on.</summary>
internal static class OwnersFile
{
    internal static FileStream Create(string file)
    {
        var form = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) form.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new(file, form);
    }
}
