/*
 * Opens the player's identity, nickname, records and settings to other code by reference, so that
 * a caller can read or overwrite the owner's own variable. Writes made this way run no other code
 * of the owner. The device ID is the exception on reading, because its getter may first calculate
 * the value.
 */
namespace Game;

// The state and the methods to which given members of other classes forward. Tests and tools use some of them too.
internal sealed partial class PlayerIdentity
{
    internal ref string playerID => ref playerId;
    internal ref string? strDeviceID
    {
        get
        {
            // The first read after the game has started calculates the ID and keeps it. An earlier
            // read returns the variable as it is, possibly null, and an ID assigned beforehand is
            // kept, because ??= only fills in null.
            if (GameView.HasGameStarted) deviceId ??= CalculateDeviceId();
            return ref deviceId;
        }
    }

    internal static string getDeviceID() => CalculateDeviceId();
}

public partial class NickName
{
    internal static ref string kGetNickName => ref nameKey;
    internal static ref string kNickNameAvailable => ref hasChosenNameKey;
    internal ref string strNickName => ref chosenName;
    internal ref string newPlayerName => ref defaultName;
    internal ref bool WasAsked => ref wasAsked;
}

internal sealed partial class PlayerRecords
{
    internal ref int ChaseHighScoreState => ref chaseHighScore;
    internal ref int TotalChaseScoreState => ref totalChaseScore;
    internal ref int TotalMissionScoreState => ref totalMissionScore;
    internal ref int KickHitCountState => ref kickHitCount;
    internal ref int ThrowHitCountState => ref throwHitCount;
    internal ref int ChaseCountState => ref chaseCount;
}

internal sealed partial class PlayerSettings
{
    internal ref bool IsSoundOnState => ref isSoundOn;
    internal ref bool IsMusicOnState => ref isMusicOn;
    internal ref bool AreRemindersOnState => ref areRemindersOn;
}
