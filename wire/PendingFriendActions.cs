using System.Text.RegularExpressions;

namespace Wire;

/// <summary>
/// The player's actions that the game hasn't sent to the server yet: coins sent to friends, requests for coins, claimed gifts and removed friends.
/// Each is a comma-separated list of friend codes.
/// </summary>
public sealed partial record PendingFriendActions(string CoinGiftReceiverIds, string CoinRequestReceiverIds, string ClaimedGiftSenderIds, string RemovedFriendIds)
{
    /// <summary>
    /// The HTTP header with the number of a post, which makes posts idempotent. Each new post has the next number. If the game repeats a post unchanged
    /// with the same number, the server only repeats its reply.
    /// </summary>
    public const string PostNumberHeaderName = "Post-Number";

    public static PendingFriendActions Empty { get; } = new("", "", "", "");

    public bool IsEmpty => TextToSign.Length == 0;

    /// <summary>The text from which the signature is calculated.</summary>
    public string TextToSign => CoinGiftReceiverIds + CoinRequestReceiverIds + ClaimedGiftSenderIds + RemovedFriendIds;

    /// <summary>Returns the content of the form's field "req".</summary>
    public string Serialize() => $$"""{"s_req":"{{CoinGiftReceiverIds}}","a_req":"{{CoinRequestReceiverIds}}","c_req":"{{ClaimedGiftSenderIds}}","r_req":"{{RemovedFriendIds}}"}""";

    public static PendingFriendActions? Parse(string formField) => ActionsRegex().Match(formField) is { Success: true, Groups: var groups }
        ? new(groups[1].Value, groups[2].Value, groups[3].Value, groups[4].Value) : null;

    [GeneratedRegex("""^\{"s_req":"([\w,]*)","a_req":"([\w,]*)","c_req":"([\w,]*)","r_req":"([\w,]*)"\}$""")]
    private static partial Regex ActionsRegex();
}

/// <summary>The server's reply to <see cref="PendingFriendActions"/>: one result code for each list.</summary>
public sealed partial record PendingFriendActionsReply(int CoinRequestsResult, int CoinGiftsResult, int ClaimedGiftsResult, int RemovedFriendsResult)
{
    // The game treats ProcessedResultCode and AlternativeProcessedResultCode in the same way.
    public const int ProcessedResultCode = 0, EmptyListResultCode = 1, AlternativeProcessedResultCode = 2;

    /// <summary>The reply if the server has ignored all actions. The game then sends them again later, except for the removal of friends.</summary>
    public static PendingFriendActionsReply NothingProcessed { get; } = new(EmptyListResultCode, EmptyListResultCode, EmptyListResultCode, EmptyListResultCode);

    /// <summary>Returns the text of the reply. Each code must have exactly one digit, because the game expects it at a fixed position.</summary>
    public string Serialize() =>
        $$"""{"a_res_cd":{{CoinRequestsResult}},"s_res_cd":{{CoinGiftsResult}},"c_res_cd":{{ClaimedGiftsResult}},"r_res_cd":{{RemovedFriendsResult}}}""";

    public static PendingFriendActionsReply? Parse(string replyText) => ResultCodesRegex().Match(replyText) is { Success: true, Groups: var groups }
        ? new(ParseDigit(groups[1]), ParseDigit(groups[2]), ParseDigit(groups[3]), ParseDigit(groups[4])) : null;

    private static int ParseDigit(Group digitGroup) => digitGroup.Value[0] - '0';

    [GeneratedRegex("""^\{"a_res_cd":([0-9]),"s_res_cd":([0-9]),"c_res_cd":([0-9]),"r_res_cd":([0-9])""")]
    private static partial Regex ResultCodesRegex();
}
