using Microsoft.AspNetCore.Builder;

namespace Serve;

/// <summary>What is different where several processes are one server.</summary>
internal interface ICluster
{
    Store Store { get; }

    /// <summary>The same for all, so that players know each of them by the address they have.</summary>
    /// <param name="own">This process's, which all take if they have none yet.</param>
    Task<byte[]> Certificate(Func<byte[]> own);

    /// <summary>Adds the rooms.</summary>
    void Join(WebApplicationBuilder builder);
}
