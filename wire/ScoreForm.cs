using System.Globalization;

namespace Wire;

public enum ScoreCall { Post = 1, WorldBoard }

/// <summary>The form that posts a score or requests the worldwide leaderboard. Posts are signed.</summary>
/// <param name="Game">0 = the chase, with the player's best score; 1 = the missions, with the total score.</param>
public sealed record ScoreForm(ScoreCall Call, string Player, int Game, long Score, string Name)
{
    private string SignedPayload => ToText(Game) + ToText(Score);

    public Dictionary<string, string> Write(string key)
    {
        Dictionary<string, string> form = new()
        {
            ["method"] = ToText((int)Call), ["uid"] = Player, ["gametype"] = ToText(Game), ["score"] = ToText(Score), ["name"] = Name,
        };
        if (Call == ScoreCall.Post) form["check"] = Checksum.Sign(Player, SignedPayload, key);
        return form;
    }

    /// <summary>Returns null if the fields don't belong to this form, or if the signature is wrong.</summary>
    /// <param name="field">Returns a field by its name, or an empty text if it is missing.</param>
    public static ScoreForm? Read(Func<string, string> field, string key)
    {
        if (field("method") is not [('1' or '2') and var call] || field("gametype") is not [('0' or '1') and var game]) return null;

        // A request for the leaderboard needs no score.
        bool hasScore = long.TryParse(field("score"), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long score);
        var form = new ScoreForm((ScoreCall)(call - '0'), field("uid"), game - '0', score, field("name"));
        if (form.Call != ScoreCall.Post) return form;
        return hasScore && field("check") == Checksum.Sign(form.Player, form.SignedPayload, key) ? form : null;
    }

    private static string ToText(long number) => number.ToString(CultureInfo.InvariantCulture);
}
