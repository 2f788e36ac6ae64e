using Engine;
using Wire;

namespace Game;

/// <summary>
/// Stores what the player has done and the server hasn't confirmed yet, such as sending coins to friends. Each action
/// is in the player's files at once. One post at a time is on its way. It is repeated unchanged and with the same
/// number until the server has answered, so that each action is carried out once, even if a reply is lost.
/// </summary>
internal sealed class Outbox
{
    private static Outbox? current;

    // The ids of friends, each followed by a comma. The fields of this class are stored as JSON under their names.
    public string Sends = "", Asks = "", Claims = "", Removals = "";

    /// <summary>The lists of the post that is on its way or was never answered, or null.</summary>
    public string[]? Posted;

    public long Number;

    /// <summary>The outbox for the current server.</summary>
    public static Outbox Current => current ??= Read(QEL_Preference.getInstance()._Get(ServerKeys.ForCurrentServer(QEL_Constants.playerPref_WaitingForServer), ""));

    /// <summary>Writes the outbox to the player's files, together with all other changed preferences.</summary>
    public static void Save()
    {
        QEL_Preference.getInstance()._Set(ServerKeys.ForCurrentServer(QEL_Constants.playerPref_WaitingForServer), Current.Write());
        QEL_Preference.getInstance()._SaveAll();
    }

    public PendingLists? CurrentPost => Posted is [var sends, var asks, var claims, var removals] ? new(sends, asks, claims, removals) : null;

    /// <summary>Whether the player has done something since the current post was created.</summary>
    public bool HasNewActions => CurrentPost is { } post
        && (Sends, Asks, Claims, Removals) != (WithLastComma(post.CoinGifts), WithLastComma(post.CoinRequests), WithLastComma(post.Claims), WithLastComma(post.Removals));

    public static Outbox Read(string stored) => stored.Length > 0 ? Json.Read<Outbox>(stored) ?? new() : new();

    public string Write() => Json.Write(this);

    /// <summary>Returns the next post, or the last one again if it wasn't answered. Null if there is nothing to send.</summary>
    /// <param name="moment">
    /// The current time in milliseconds. The number of a new post is at least this, so that it is
    /// never used twice, even if the player restores older files.
    /// </param>
    public PendingLists? GetNextPost(long moment)
    {
        if (CurrentPost is { } unanswered) return unanswered;
        var next = new PendingLists(WithoutLastComma(Sends), WithoutLastComma(Asks), WithoutLastComma(Claims), WithoutLastComma(Removals));
        if (next.IsEmpty) return null;
        (Posted, Number) = ([next.CoinGifts, next.CoinRequests, next.Claims, next.Removals], Math.Max(Number + 1, moment));
        return next;
    }

    /// <summary>Removes the actions of the answered post. What the player has done since stays.</summary>
    public void RemoveAnsweredPost(PendingReply reply)
    {
        if (CurrentPost is not { } post) return;
        if (reply.CoinRequests is PendingReply.Done or PendingReply.AlsoDone) Asks = RemoveIds(Asks, post.CoinRequests);
        if (reply.CoinGifts is PendingReply.Done or PendingReply.AlsoDone) Sends = RemoveIds(Sends, post.CoinGifts);
        if (reply.Claims == PendingReply.Done) Claims = RemoveIds(Claims, post.Claims);
        Removals = RemoveIds(Removals, post.Removals);
        Posted = null;
    }

    /// <summary>Returns a list without some ids. An id that occurs several times is removed only once.</summary>
    public static string RemoveIds(string list, string ids)
    {
        List<string> left = [.. ParseIds(list)];
        foreach (string id in ParseIds(ids)) left.Remove(id);
        return string.Concat(left.Select(static id => id + ","));
    }

    public static string[] ParseIds(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries);

    private static string WithoutLastComma(string list) => list.TrimEnd(',');

    private static string WithLastComma(string list) => list.Length > 0 ? list + "," : "";
}
