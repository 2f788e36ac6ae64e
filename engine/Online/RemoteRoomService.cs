using System.Diagnostics;
using System.Net.WebSockets;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.SignalR;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.AspNetCore.SignalR.Protocol;
using Microsoft.Extensions.DependencyInjection;
using Wire;

namespace Engine;

/// <summary>Connects to the race rooms of the current server.</summary>
internal sealed class RemoteRoomService : IRoomService
{
    public Task<IRoomConnection> Connect(IRoomReports reportReceiver, Action onConnectionLost)
    {
        if (Server.Address is null || ServerAddress.Parse(Server.Address) is not { } address) throw new IOException("the game has no server");
        string playerId = Server.PlayerId;
        string playerSecret = Server.PlayerSecret;
        Task serverReadyTask = Server.ReadyTask;
        // Runs on another thread, because the first connection of a process loads many classes, which would delay the frame.
        return Task.Run(async () =>
        {
            var connection = new RemoteConnection(CreateHubConnection(address, playerId, playerSecret), onConnectionLost);
            connection.RegisterReportHandlers(reportReceiver);
            await serverReadyTask.ConfigureAwait(false);
            await connection.ConnectAndSyncClock().ConfigureAwait(false);
            return (IRoomConnection)connection;
        });
    }

    private static HubConnection CreateHubConnection(ServerAddress address, string playerId, string playerSecret)
    {
        var uri = new UriBuilder(address.Url + ServerPaths.RaceRooms) { UserName = "" };
        IHubConnectionBuilder builder = new HubConnectionBuilder().WithUrl(uri.Uri, options =>
        {
            options.SkipNegotiation = true;
            options.Transports = HttpTransportType.WebSockets;
            options.WebSocketFactory = async (context, cancellationToken) =>
            {
                var socket = new ClientWebSocket();
                socket.Options.SetRequestHeader(ServerPaths.PlayerIdHeader, playerId);
                socket.Options.SetRequestHeader(ServerPaths.PlayerSecretHeader, playerSecret);
                await socket.ConnectAsync(context.Uri, HttpClients.Create(address.CertificateFingerprint), cancellationToken).ConfigureAwait(false);
                return socket;
            };
        });
        builder.Services.AddSingleton<IHubProtocol, SizeLimitedHubProtocol>();
        HubConnection connection = builder.Build();
        connection.ServerTimeout = ConnectionTimeout.MaxSilence;
        connection.KeepAliveInterval = ConnectionTimeout.KeepAliveInterval;
        connection.HandshakeTimeout = ConnectionTimeout.MaxSilence;
        return connection;
    }

    private sealed class RemoteConnection(HubConnection hub, Action onConnectionLost) : IRoomConnection
    {
        private const int ExtraClockSyncCount = 5; // a few more measurements after the first one make the shared clock more precise

        private readonly Lock clockLock = new();
        private double serverClockOffsetSeconds, shortestRoundTripSeconds = double.MaxValue;
        private volatile bool isEnding;

        public double SharedClockTime { get { lock (clockLock) return IsServerClockKnown ? LocalClockSeconds + serverClockOffsetSeconds : 0; } }

        public int PingMilliseconds { get { lock (clockLock) return IsServerClockKnown ? (int)(shortestRoundTripSeconds * 1000) : 0; } }

        private bool IsServerClockKnown => shortestRoundTripSeconds < double.MaxValue;

        private static double LocalClockSeconds => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

        internal void RegisterReportHandlers(IRoomReports reportReceiver)
        {
            hub.On<RoomState>(nameof(IRoomReports.Joined), reportReceiver.Joined);
            hub.On<Member, double>(nameof(IRoomReports.Entered), reportReceiver.Entered);
            hub.On<int, Dictionary<string, Value>, int, double>(nameof(IRoomReports.Left), reportReceiver.Left);
            hub.On<Dictionary<string, Value>>(nameof(IRoomReports.RoomChanged), reportReceiver.RoomChanged);
            hub.On<int, Dictionary<string, Value>>(nameof(IRoomReports.PlayerChanged), reportReceiver.PlayerChanged);
            hub.On<int>(nameof(IRoomReports.MasterChanged), reportReceiver.MasterChanged);
            hub.On<bool, bool>(nameof(IRoomReports.DoorChanged), reportReceiver.DoorChanged);
            hub.On(nameof(IRoomReports.ThrownOut), reportReceiver.ThrownOut);
            hub.Closed += exception =>
            {
                if (isEnding) return Task.CompletedTask;
                Log.Warning($"The connection to the race room was lost: {exception?.Message ?? "the server has closed it"}");
                onConnectionLost();
                return Task.CompletedTask;
            };
        }

        internal async Task ConnectAndSyncClock()
        {
            try
            {
                await hub.StartAsync().ConfigureAwait(false);
                await SyncClock().ConfigureAwait(false);
            }
            catch (Exception exception) when (exception is not IOException)
            {
                isEnding = true;
                await hub.DisposeAsync().ConfigureAwait(false);
                throw new IOException(exception.GetBaseException().Message, exception);
            }
            _ = RepeatClockSync();
        }

        public void EndConnection()
        {
            isEnding = true;
            _ = CloseAfterRequests();
        }

        public Task<Handshake> GetHandshake() => CallServer<Handshake>(RoomRequestNames.GetHandshake);
        public Task<double> GetSharedClockTime() => CallServer<double>(RoomRequestNames.GetSharedClockTime);
        public Task<bool> TryJoinRoom(string gameVersion, int maxPlayerCount, string propertyFilter, Dictionary<string, Value> playerProperties) =>
            CallServer<bool>(RoomRequestNames.TryJoinRoom, gameVersion, maxPlayerCount, propertyFilter, playerProperties);
        public Task<bool> TryCreateOrJoinRoom(string gameVersion, int maxPlayerCount, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties) =>
            CallServer<bool>(RoomRequestNames.TryCreateOrJoinRoom, gameVersion, maxPlayerCount, roomProperties, playerProperties);
        public Task LeaveRoom() => hub.SendAsync(RoomRequestNames.LeaveRoom);
        public Task SetRoomProperties(Dictionary<string, Value> changedProperties) => hub.SendAsync(RoomRequestNames.SetRoomProperties, changedProperties);
        public Task SetPlayerProperties(int playerNumber, Dictionary<string, Value> changedProperties) =>
            hub.SendAsync(RoomRequestNames.SetPlayerProperties, playerNumber, changedProperties);
        public Task SetRoomAccess(bool? isRoomOpen, bool? isRoomVisible) => hub.SendAsync(RoomRequestNames.SetRoomAccess, isRoomOpen, isRoomVisible);
        public Task MakeMaster(int playerNumber) => hub.SendAsync(RoomRequestNames.MakeMaster, playerNumber);
        public Task ThrowOutPlayer(int playerNumber) => hub.SendAsync(RoomRequestNames.ThrowOutPlayer, playerNumber);

        private async Task<T> CallServer<T>(string methodName, params object?[] arguments)
        {
            try { return await hub.InvokeCoreAsync<T>(methodName, arguments).ConfigureAwait(false); }
            // An error on the server, or the exception that has ended the connection before the answer, for example a TimeoutException.
            catch (Exception exception) when (!IRoomConnection.IsConnectionError(exception)) { throw new IOException(exception.Message, exception); }
        }

        // Measures the difference between the server's clock and the local one. Keeps the measurement with the shortest round trip, because it is the
        // most precise one.
        private async Task SyncClock()
        {
            double requestTime = LocalClockSeconds;
            double serverTime = await GetSharedClockTime().ConfigureAwait(false);
            double roundTripSeconds = LocalClockSeconds - requestTime;
            lock (clockLock)
            {
                if (roundTripSeconds >= shortestRoundTripSeconds) return;
                serverClockOffsetSeconds = serverTime + roundTripSeconds / 2 - LocalClockSeconds;
                shortestRoundTripSeconds = roundTripSeconds;
            }
        }

        private async Task RepeatClockSync()
        {
            try
            {
                for (int i = 0; i < ExtraClockSyncCount; i++) await SyncClock().ConfigureAwait(false);
            }
            catch (Exception exception) when (IRoomConnection.IsConnectionError(exception))
            {
                // Nothing to do: the Closed event reports the end of the connection.
            }
        }

        // Sends a last request and waits for the answer. The server processes requests in order, so all earlier ones have then taken effect.
        private async Task CloseAfterRequests()
        {
            try { await GetSharedClockTime().WaitAsync(TimeSpan.FromSeconds(1)).ConfigureAwait(false); }
            catch (Exception) when (isEnding) { /* the connection is already broken */ }
            await hub.DisposeAsync().ConfigureAwait(false);
        }
    }
}
