namespace Game;

// The state to which the given members of Hero forward.
internal sealed partial class PlayerIdentity
{
    internal ref string playerID => ref playerId;
    internal ref string? strDeviceID
    {
        get
        {
            if (GameView.HasGameStarted) deviceId ??= CalculateDeviceId();
            return ref deviceId;
        }
    }

    internal static string getDeviceID() => CalculateDeviceId();
}
