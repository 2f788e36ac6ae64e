using Microsoft.AspNetCore.Builder;

namespace Serve;

/// <summary>The parts of the server that are different if it consists of several processes.</summary>
internal interface IClusterConnection
{
    PlayerDatabase Database { get; }

    /// <summary>Returns the certificate that all processes share, so that players can use the same address for each of them.</summary>
    /// <param name="ownCertificateLoader">Loads the certificate of this process. It becomes the shared one if there is none yet.</param>
    Task<byte[]> GetSharedCertificate(Func<byte[]> ownCertificateLoader);

    /// <summary>Adds the services for race rooms that are distributed over the processes.</summary>
    void AddRoomServices(WebApplicationBuilder builder);
}
