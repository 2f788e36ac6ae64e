using Engine;
using Wire;

namespace Game;

/// <summary>
/// What the player has done to his friends and the server hasn't taken yet. It is in his files as soon as he has done it.
/// One post is under way at a time. Until it is answered it comes again as it was, with its number: so whatever happens
/// to the answer, each thing is done once.
/// </summary>
internal sealed class Outbox
{
    private static Outbox? current;

    // Each id with a "," behind it.
    public string Sends = "", Asks = "", Claims = "", Removals = "";

    /// <summary>The post under way, or that was never answered.</summary>
    public string[]? Posted;

    public long Number;

    /// <summary>What this server has to hear.</summary>
    public static Outbox Current => current ??= Read(QEL_Preference.getInstance()._Get(ServerKeys.Of(QEL_Constants.playerPref_WaitingForServer), ""));

    /// <summary>Puts it into the player's files, with all that has changed with it.</summary>
    public static void Keep()
    {
        QEL_Preference.getInstance()._Set(ServerKeys.Of(QEL_Constants.playerPref_WaitingForServer), Current.Write());
        QEL_Preference.getInstance()._SaveAll();
    }

    public PendingLists? Post => Posted is [var sends, var asks, var claims, var removals] ? new(sends, asks, claims, removals) : null;

    /// <summary>Something has come since the post that is under way.</summary>
    public bool HasMore => Post is { } post
        && (Sends, Asks, Claims, Removals) != (Closed(post.Sends), Closed(post.Asks), Closed(post.Claims), Closed(post.Removals));

    public static Outbox Read(string stored) => stored.Length > 0 ? Json.Read<Outbox>(stored) ?? new() : new();

    public string Write() => Json.Write(this);

    /// <summary>The next post, or the last one again. Null when there is nothing to tell.</summary>
    /// <param name="moment">Numbers grow with the time, so that also files from yesterday never use one twice.</param>
    public PendingLists? Next(long moment)
    {
        if (Post is { } unanswered) return unanswered;
        var next = new PendingLists(Open(Sends), Open(Asks), Open(Claims), Open(Removals));
        if (next.Empty) return null;
        (Posted, Number) = ([next.Sends, next.Asks, next.Claims, next.Removals], Math.Max(Number + 1, moment));
        return next;
    }

    /// <summary>The post has been answered: what it told is done, what came since still waits.</summary>
    public void Answered(PendingReply reply)
    {
        if (Post is not { } post) return;
        if (reply.Asks is PendingReply.Done or PendingReply.DoneToo) Asks = Without(Asks, post.Asks);
        if (reply.Sends is PendingReply.Done or PendingReply.DoneToo) Sends = Without(Sends, post.Sends);
        if (reply.Claims == PendingReply.Done) Claims = Without(Claims, post.Claims);
        Removals = Without(Removals, post.Removals);
        Posted = null;
    }

    /// <summary>A list without some ids, the first of each.</summary>
    public static string Without(string list, string ids)
    {
        List<string> left = [.. Ids(list)];
        foreach (string id in Ids(ids)) left.Remove(id);
        return string.Concat(left.Select(static id => id + ","));
    }

    public static string[] Ids(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries);

    private static string Open(string list) => list.TrimEnd(',');

    private static string Closed(string list) => list.Length > 0 ? list + "," : "";
}
