using System.Text.RegularExpressions;

namespace Wire;

/// <summary>
/// The player's actions that the game hasn't sent to the server yet: coins sent to friends, requests for coins, claimed gifts and removed friends.
/// Each is a comma-separated list of friend codes.
/// </summary>
public sealed partial record PendingLists(string CoinGifts, string CoinRequests, string Claims, string Removals)
{
    /// <summary>
    /// The HTTP header with the number of a post, which makes posts idempotent. Each new post has the next number. If a post gets no answer, the game
    /// sends it again unchanged, with the same number. If the server has already processed this number, it only repeats its answer.
    /// </summary>
    public const string NumberHeader = "Post-Number";

    public static PendingLists Nothing { get; } = new("", "", "", "");

    public bool IsEmpty => Payload.Length == 0;

    /// <summary>The text from which the signature is calculated.</summary>
    public string Payload => CoinGifts + CoinRequests + Claims + Removals;

    /// <summary>Returns the content of the form's field "req".</summary>
    public string Write() => $$"""{"s_req":"{{CoinGifts}}","a_req":"{{CoinRequests}}","c_req":"{{Claims}}","r_req":"{{Removals}}"}""";

    public static PendingLists? Read(string field) => Pattern().Match(field) is { Success: true, Groups: var list }
        ? new(list[1].Value, list[2].Value, list[3].Value, list[4].Value) : null;

    [GeneratedRegex("""^\{"s_req":"([\w,]*)","a_req":"([\w,]*)","c_req":"([\w,]*)","r_req":"([\w,]*)"\}$""")]
    private static partial Regex Pattern();
}

/// <summary>The server's reply to <see cref="PendingLists"/>: one result code for each list.</summary>
public sealed partial record PendingReply(int CoinRequests, int CoinGifts, int Claims, int Removals)
{
    // Two codes mean that a list was processed. The game treats them in the same way.
    public const int Done = 0, Nothing = 1, AlsoDone = 2;

    /// <summary>Returns the text of the reply. Each code must have exactly one digit, because readers expect it at a fixed position.</summary>
    public string Write() => $$"""{"a_res_cd":{{CoinRequests}},"s_res_cd":{{CoinGifts}},"c_res_cd":{{Claims}},"r_res_cd":{{Removals}}}""";

    public static PendingReply? Read(string body) => Pattern().Match(body) is { Success: true, Groups: var code }
        ? new(Digit(code[1]), Digit(code[2]), Digit(code[3]), Digit(code[4])) : null;

    private static int Digit(Group code) => code.Value[0] - '0';

    [GeneratedRegex("""^\{"a_res_cd":([0-9]),"s_res_cd":([0-9]),"c_res_cd":([0-9]),"r_res_cd":([0-9])""")]
    private static partial Regex Pattern();
}
