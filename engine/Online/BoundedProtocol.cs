using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.SignalR;
using Microsoft.AspNetCore.SignalR.Protocol;

namespace Engine;

/// <summary>The protocol of the race rooms, with a limit for the length of a message. Otherwise a server could fill the memory with an endless one.</summary>
internal sealed class BoundedProtocol : IHubProtocol
{
    private const int Longest = 4 << 20;

    private readonly MessagePackHubProtocol plain = new();

    public string Name => plain.Name;
    public int Version => plain.Version;
    public TransferFormat TransferFormat => plain.TransferFormat;

    public bool TryParseMessage(ref ReadOnlySequence<byte> input, IInvocationBinder binder, [NotNullWhen(true)] out HubMessage? message)
    {
        if (plain.TryParseMessage(ref input, binder, out message)) return true;
        return input.Length > Longest ? throw new InvalidDataException("the server's message has no end") : false;
    }

    public void WriteMessage(HubMessage message, IBufferWriter<byte> output) => plain.WriteMessage(message, output);
    public ReadOnlyMemory<byte> GetMessageBytes(HubMessage message) => plain.GetMessageBytes(message);
    public bool IsVersionSupported(int version) => plain.IsVersionSupported(version);
}
