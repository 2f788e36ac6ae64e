namespace Wire;

/// <summary>The result of adding a friend by a code that the player has entered.</summary>
public enum AddFriendResult { Added = 0, AlreadyFriends = 1, Refused = 2, AddedAgain = 3 }

/// <summary>The reply to <see cref="FriendsRequestKind.AddFriend"/>.</summary>
public static class AddFriendReply
{
    private const string ResultPrefix = "\"res_code\":";

    public static string Serialize(AddFriendResult result) => $"{{{ResultPrefix}{(int)result}}}";

    /// <summary>Returns null if the text isn't a reply of this kind. An unknown result counts as <see cref="AddFriendResult.Refused"/>.</summary>
    public static AddFriendResult? Parse(string replyText)
    {
        int digitIndex = replyText.IndexOf(ResultPrefix, StringComparison.Ordinal) + ResultPrefix.Length;
        if (digitIndex < ResultPrefix.Length || digitIndex >= replyText.Length || !char.IsAsciiDigit(replyText[digitIndex])) return null;
        var result = (AddFriendResult)(replyText[digitIndex] - '0');
        return Enum.IsDefined(result) ? result : AddFriendResult.Refused;
    }
}
