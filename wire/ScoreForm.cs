using System.Globalization;

namespace Wire;

public enum ScoreRequestKind { PostScore = 1, WorldLeaderboard }

/// <summary>The form that posts a score or requests the worldwide leaderboard. Posts are signed.</summary>
/// <param name="GameMode">0 = the chase, with the player's best score; 1 = the missions, with the total score.</param>
public sealed record ScoreForm(ScoreRequestKind RequestKind, string PlayerId, int GameMode, long Score, string Name)
{
    private string TextToSign => ToText(GameMode) + ToText(Score);

    public Dictionary<string, string> CreateFormFields(string signingKey)
    {
        Dictionary<string, string> fields = new()
        {
            ["method"] = ToText((int)RequestKind), ["uid"] = PlayerId, ["gametype"] = ToText(GameMode), ["score"] = ToText(Score), ["name"] = Name,
        };
        if (RequestKind == ScoreRequestKind.PostScore) fields["check"] = Checksum.CreateSignature(PlayerId, TextToSign, signingKey);
        return fields;
    }

    /// <summary>Returns null if the fields don't belong to this form, or if the signature is wrong.</summary>
    /// <param name="getFormField">Returns a field by its name, or an empty text if it is missing.</param>
    public static ScoreForm? Parse(Func<string, string> getFormField, string signingKey)
    {
        if (getFormField("method") is not [('1' or '2') and var requestDigit] || getFormField("gametype") is not [('0' or '1') and var modeDigit])
            return null;

        // A request for the leaderboard needs no score.
        bool hasScore = long.TryParse(getFormField("score"), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long score);
        var form = new ScoreForm((ScoreRequestKind)(requestDigit - '0'), getFormField("uid"), modeDigit - '0', score, getFormField("name"));
        if (form.RequestKind != ScoreRequestKind.PostScore) return form;
        return hasScore && getFormField("check") == Checksum.CreateSignature(form.PlayerId, form.TextToSign, signingKey) ? form : null;
    }

    private static string ToText(long number) => number.ToString(CultureInfo.InvariantCulture);
}
