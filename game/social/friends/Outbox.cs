using System.Text.Json.Serialization;
using Engine;
using Wire;

namespace Game;

/// <summary>
/// Stores the player's actions, such as sending coins to friends, until the server has confirmed them. An unanswered post is sent again unchanged and
/// with the same number, so that the server carries out each action only once.
/// </summary>
internal sealed class Outbox
{
    // The ids of the friends whom each action concerns, each followed by a comma.
    [JsonPropertyName("Sends")] public string CoinGifts = "";
    [JsonPropertyName("Asks")] public string CoinRequests = "";
    [JsonPropertyName("Claims")] public string ClaimedGifts = "";
    [JsonPropertyName("Removals")] public string RemovedFriends = "";

    /// <summary>The four lists of ids in the post that the server hasn't answered yet, or null.</summary>
    public string[]? Posted;

    /// <summary>The number of the latest post. The server uses it to recognise a repeated post.</summary>
    public long Number;

    private static string PreferenceKey => ServerKeys.GetKeyForCurrentServer(Constants.OutboxKey);

    /// <summary>Loads the outbox for the current server.</summary>
    public static Outbox Load() => Deserialize(SaveData.GetInstance().Get(PreferenceKey, ""));

    /// <summary>Saves the outbox, together with all other changed preferences.</summary>
    public void Save()
    {
        SaveData.GetInstance().Set(PreferenceKey, Serialize());
        SaveData.GetInstance().Save();
    }

    // ---- The player's actions

    public void GiveCoins(string friendId) => CoinGifts += friendId + ",";
    public void AskForCoins(string friendId) => CoinRequests += friendId + ",";
    public void ClaimGift(string friendId) => ClaimedGifts += friendId + ",";
    public void RemoveFriend(string friendId) => RemovedFriends += friendId + ",";

    // ---- Posts to the server

    public PendingFriendActions? CurrentPost =>
        Posted is [var gifts, var requests, var claimedGifts, var removedFriends] ? new(gifts, requests, claimedGifts, removedFriends) : null;

    /// <summary>Whether there are actions that the unanswered post doesn't contain.</summary>
    public bool HasNewActions => CurrentPost is { } post
        && (CoinGifts != AddLastComma(post.CoinGifts) || CoinRequests != AddLastComma(post.CoinRequests)
            || ClaimedGifts != AddLastComma(post.ClaimedGifts) || RemovedFriends != AddLastComma(post.RemovedFriends));

    public static Outbox Deserialize(string json) => json.Length > 0 ? Json.Deserialize<Outbox>(json) ?? new() : new();

    public string Serialize() => Json.Serialize(this);

    /// <summary>
    /// Returns the actions to send to the server now: the same as last time if the server hasn't answered, otherwise all new actions. Returns null if
    /// there are none.
    /// </summary>
    /// <param name="currentMilliseconds">
    /// The current time in milliseconds. It is the minimum for the number of a new post, so that no number is used twice, even if the player restores
    /// older files.
    /// </param>
    public PendingFriendActions? GetNextPost(long currentMilliseconds)
    {
        if (CurrentPost is { } unanswered) return unanswered;
        var post = new PendingFriendActions(
            RemoveLastComma(CoinGifts), RemoveLastComma(CoinRequests), RemoveLastComma(ClaimedGifts), RemoveLastComma(RemovedFriends));
        if (post.IsEmpty) return null;
        Posted = [post.CoinGifts, post.CoinRequests, post.ClaimedGifts, post.RemovedFriends];
        Number = Math.Max(Number + 1, currentMilliseconds);
        return post;
    }

    /// <summary>Removes those actions from the outbox that the server has carried out. Newer actions stay.</summary>
    public void RemoveAnsweredPost(PendingFriendActionsReply reply)
    {
        if (CurrentPost is not { } post) return;
        if (reply.CoinRequestsResult is PendingFriendActionsReply.ProcessedCode or PendingFriendActionsReply.AlternativeProcessedCode)
            CoinRequests = RemoveIds(CoinRequests, post.CoinRequests);
        if (reply.CoinGiftsResult is PendingFriendActionsReply.ProcessedCode or PendingFriendActionsReply.AlternativeProcessedCode)
            CoinGifts = RemoveIds(CoinGifts, post.CoinGifts);
        if (reply.ClaimedGiftsResult == PendingFriendActionsReply.ProcessedCode) ClaimedGifts = RemoveIds(ClaimedGifts, post.ClaimedGifts);
        RemovedFriends = RemoveIds(RemovedFriends, post.RemovedFriends);
        Posted = null;
    }

    /// <summary>Removes ids from a list. If an id occurs several times in the list, only one of them is removed.</summary>
    public static string RemoveIds(string idList, string removedIds)
    {
        List<string> remainingIds = [.. ParseIds(idList)];
        foreach (string id in ParseIds(removedIds)) remainingIds.Remove(id);
        return string.Concat(remainingIds.Select(static id => id + ","));
    }

    public static string[] ParseIds(string idList) => idList.Split(',', StringSplitOptions.RemoveEmptyEntries);

    private static string RemoveLastComma(string idList) => idList.TrimEnd(',');

    private static string AddLastComma(string idList) => idList.Length > 0 ? idList + "," : "";
}
