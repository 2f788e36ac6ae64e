using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Serve;

/// <summary>
/// The server's own certificate, made at its first start. No authority vouches for it: its fingerprint stands in the address
/// that players pass on, and the game accepts no other. What proves who a player is hangs on it too, so nobody could make it again.
/// There are two copies: one of them steps in when the other is damaged or lost.
/// </summary>
internal static class Certificate
{
    private const int Years = 20;

    /// <param name="database">Whose players know the server by this certificate. Where it is there already, no other one will do.</param>
    /// <exception cref="IOException">Both copies are lost.</exception>
    internal static byte[] Find(string file, string database)
    {
        string[] copies = [file, file + ".spare"];
        byte[]?[] contents = Array.ConvertAll(copies, Read);
        byte[]? kept = Array.Find(contents, static content => content is not null);
        if (kept is null && Array.Find([.. copies, database], File.Exists) is not null)
            throw new IOException($"{file} is lost or damaged, and {copies[1]} too. Without it nobody who has played here is known any more: "
                + $"bring it back from a copy. To begin anew, without these players, move both and {database} away");

        byte[] certificate = kept ?? Make();
        // Whoever moves here with his players brings only the first along. An older spare would know none of them.
        for (int i = 0; i < copies.Length; i++)
            if (!certificate.AsSpan().SequenceEqual(contents[i])) Write(copies[i], certificate);
        return certificate;
    }

    // Null where there is none, or none that is whole: its form has a checksum.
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

    // There whole or not at all, whenever the power goes, and for its owner's eyes from its first moment on.
    private static void Write(string file, byte[] content)
    {
        var form = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) form.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var beside = new FileStream(file + ".new", form))
        {
            beside.Write(content);
            beside.Flush(flushToDisk: true);
        }
        File.Move(file + ".new", file, overwrite: true);
    }

    private static byte[] Make()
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
        return certificate.Export(X509ContentType.Pkcs12);
    }
}
