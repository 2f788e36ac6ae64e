using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Builder;

namespace Serve;

/// <summary>What is different where several processes are one server.</summary>
internal interface ICluster
{
    Store Store { get; }

    /// <summary>The same for all, so that players know each of them by the address they have.</summary>
    X509Certificate2 Certificate(string file);

    /// <summary>Adds the rooms.</summary>
    void Join(WebApplicationBuilder builder);
}
