namespace Wire;

/// <summary>The result of adding a friend by a code that the player has entered.</summary>
public enum AddFriendResult { Added = 0, AlreadyFriends = 1, Refused = 2, AddedAgain = 3 }

/// <summary>The reply to <see cref="FriendsRequestKind.AddFriend"/>.</summary>
public static class AddFriendReply
{
    private const string ResultPrefix = "\"res_code\":";

    public static string Serialize(AddFriendResult result) => $"{{{ResultPrefix}{(int)result}}}";

    /// <summary>Returns null if the text isn't a reply of this kind. An unknown result counts as <see cref="AddFriendResult.Refused"/>.</summary>
    public static AddFriendResult? Parse(string body)
    {
        int digitIndex = body.IndexOf(ResultPrefix, StringComparison.Ordinal) + ResultPrefix.Length;
        if (digitIndex < ResultPrefix.Length || digitIndex >= body.Length || !char.IsAsciiDigit(body[digitIndex])) return null;
        var result = (AddFriendResult)(body[digitIndex] - '0');
        return Enum.IsDefined(result) ? result : AddFriendResult.Refused;
    }
}
