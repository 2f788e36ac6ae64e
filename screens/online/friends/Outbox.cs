using System.Text.Json;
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
    // The ids of the friends whom each action concerns.
    [JsonPropertyName("Sends"), JsonConverter(typeof(IdListConverter))] public List<string> GiftReceiverIds = [];
    [JsonPropertyName("Asks"), JsonConverter(typeof(IdListConverter))] public List<string> AskedFriendIds = [];
    [JsonPropertyName("Claims"), JsonConverter(typeof(IdListConverter))] public List<string> ClaimedGiftSenderIds = [];
    [JsonPropertyName("Removals"), JsonConverter(typeof(IdListConverter))] public List<string> RemovedFriendIds = [];

    /// <summary>The four lists of ids in the post that the server hasn't answered yet, or null.</summary>
    [JsonPropertyName("Posted")] public string[]? PostedIdLists;

    /// <summary>The number of the latest post. The server uses it to recognise a repeated post.</summary>
    [JsonPropertyName("Number")] public long PostNumber;

    private static string PreferenceKey => ServerPreferenceKeys.GetKeyForCurrentServer(ScreenConstants.FriendActionOutboxKey);

    /// <summary>Loads the outbox for the current server.</summary>
    public static Outbox Load() => Deserialize(SaveData.Get(PreferenceKey, ""));

    /// <summary>Saves the outbox, together with all other changed preferences.</summary>
    public void Save()
    {
        SaveData.Set(PreferenceKey, Serialize());
        SaveData.Save();
    }

    // ---- The player's actions

    public void AddCoinGift(string friendId) => GiftReceiverIds.Add(friendId);
    public void AddCoinRequest(string friendId) => AskedFriendIds.Add(friendId);
    public void AddGiftClaim(string friendId) => ClaimedGiftSenderIds.Add(friendId);
    public void AddFriendRemoval(string friendId) => RemovedFriendIds.Add(friendId);

    // ---- Posts to the server

    public PendingFriendActions? UnansweredPost =>
        PostedIdLists is [var gifts, var requests, var claimedGifts, var removedFriends] ? new(gifts, requests, claimedGifts, removedFriends) : null;

    /// <summary>Whether there are actions that the unanswered post doesn't contain.</summary>
    public bool HasNewActions => UnansweredPost is { } post && post != CreatePost();

    public static Outbox Deserialize(string json) => json.Length > 0 ? Json.Deserialize<Outbox>(json) ?? new() : new();

    public string Serialize() => Json.Serialize(this);

    /// <summary>
    /// Returns the actions to send to the server now: the same as last time if the server hasn't answered, otherwise all new actions. Returns null if
    /// there are none.
    /// </summary>
    /// <param name="currentTimeMilliseconds">
    /// The current time in milliseconds. It is the minimum for the number of a new post, so that no number is used twice, even if the player restores
    /// older files.
    /// </param>
    public PendingFriendActions? GetNextPost(long currentTimeMilliseconds)
    {
        if (UnansweredPost is { } unanswered) return unanswered;
        PendingFriendActions post = CreatePost();
        if (post.IsEmpty) return null;
        PostedIdLists = [post.CoinGiftReceiverIds, post.CoinRequestReceiverIds, post.ClaimedGiftSenderIds, post.RemovedFriendIds];
        PostNumber = Math.Max(PostNumber + 1, currentTimeMilliseconds);
        return post;
    }

    private PendingFriendActions CreatePost() => new(FriendIdLists.JoinIds(GiftReceiverIds), FriendIdLists.JoinIds(AskedFriendIds),
        FriendIdLists.JoinIds(ClaimedGiftSenderIds), FriendIdLists.JoinIds(RemovedFriendIds));

    /// <summary>Removes those actions from the outbox that the server has carried out. Newer actions stay.</summary>
    public void RemoveAnsweredPost(PendingFriendActionsReply reply)
    {
        if (UnansweredPost is not { } post) return;
        if (reply.CoinRequestsResult is PendingFriendActionsReply.ProcessedResultCode or PendingFriendActionsReply.AlternativeProcessedResultCode)
            RemoveIds(AskedFriendIds, post.CoinRequestReceiverIds);
        if (reply.CoinGiftsResult is PendingFriendActionsReply.ProcessedResultCode or PendingFriendActionsReply.AlternativeProcessedResultCode)
            RemoveIds(GiftReceiverIds, post.CoinGiftReceiverIds);
        if (reply.ClaimedGiftsResult == PendingFriendActionsReply.ProcessedResultCode) RemoveIds(ClaimedGiftSenderIds, post.ClaimedGiftSenderIds);
        RemoveIds(RemovedFriendIds, post.RemovedFriendIds);
        PostedIdLists = null;
    }

    // If an id occurs several times in the list, each posted id removes only one of them, because the others are newer actions.
    private static void RemoveIds(List<string> ids, string postedIds)
    {
        foreach (string id in FriendIdLists.ParseIds(postedIds)) ids.Remove(id);
    }

    /// <summary>Stores a list of ids as a text in which each id is followed by a comma.</summary>
    private sealed class IdListConverter : JsonConverter<List<string>>
    {
        public override List<string> Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            FriendIdLists.ParseIds(reader.GetString()!.TrimEnd(','));

        public override void Write(Utf8JsonWriter writer, List<string> value, JsonSerializerOptions options) =>
            writer.WriteStringValue(string.Concat(value.Select(static id => id + ",")));
    }
}
