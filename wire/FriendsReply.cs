using System.Text.RegularExpressions;

namespace Wire;

/// <summary>
/// The player's friends and mail, as comma-separated friend codes. All lists but the first have each code in double quotes.
/// A list has changed if its time is different from the one that the game already has.
/// </summary>
/// <param name="CoinRequests">Friends who ask the player for coins.</param>
/// <param name="CoinGifts">Friends who have sent coins.</param>
/// <param name="Restored">Friends who had been removed before and were added again.</param>
public sealed partial record FriendsReply(
    string Friends, string FriendsTime, string CoinRequests, string CoinGifts, string MailTime, string Restored)
{
    private const string Start = "{\"friends\"";

    // If the text in the place of the friends is shorter than this, it contains no friend code and is returned unchanged.
    private const int MinFriendsLength = 8;

    public static string QuoteIds(IEnumerable<string> ids) => string.Join(',', ids.Select(static id => $"\"{id}\""));

    // Without friends the value is left out completely, because the game would read two quotes as a friend code.
    public string Write() =>
        $$"""{{Start}}{{(Friends.Length > 0 ? $":\"{Friends}\"," : "")}}"m_data":{"a_req":[{{CoinRequests}}],"s_req":[{{CoinGifts}}]},"f_time":"{{FriendsTime}}","r_list":[{{Restored}}],"m_time":"{{MailTime}}"},"end":0}""";

    /// <summary>Returns null if the text is no such reply, for example an error page or a truncated reply.</summary>
    public static FriendsReply? Read(string body)
    {
        int mail = body.IndexOf("\"m_data\":", StringComparison.Ordinal);
        if (!body.StartsWith(Start, StringComparison.Ordinal) || mail < Start.Length
            || FriendsTimePattern().Match(body, mail) is not { Success: true } friendsTime
            || MailTimePattern().Match(body, mail) is not { Success: true } mailTime
            || List(body, "\"a_req\":[", mail) is not { } asked || List(body, "\"s_req\":[", mail) is not { } sent
            || List(body, "\"r_list\":[", mail) is not { } before) return null;

        string friends = body[Start.Length..mail];
        if (friends.Length >= MinFriendsLength)
        {
            friends = friends[2..^2];
            if (!IdsPattern().IsMatch(friends)) return null;
        }
        return new(friends, friendsTime.Groups[1].Value, asked, sent, mailTime.Groups[1].Value, before);
    }

    private static string? List(string body, string mark, int from)
    {
        int start = body.IndexOf(mark, from, StringComparison.Ordinal) + mark.Length;
        int end = start < mark.Length ? -1 : body.IndexOf(']', start);
        if (end < 0) return null;
        string list = body[start..end];
        return list.Length < 2 ? "" : QuotedIdsPattern().IsMatch(list) ? list : null;
    }

    [GeneratedRegex("""^\w+(,\w+)*$""")]
    private static partial Regex IdsPattern();

    [GeneratedRegex("""^"\w+"(,"\w+")*$""")]
    private static partial Regex QuotedIdsPattern();

    [GeneratedRegex("\"f_time\":\"([^\"]*)\",")]
    private static partial Regex FriendsTimePattern();

    [GeneratedRegex("\"m_time\":\"([^\"]*)\"\\},")]
    private static partial Regex MailTimePattern();
}
