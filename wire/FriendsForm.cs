using System.Globalization;

namespace Wire;

public enum FriendsCall { AddFriend = 1, PendingLists, FriendsAndMail, FriendsBoard }

/// <summary>The form fields of all requests about friends and mail. Requests that change something are signed.</summary>
public sealed record FriendsForm(FriendsCall Call, string Player)
{
    /// <summary>The friend code that the player has entered, or the comma-separated codes whose scores are requested.</summary>
    public string Friends { get; init; } = "";

    public PendingLists Lists { get; init; } = PendingLists.Nothing;

    /// <summary>The version of the friends list that the game already has. The server sends the list again if its version is different.</summary>
    public string FriendsTime { get; init; } = "";

    /// <summary>The version of the mail that the game already has.</summary>
    public string MailTime { get; init; } = "";

    private string? SignedPayload => Call switch { FriendsCall.AddFriend => Friends, FriendsCall.PendingLists => Lists.Payload, _ => null };

    public Dictionary<string, string> Write(string key)
    {
        Dictionary<string, string> form = new() { ["m"] = ((int)Call).ToString(CultureInfo.InvariantCulture), ["u_id"] = Player };
        if (Call is FriendsCall.AddFriend or FriendsCall.FriendsBoard) form["f_id"] = Friends;
        else if (Call == FriendsCall.PendingLists) form["req"] = Lists.Write();
        else
        {
            form["lft"] = FriendsTime;
            form["lmt"] = MailTime;
        }
        if (SignedPayload is { } payload) form["check"] = Checksum.Sign(Player, payload, key);
        return form;
    }

    /// <summary>Returns null if the fields don't belong to this form, or if the signature is wrong.</summary>
    /// <param name="field">Returns a field by its name, or an empty text if it is missing.</param>
    public static FriendsForm? Read(Func<string, string> field, string key)
    {
        if (field("m") is not [>= '1' and <= '4' and var call]) return null;

        var form = new FriendsForm((FriendsCall)(call - '0'), field("u_id"))
        {
            Friends = field("f_id"), FriendsTime = field("lft"), MailTime = field("lmt"),
            // An invalid field counts as empty. The signature then doesn't match, so the request is rejected.
            Lists = PendingLists.Read(field("req")) ?? PendingLists.Nothing,
        };
        if (form.SignedPayload is { } payload && field("check") != Checksum.Sign(form.Player, payload, key)) return null;
        return form;
    }
}
