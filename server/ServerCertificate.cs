using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Serve;

/// <summary>
/// The server's self-signed certificate. The players' secrets and all shared addresses depend on it, so a lost certificate can't be replaced.
/// Therefore it is stored in two copies.
/// </summary>
internal static class ServerCertificate
{
    private const int ValidityYears = 20;

    /// <summary>Loads the certificate, or creates it at the first start.</summary>
    /// <param name="databaseFile">
    /// The file with the players. If it exists, no new certificate is created, because it wouldn't match their secrets.
    /// </param>
    /// <exception cref="IOException">Both copies are missing or damaged.</exception>
    internal static byte[] LoadOrCreate(string certificateFile, string databaseFile)
    {
        string[] certificateFiles = [certificateFile, certificateFile + ".spare"];
        byte[]?[] storedCertificates = Array.ConvertAll(certificateFiles, ReadIfIntact);
        byte[]? intactCertificate = Array.Find(storedCertificates, static storedCertificate => storedCertificate is not null);
        bool isFirstStart = !Array.Exists([.. certificateFiles, databaseFile], File.Exists);
        if (intactCertificate is null && !isFirstStart)
            throw new IOException($"the certificate {certificateFile} and its copy {certificateFiles[1]} are missing or damaged. "
                + "Without it the server can't recognize its players. "
                + $"Restore it from a backup. To start over without these players, move both files and {databaseFile} away");

        byte[] certificate = intactCertificate ?? CreateCertificate();
        // Repairs missing or different copies. The copies differ if the owner has replaced only the first one with a certificate from another server.
        for (int i = 0; i < certificateFiles.Length; i++)
            if (!certificate.AsSpan().SequenceEqual(storedCertificates[i])) WriteAtomically(certificateFiles[i], certificate);
        return certificate;
    }

    // Returns null if the file is missing or damaged. The format contains a checksum.
    private static byte[]? ReadIfIntact(string filePath)
    {
        if (!File.Exists(filePath)) return null;
        byte[] content = File.ReadAllBytes(filePath);
        try
        {
            X509CertificateLoader.LoadPkcs12(content, null).Dispose();
            return content;
        }
        catch (CryptographicException) { return null; }
    }

    // Writes to a temporary file and renames it, so that a power failure never leaves half a file. Only the owner may ever read it.
    private static void WriteAtomically(string filePath, byte[] content)
    {
        var fileOptions = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) fileOptions.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var temporaryFile = new FileStream(filePath + ".new", fileOptions))
        {
            temporaryFile.Write(content);
            temporaryFile.Flush(flushToDisk: true);
        }
        File.Move(filePath + ".new", filePath, overwrite: true);
    }

    private static byte[] CreateCertificate()
    {
        using var privateKey = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=Pelloran", privateKey, HashAlgorithmName.SHA256);
        var alternativeNames = new SubjectAlternativeNameBuilder();
        alternativeNames.AddDnsName("localhost");
        alternativeNames.AddIpAddress(IPAddress.Loopback);
        request.CertificateExtensions.Add(alternativeNames.Build());
        // Without this usage, browsers on macOS refuse the certificate completely, instead of showing a warning.
        request.CertificateExtensions.Add(new X509EnhancedKeyUsageExtension([new("1.3.6.1.5.5.7.3.1")], critical: false));
        using X509Certificate2 certificate = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddYears(ValidityYears));
        return certificate.Export(X509ContentType.Pkcs12);
    }
}
