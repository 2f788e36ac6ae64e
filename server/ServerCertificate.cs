using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Serve;

/// <summary>
/// The server's self-signed certificate, which is created at the first start. The address that players share contains its fingerprint,
/// and the game accepts no other certificate. The players' secrets depend on it too, so a lost certificate can't be replaced.
/// For this reason there are two copies of the file, and each of them can replace the other.
/// </summary>
internal static class Certificate
{
    private const int ValidityYears = 20;

    /// <summary>Loads the certificate, or creates it at the first start.</summary>
    /// <param name="database">
    /// The file with the players. If it exists, no new certificate is created, because it wouldn't match their secrets.
    /// </param>
    /// <exception cref="IOException">Both copies are missing or damaged.</exception>
    internal static byte[] LoadOrCreate(string file, string database)
    {
        string[] copies = [file, file + ".spare"];
        byte[]?[] contents = Array.ConvertAll(copies, Read);
        byte[]? kept = Array.Find(contents, static content => content is not null);
        bool isFirstStart = !Array.Exists([.. copies, database], File.Exists);
        if (kept is null && !isFirstStart)
            throw new IOException($"the certificate {file} and its copy {copies[1]} are missing or damaged. Without it the server can't recognize its players. "
                + $"Restore it from a backup. To start over without these players, move both files and {database} away");

        byte[] certificate = kept ?? Create();
        // Both copies must be the same. An owner who moves a certificate from another server may have replaced only the first one.
        for (int i = 0; i < copies.Length; i++)
            if (!certificate.AsSpan().SequenceEqual(contents[i])) Write(copies[i], certificate);
        return certificate;
    }

    // Returns null if the file is missing or damaged. The format contains a checksum.
    private static byte[]? Read(string file)
    {
        if (!File.Exists(file)) return null;
        byte[] content = File.ReadAllBytes(file);
        try
        {
            X509CertificateLoader.LoadPkcs12(content, null).Dispose();
            return content;
        }
        catch (CryptographicException) { return null; }
    }

    // Writes to a temporary file and renames it, so that a power failure never leaves half a file. Only the owner may ever read it.
    private static void Write(string file, byte[] content)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var temporary = new FileStream(file + ".new", options))
        {
            temporary.Write(content);
            temporary.Flush(flushToDisk: true);
        }
        File.Move(file + ".new", file, overwrite: true);
    }

    private static byte[] Create()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=Pelloran", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName("localhost");
        names.AddIpAddress(IPAddress.Loopback);
        request.CertificateExtensions.Add(names.Build());
        // Browsers on macOS refuse a certificate without this usage completely, instead of showing a warning.
        request.CertificateExtensions.Add(new X509EnhancedKeyUsageExtension([new("1.3.6.1.5.5.7.3.1")], critical: false));
        using X509Certificate2 certificate = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddYears(ValidityYears));
        return certificate.Export(X509ContentType.Pkcs12);
    }
}
