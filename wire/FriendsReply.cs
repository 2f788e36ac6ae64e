using System.Text.RegularExpressions;

namespace Wire;

/// <summary>
/// The reply with the player's friends and mail. Each list consists of comma-separated friend codes. In all lists except <c>FriendIds</c>, each code
/// is in double quotes.
/// </summary>
/// <param name="FriendsListVersion">Changes with each change of the friends list. The game then knows that its own list is outdated.</param>
/// <param name="CoinRequesterIds">Friends who ask the player for coins.</param>
/// <param name="CoinSenderIds">Friends who have sent coins to the player.</param>
/// <param name="MailVersion">Changes with each change of the coin requests or the coin gifts.</param>
/// <param name="RestoredFriendIds">Friends who had been removed and were added again.</param>
public sealed partial record FriendsReply(
    string FriendIds, string FriendsListVersion, string CoinRequesterIds, string CoinSenderIds, string MailVersion, string RestoredFriendIds)
{
    private const string ReplyPrefix = "{\"friends\"";

    // A shorter text between the start of the reply and the mail contains no friend code. It is returned unchanged.
    private const int MinFriendIdsLength = 8;

    public static string QuoteIds(IEnumerable<string> ids) => string.Join(',', ids.Select(static id => $"\"{id}\""));

    // Without friends, the value of "friends" is left out, because the game would read an empty pair of quotes as a friend code.
    public string Serialize()
    {
        string friends = FriendIds.Length > 0 ? $":\"{FriendIds}\"," : "";
        string mail = $$"""{"a_req":[{{CoinRequesterIds}}],"s_req":[{{CoinSenderIds}}]}""";
        string versions = $$""","f_time":"{{FriendsListVersion}}","r_list":[{{RestoredFriendIds}}],"m_time":"{{MailVersion}}"},"end":0}""";
        return $$"""{{ReplyPrefix}}{{friends}}"m_data":{{mail}}{{versions}}""";
    }

    /// <summary>Returns null if the text isn't a complete reply of this kind, but for example an error page.</summary>
    public static FriendsReply? Parse(string replyText)
    {
        int mailStart = replyText.IndexOf("\"m_data\":", StringComparison.Ordinal);
        if (!replyText.StartsWith(ReplyPrefix, StringComparison.Ordinal) || mailStart < ReplyPrefix.Length) return null;
        if (FriendsListVersionRegex().Match(replyText, mailStart) is not { Success: true } friendsVersion) return null;
        if (MailVersionRegex().Match(replyText, mailStart) is not { Success: true } mailVersion) return null;
        if (ExtractQuotedIds(replyText, "\"a_req\":[", mailStart) is not { } coinRequests) return null;
        if (ExtractQuotedIds(replyText, "\"s_req\":[", mailStart) is not { } coinGifts) return null;
        if (ExtractQuotedIds(replyText, "\"r_list\":[", mailStart) is not { } restoredFriends) return null;

        string friends = replyText[ReplyPrefix.Length..mailStart];
        if (friends.Length >= MinFriendIdsLength)
        {
            friends = friends[2..^2]; // without the colon, the quotes and the comma
            if (!IdsRegex().IsMatch(friends)) return null;
        }
        return new(friends, friendsVersion.Groups[1].Value, coinRequests, coinGifts, mailVersion.Groups[1].Value, restoredFriends);
    }

    // Returns the quoted friend codes between an opening, such as "a_req":[, and the next bracket, or null if they are missing or invalid.
    private static string? ExtractQuotedIds(string replyText, string listOpening, int searchStartIndex)
    {
        int openingStart = replyText.IndexOf(listOpening, searchStartIndex, StringComparison.Ordinal);
        if (openingStart < 0) return null;

        int start = openingStart + listOpening.Length;
        int end = replyText.IndexOf(']', start);
        if (end < 0) return null;

        string list = replyText[start..end];
        if (list.Length < 2) return "";
        return QuotedIdsRegex().IsMatch(list) ? list : null;
    }

    [GeneratedRegex("""^\w+(,\w+)*$""")]
    private static partial Regex IdsRegex();

    [GeneratedRegex("""^"\w+"(,"\w+")*$""")]
    private static partial Regex QuotedIdsRegex();

    [GeneratedRegex("\"f_time\":\"([^\"]*)\",")]
    private static partial Regex FriendsListVersionRegex();

    [GeneratedRegex("\"m_time\":\"([^\"]*)\"\\},")]
    private static partial Regex MailVersionRegex();
}
