using System.Text.Encodings.Web;
using System.Text.Json;

namespace Wire;

/// <summary>A friend's row in the friends' leaderboard.</summary>
public sealed record FriendRecord(string Id, string Name, int ChaseScore, int MissionScore)
{
    public int ReceivedCoinRequestCount { get; init; }
    public int ReceivedCoinGiftCount { get; init; }
    public double LastCoinRequestTime { get; init; }
    public bool IsRemoved { get; init; }
}

/// <summary>Writes and reads the friends' leaderboard as JSON. The reader uses the first list in the text and ignores everything around it.</summary>
public static class FriendsLeaderboard
{
    private static readonly JsonWriterOptions writerOptions = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Serialize(IEnumerable<FriendRecord> friends)
    {
        using var stream = new MemoryStream();
        using (var writer = new Utf8JsonWriter(stream, writerOptions))
        {
            writer.WriteStartObject();
            writer.WriteStartArray("data");
            foreach (FriendRecord friend in friends)
            {
                writer.WriteStartObject();
                writer.WriteString("u_id", friend.Id);
                writer.WriteString("name", friend.Name);
                writer.WriteNumber("c_scr", friend.ChaseScore);
                writer.WriteNumber("m_scr", friend.MissionScore);
                writer.WriteNumber("coin_req", friend.ReceivedCoinRequestCount);
                writer.WriteNumber("coin_recived", friend.ReceivedCoinGiftCount);
                writer.WriteNumber("Req_Time", friend.LastCoinRequestTime);
                writer.WriteBoolean("isRemoved", friend.IsRemoved);
                writer.WriteEndObject();
            }
            writer.WriteEndArray();
            writer.WriteEndObject();
        }
        return System.Text.Encoding.UTF8.GetString(stream.ToArray());
    }

    /// <summary>
    /// Returns the records of the first JSON list in a text, or null if there is none. A missing or null property gets its default value.
    /// Invalid records are left out.
    /// </summary>
    public static List<FriendRecord>? Parse(string text) => FindFriends(text)?.Friends;

    /// <summary>Returns the text of the first JSON list in a text, including its brackets, or null if there is none.</summary>
    public static string? ExtractListJson(string text) => FindFriends(text)?.ListText;

    private static (string ListText, List<FriendRecord> Friends)? FindFriends(string text)
    {
        if (FindFirstJsonList(text) is not var (listText, itemTexts)) return null;

        List<FriendRecord> friends = [.. itemTexts.Select(ParseRecord).OfType<FriendRecord>()];
        // The text may be a proxy's error page, which can contain brackets too. So a list without any valid record only counts if it is empty.
        bool isFriendsList = friends.Count > 0 || string.IsNullOrWhiteSpace(listText[1..^1]);
        return isFriendsList ? (listText, friends) : null;
    }

    // Returns the text of the first JSON list and the texts of its items. Brackets within strings are ignored, because names may contain them.
    private static (string ListText, List<string> ItemTexts)? FindFirstJsonList(string text)
    {
        int listStart = text.IndexOf('[');
        if (listStart < 0) return null;

        List<string> itemTexts = [];
        int depth = 0, itemStart = 0;
        bool isInString = false;
        for (int i = listStart; i < text.Length; i++)
            switch (text[i])
            {
                case '\\' when isInString: i++; break;
                case '"': isInString = !isInString; break;
                case '[' or '{' when !isInString:
                    if (++depth == 2) itemStart = i;
                    break;
                case ']' or '}' when !isInString:
                    if (--depth == 1) itemTexts.Add(text[itemStart..(i + 1)]);
                    if (depth == 0) return (text[listStart..(i + 1)], itemTexts);
                    break;
            }
        return null;
    }

    private static FriendRecord? ParseRecord(string json)
    {
        try
        {
            using JsonDocument document = JsonDocument.Parse(json);
            if (document.RootElement.ValueKind != JsonValueKind.Object) return null;
            return new(GetText("u_id"), GetText("name"), GetInt("c_scr"), GetInt("m_scr"))
            {
                ReceivedCoinRequestCount = GetInt("coin_req"),
                ReceivedCoinGiftCount = GetInt("coin_recived"),
                LastCoinRequestTime = GetProperty("Req_Time")?.GetDouble() ?? 0,
                IsRemoved = GetProperty("isRemoved")?.GetBoolean() ?? false,
            };

            JsonElement? GetProperty(string name) =>
                document.RootElement.TryGetProperty(name, out JsonElement value) && value.ValueKind != JsonValueKind.Null ? value : null;
            string GetText(string name) => GetProperty(name)?.GetString() ?? "";
            int GetInt(string name) => GetProperty(name)?.GetInt32() ?? 0;
        }
        // ArgumentException is thrown for a string that contains only half of a surrogate pair.
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or FormatException or ArgumentException) { return null; }
    }
}
