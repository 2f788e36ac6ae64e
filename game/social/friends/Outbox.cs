using Engine;
using Wire;

namespace Game;

/// <summary>
/// Stores actions of the player that the server hasn't confirmed yet, such as sending coins to friends. Each action is saved in the player's files
/// at once. The game sends one post at a time, and repeats it unchanged and with the same number until the server has answered. So the server
/// carries out each action only once, even if a reply is lost.
/// </summary>
internal sealed class Outbox
{
    private static Outbox? current;

    // The public fields of this class are stored as JSON under their names, so they can't be renamed.
    // These four contain ids of friends, each followed by a comma: friends to whom the player has sent coins, whom the player has asked for coins,
    // whose gifts have been received, and who have been removed.
    public string Sends = "", Asks = "", Claims = "", Removals = "";

    /// <summary>The four lists of the current post, which the server hasn't answered yet. Null if there is none.</summary>
    public string[]? Posted;

    /// <summary>The number of the current or last post. The server uses it to recognise a repeated post.</summary>
    public long Number;

    /// <summary>The outbox for the current server.</summary>
    public static Outbox Current => current ??= Deserialize(QEL_Preference.getInstance()._Get(PreferenceKey, ""));

    private static string PreferenceKey => ServerKeys.GetKeyForCurrentServer(QEL_Constants.playerPref_WaitingForServer);

    /// <summary>Writes the outbox to the player's files, together with all other changed preferences.</summary>
    public static void Save()
    {
        QEL_Preference.getInstance()._Set(PreferenceKey, Current.Serialize());
        QEL_Preference.getInstance()._SaveAll();
    }

    public PendingFriendActions? CurrentPost => Posted is [var sends, var asks, var claims, var removals] ? new(sends, asks, claims, removals) : null;

    /// <summary>Whether there are actions that the current post doesn't contain.</summary>
    public bool HasNewActions => CurrentPost is { } post
        && (Sends != WithLastComma(post.CoinGifts) || Asks != WithLastComma(post.CoinRequests)
            || Claims != WithLastComma(post.ClaimedGifts) || Removals != WithLastComma(post.RemovedFriends));

    public static Outbox Deserialize(string json) => json.Length > 0 ? Json.Deserialize<Outbox>(json) ?? new() : new();

    public string Serialize() => Json.Serialize(this);

    /// <summary>
    /// Returns the post to send: the current one again if the server hasn't answered it, otherwise a new one. Null if there are no actions.
    /// </summary>
    /// <param name="currentMilliseconds">
    /// The current time in milliseconds. The number of a new post is never lower, so that no number is used twice, even if the player restores
    /// older files.
    /// </param>
    public PendingFriendActions? GetNextPost(long currentMilliseconds)
    {
        if (CurrentPost is { } unanswered) return unanswered;
        var post = new PendingFriendActions(WithoutLastComma(Sends), WithoutLastComma(Asks), WithoutLastComma(Claims), WithoutLastComma(Removals));
        if (post.IsEmpty) return null;
        Posted = [post.CoinGifts, post.CoinRequests, post.ClaimedGifts, post.RemovedFriends];
        Number = Math.Max(Number + 1, currentMilliseconds);
        return post;
    }

    /// <summary>Removes the actions that the server has carried out. Newer actions stay in the outbox.</summary>
    public void RemoveAnsweredPost(PendingFriendActionsReply reply)
    {
        if (CurrentPost is not { } post) return;
        if (reply.CoinRequestsResult is PendingFriendActionsReply.ProcessedCode or PendingFriendActionsReply.AlternativeProcessedCode) Asks = RemoveIds(Asks, post.CoinRequests);
        if (reply.CoinGiftsResult is PendingFriendActionsReply.ProcessedCode or PendingFriendActionsReply.AlternativeProcessedCode) Sends = RemoveIds(Sends, post.CoinGifts);
        if (reply.ClaimedGiftsResult == PendingFriendActionsReply.ProcessedCode) Claims = RemoveIds(Claims, post.ClaimedGifts);
        Removals = RemoveIds(Removals, post.RemovedFriends);
        Posted = null;
    }

    /// <summary>
    /// Returns the first list without the ids of the second. An id that occurs several times in the first list is removed only once.
    /// </summary>
    public static string RemoveIds(string idList, string removedIds)
    {
        List<string> remainingIds = [.. ParseIds(idList)];
        foreach (string id in ParseIds(removedIds)) remainingIds.Remove(id);
        return string.Concat(remainingIds.Select(static id => id + ","));
    }

    public static string[] ParseIds(string idList) => idList.Split(',', StringSplitOptions.RemoveEmptyEntries);

    private static string WithoutLastComma(string idList) => idList.TrimEnd(',');

    private static string WithLastComma(string idList) => idList.Length > 0 ? idList + "," : "";
}
