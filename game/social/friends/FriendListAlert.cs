using Engine;

namespace Game;

/// <summary>The list of friends.</summary>
public sealed partial class FriendListAlert : Component
{
    private static Outbox? outbox;

    /// <summary>What the server has to hear yet.</summary>
    internal static Outbox Outbox => outbox ??= Outbox.Read(QEL_Preference.getInstance()._Get(ServerKeys.Of(QEL_Constants.playerPref_WaitingForServer), ""));

    // Ids with a "," behind each: to whom the player sends coins, whom he asks, whose gifts he has got, whom he removes.
    public static string Str_SendIDs { get => Outbox.Sends; set => Outbox.Sends = value; }
    public static string Str_AskIDs { get => Outbox.Asks; set => Outbox.Asks = value; }
    public static string Str_ClaimIDs { get => Outbox.Claims; set => Outbox.Claims = value; }
    public static string Str_RemoveIds { get => Outbox.Removals; set => Outbox.Removals = value; }

    /// <summary>Puts it into the player's files, with all that has changed with it.</summary>
    internal static void keepOutbox()
    {
        QEL_Preference.getInstance()._Set(ServerKeys.Of(QEL_Constants.playerPref_WaitingForServer), Outbox.Write());
        QEL_Preference.getInstance()._SaveAll();
    }
}
