using System.Globalization;

namespace Wire;

public enum FriendsRequestKind { AddFriend = 1, PendingActions, FriendsAndMail, Leaderboard }

/// <summary>The form fields of all requests about friends and mail. Requests that change something are signed.</summary>
public sealed record FriendsForm(FriendsRequestKind RequestKind, string PlayerId)
{
    /// <summary>The friend code that the player has entered, or the comma-separated codes whose scores are requested.</summary>
    public string RequestedFriendIds { get; init; } = "";

    public PendingFriendActions PendingActions { get; init; } = PendingFriendActions.Empty;

    /// <summary>The version of the friends list that the game already has. The server doesn't use it, because it always sends the whole list.</summary>
    public string KnownFriendsListVersion { get; init; } = "";

    /// <summary>The version of the mail that the game already has.</summary>
    public string KnownMailVersion { get; init; } = "";

    // Null for requests that aren't signed.
    private string? TextToSign => RequestKind switch
    {
        FriendsRequestKind.AddFriend => RequestedFriendIds,
        FriendsRequestKind.PendingActions => PendingActions.TextToSign,
        _ => null,
    };

    public Dictionary<string, string> CreateFormFields(string signingKey)
    {
        Dictionary<string, string> fields = new() { ["m"] = ((int)RequestKind).ToString(CultureInfo.InvariantCulture), ["u_id"] = PlayerId };
        if (RequestKind is FriendsRequestKind.AddFriend or FriendsRequestKind.Leaderboard) fields["f_id"] = RequestedFriendIds;
        else if (RequestKind == FriendsRequestKind.PendingActions) fields["req"] = PendingActions.Serialize();
        else
        {
            fields["lft"] = KnownFriendsListVersion;
            fields["lmt"] = KnownMailVersion;
        }
        if (TextToSign is { } textToSign) fields["check"] = Checksum.CreateSignature(PlayerId, textToSign, signingKey);
        return fields;
    }

    /// <summary>Returns null if the fields don't belong to this form, or if the signature is wrong.</summary>
    /// <param name="getFormField">Returns a field by its name, or an empty text if it is missing.</param>
    public static FriendsForm? Parse(Func<string, string> getFormField, string signingKey)
    {
        if (getFormField("m") is not [>= '1' and <= '4' and var requestDigit]) return null;

        var form = new FriendsForm((FriendsRequestKind)(requestDigit - '0'), getFormField("u_id"))
        {
            RequestedFriendIds = getFormField("f_id"), KnownFriendsListVersion = getFormField("lft"), KnownMailVersion = getFormField("lmt"),
            // An invalid field counts as empty. The request is then rejected, because the signature doesn't match.
            PendingActions = PendingFriendActions.Parse(getFormField("req")) ?? PendingFriendActions.Empty,
        };
        if (form.TextToSign is { } textToSign && getFormField("check") != Checksum.CreateSignature(form.PlayerId, textToSign, signingKey))
            return null;
        return form;
    }
}
