using System.Text.RegularExpressions;

namespace Wire;

/// <summary>
/// What a player has done to his friends since the last post: sent coins, asked for some, claimed gifts, removed somebody.
/// Each is a list of ids with "," between them.
/// </summary>
public sealed partial record PendingLists(string Sends, string Asks, string Claims, string Removals)
{
    /// <summary>
    /// The header that carries the number of a post. The next post has the next number; one that was never answered comes again
    /// with its own, unchanged, and whoever knows the number answers as before and does nothing.
    /// </summary>
    public const string NumberHeader = "Post-Number";

    public static PendingLists Nothing { get; } = new("", "", "", "");

    public bool Empty => Payload.Length == 0;

    /// <summary>What the checksum is made of.</summary>
    public string Payload => Sends + Asks + Claims + Removals;

    /// <summary>The field "req".</summary>
    public string Write() => $$"""{"s_req":"{{Sends}}","a_req":"{{Asks}}","c_req":"{{Claims}}","r_req":"{{Removals}}"}""";

    public static PendingLists? Read(string field) => Form().Match(field) is { Success: true, Groups: var list }
        ? new(list[1].Value, list[2].Value, list[3].Value, list[4].Value) : null;

    [GeneratedRegex("""^\{"s_req":"([\w,]*)","a_req":"([\w,]*)","c_req":"([\w,]*)","r_req":"([\w,]*)"\}$""")]
    private static partial Regex Form();
}

/// <summary>What became of each list: 0 done, 1 there were no ids, 2 done too.</summary>
public sealed partial record PendingReply(int Asks, int Sends, int Claims, int Removals)
{
    public const int Done = 0, Nothing = 1, DoneToo = 2;

    /// <summary>It is read by position: every letter counts.</summary>
    public string Write() => $$"""{"a_res_cd":{{Asks}},"s_res_cd":{{Sends}},"c_res_cd":{{Claims}},"r_res_cd":{{Removals}}}""";

    public static PendingReply? Read(string body) => Form().Match(body) is { Success: true, Groups: var code }
        ? new(Digit(code[1]), Digit(code[2]), Digit(code[3]), Digit(code[4])) : null;

    private static int Digit(Group code) => code.Value[0] - '0';

    [GeneratedRegex("""^\{"a_res_cd":([0-9]),"s_res_cd":([0-9]),"c_res_cd":([0-9]),"r_res_cd":([0-9])""")]
    private static partial Regex Form();
}
