using System.Globalization;

namespace Wire;

public enum FriendsCall { AddFriend = 1, PendingLists, FriendsAndMail, FriendsBoard }

/// <summary>What a game asks or tells its server about friends and mail. What changes something there is signed.</summary>
public sealed record FriendsForm(FriendsCall Call, string Player)
{
    /// <summary>The code that was typed in, or whose scores the board shall hold, with "," between them.</summary>
    public string Friends { get; init; } = "";

    public PendingLists Lists { get; init; } = PendingLists.Nothing;

    /// <summary>The times of the lists that the game has already.</summary>
    public string FriendsTime { get; init; } = "";
    public string MailTime { get; init; } = "";

    private string? Signed => Call switch { FriendsCall.AddFriend => Friends, FriendsCall.PendingLists => Lists.Payload, _ => null };

    public Dictionary<string, string> Write(string key)
    {
        Dictionary<string, string> form = new() { ["m"] = ((int)Call).ToString(CultureInfo.InvariantCulture), ["u_id"] = Player };
        if (Call is FriendsCall.AddFriend or FriendsCall.FriendsBoard) form["f_id"] = Friends;
        else if (Call == FriendsCall.PendingLists) form["req"] = Lists.Write();
        else (form["lft"], form["lmt"]) = (FriendsTime, MailTime);
        if (Signed is { } payload) form["check"] = Checksum.For(Player, payload, key);
        return form;
    }

    /// <summary>Null when it is no such form, or its signature doesn't fit.</summary>
    /// <param name="field">Gives a field by its name, empty where there is none.</param>
    public static FriendsForm? Read(Func<string, string> field, string key)
    {
        if (field("m") is not [>= '1' and <= '4' and var call]) return null;

        var form = new FriendsForm((FriendsCall)(call - '0'), field("u_id"))
        {
            Friends = field("f_id"), FriendsTime = field("lft"), MailTime = field("lmt"),
            // Lists that can't be read count as empty: what they were signed with doesn't fit then.
            Lists = PendingLists.Read(field("req")) ?? PendingLists.Nothing,
        };
        return form.Signed is { } payload && field("check") != Checksum.For(form.Player, payload, key) ? null : form;
    }
}
