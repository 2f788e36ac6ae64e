namespace Wire;

/// <summary>What became of a friend's code that a player has typed in.</summary>
public enum AddFriendResult { Added = 0, OnListAlready = 1, Refused = 2, JoinedBefore = 3 }

public static class AddFriendReply
{
    private const string Mark = "\"res_code\":";

    public static string Write(AddFriendResult result) => $"{{{Mark}{(int)result}}}";

    /// <summary>Null when it is no such reply. A code that nobody knows is a refusal.</summary>
    public static AddFriendResult? Read(string body)
    {
        int at = body.IndexOf(Mark, StringComparison.Ordinal) + Mark.Length;
        if (at < Mark.Length || at >= body.Length || !char.IsAsciiDigit(body[at])) return null;
        var result = (AddFriendResult)(body[at] - '0');
        return Enum.IsDefined(result) ? result : AddFriendResult.Refused;
    }
}
