using System.Text.Encodings.Web;
using System.Text.Json;

namespace Wire;

/// <summary>A row of the friends' leaderboard: a friend with both scores.</summary>
public sealed record FriendRecord(string Id, string Name, int ChaseScore, int MissionScore)
{
    public int CoinRequests { get; init; }
    public int CoinGifts { get; init; }
    public double RequestTime { get; init; }
    public bool IsRemoved { get; init; }
}

/// <summary>The friends' leaderboard as JSON. Only the first list in the text is read, whatever surrounds it.</summary>
public static class FriendsBoard
{
    private static readonly JsonWriterOptions writerOptions = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Write(IEnumerable<FriendRecord> friends)
    {
        using var text = new MemoryStream();
        using (var json = new Utf8JsonWriter(text, writerOptions))
        {
            json.WriteStartObject();
            json.WriteStartArray("data");
            foreach (FriendRecord friend in friends)
            {
                json.WriteStartObject();
                json.WriteString("u_id", friend.Id);
                json.WriteString("name", friend.Name);
                json.WriteNumber("c_scr", friend.ChaseScore);
                json.WriteNumber("m_scr", friend.MissionScore);
                json.WriteNumber("coin_req", friend.CoinRequests);
                json.WriteNumber("coin_recived", friend.CoinGifts);
                json.WriteNumber("Req_Time", friend.RequestTime);
                json.WriteBoolean("isRemoved", friend.IsRemoved);
                json.WriteEndObject();
            }
            json.WriteEndArray();
            json.WriteEndObject();
        }
        return System.Text.Encoding.UTF8.GetString(text.ToArray());
    }

    /// <summary>
    /// Returns the records of the first list in a text, or null if there is none. A missing or null property gets its default value.
    /// Records that can't be read are left out.
    /// </summary>
    public static List<FriendRecord>? Read(string text) => Find(text)?.Friends;

    /// <summary>Returns the text of the first list, with its brackets.</summary>
    public static string? List(string text) => Find(text)?.List;

    private static (string List, List<FriendRecord> Friends)? Find(string text)
    {
        if (FindFirstList(text) is not var (list, pieces)) return null;
        List<FriendRecord> friends = [.. pieces.Select(ReadRecord).OfType<FriendRecord>()];
        // A proxy may answer with a page of its own, which can contain brackets too. That is no list of friends.
        return friends.Count > 0 || string.IsNullOrWhiteSpace(list[1..^1]) ? (list, friends) : null;
    }

    // Names may contain brackets, so only those outside of strings count.
    private static (string List, List<string> Pieces)? FindFirstList(string text)
    {
        List<string> pieces = [];
        int start = text.IndexOf('['), depth = 0, piece = 0;
        bool quoted = false;
        for (int i = start; start >= 0 && i < text.Length; i++)
            switch (text[i])
            {
                case '\\' when quoted: i++; break;
                case '"': quoted = !quoted; break;
                case '[' or '{' when !quoted:
                    if (++depth == 2) piece = i;
                    break;
                case ']' or '}' when !quoted:
                    if (--depth == 1) pieces.Add(text[piece..(i + 1)]);
                    if (depth == 0) return (text[start..(i + 1)], pieces);
                    break;
            }
        return null;
    }

    private static FriendRecord? ReadRecord(string piece)
    {
        try
        {
            using JsonDocument read = JsonDocument.Parse(piece);
            if (read.RootElement.ValueKind != JsonValueKind.Object) return null;
            return new(Text("u_id"), Text("name"), Number("c_scr"), Number("m_scr"))
            {
                CoinRequests = Number("coin_req"),
                CoinGifts = Number("coin_recived"),
                RequestTime = Member("Req_Time")?.GetDouble() ?? 0,
                IsRemoved = Member("isRemoved")?.GetBoolean() ?? false,
            };

            JsonElement? Member(string name) =>
                read.RootElement.TryGetProperty(name, out JsonElement value) && value.ValueKind != JsonValueKind.Null ? value : null;
            string Text(string name) => Member(name)?.GetString() ?? "";
            int Number(string name) => Member(name)?.GetInt32() ?? 0;
        }
        // A string with half a surrogate pair throws an ArgumentException.
        catch (Exception slip) when (slip is JsonException or InvalidOperationException or FormatException or ArgumentException) { return null; }
    }
}
