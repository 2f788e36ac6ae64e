using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.SignalR;
using Microsoft.AspNetCore.SignalR.Protocol;

namespace Engine;

/// <summary>The MessagePack protocol of the race rooms, with a maximum message length, so that a malicious server can't fill the memory.</summary>
internal sealed class SizeLimitedHubProtocol : IHubProtocol
{
    private const int MaxMessageBytes = 4 << 20;

    private readonly MessagePackHubProtocol messagePackProtocol = new();

    public string Name => messagePackProtocol.Name;
    public int Version => messagePackProtocol.Version;
    public TransferFormat TransferFormat => messagePackProtocol.TransferFormat;

    public bool TryParseMessage(ref ReadOnlySequence<byte> input, IInvocationBinder binder, [NotNullWhen(true)] out HubMessage? message)
    {
        if (messagePackProtocol.TryParseMessage(ref input, binder, out message)) return true;
        if (input.Length > MaxMessageBytes) throw new InvalidDataException($"The server's message is longer than {MaxMessageBytes} bytes");
        return false;
    }

    public void WriteMessage(HubMessage message, IBufferWriter<byte> output) => messagePackProtocol.WriteMessage(message, output);
    public ReadOnlyMemory<byte> GetMessageBytes(HubMessage message) => messagePackProtocol.GetMessageBytes(message);
    public bool IsVersionSupported(int version) => messagePackProtocol.IsVersionSupported(version);
}
