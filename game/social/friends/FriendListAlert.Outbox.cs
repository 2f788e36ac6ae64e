using Engine;

namespace Game;

// What the player has done to his friends, until the server has heard of it.
public sealed partial class FriendListAlert
{
    private static Outbox? outbox;

    internal static Outbox Outbox => outbox ??= Outbox.Read(QEL_Preference.getInstance()._Get(ServerKeys.Of(QEL_Constants.playerPref_WaitingForServer), ""));

    // Ids with a "," behind each: to whom he sends coins, whom he asks, whose gifts he has got, whom he removes.
    public static string Str_SendIDs { get => Outbox.Sends; set => Outbox.Sends = value; }
    public static string Str_AskIDs { get => Outbox.Asks; set => Outbox.Asks = value; }
    public static string Str_ClaimIDs { get => Outbox.Claims; set => Outbox.Claims = value; }
    public static string Str_RemoveIds { get => Outbox.Removals; set => Outbox.Removals = value; }

    /// <summary>Puts it into his files, with all that has changed with it.</summary>
    internal static void keepOutbox()
    {
        QEL_Preference.getInstance()._Set(ServerKeys.Of(QEL_Constants.playerPref_WaitingForServer), Outbox.Write());
        QEL_Preference.getInstance()._SaveAll();
    }
}
