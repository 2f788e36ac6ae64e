using System.Globalization;

namespace Wire;

public enum ScoreCall { Post = 1, WorldBoard }

/// <summary>What a game tells its server about a score, or asks about the best of the world. What changes something there is signed.</summary>
/// <param name="Game">0 is the chase, with its best score; 1 the missions, with their total.</param>
public sealed record ScoreForm(ScoreCall Call, string Player, int Game, long Score, string Name)
{
    private string Signed => Text(Game) + Text(Score);

    public Dictionary<string, string> Write(string key)
    {
        Dictionary<string, string> form = new()
        {
            ["method"] = Text((int)Call), ["uid"] = Player, ["gametype"] = Text(Game), ["score"] = Text(Score), ["name"] = Name,
        };
        if (Call == ScoreCall.Post) form["check"] = Checksum.For(Player, Signed, key);
        return form;
    }

    /// <summary>Null when it is no such form, or its signature doesn't fit.</summary>
    /// <param name="field">Gives a field by its name, empty where there is none.</param>
    public static ScoreForm? Read(Func<string, string> field, string key)
    {
        if (field("method") is not [('1' or '2') and var call] || field("gametype") is not [('0' or '1') and var game]) return null;

        // Who only looks at the board may come without a score.
        bool scored = long.TryParse(field("score"), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long score);
        var form = new ScoreForm((ScoreCall)(call - '0'), field("uid"), game - '0', score, field("name"));
        return form.Call == ScoreCall.Post && (!scored || field("check") != Checksum.For(form.Player, form.Signed, key)) ? null : form;
    }

    private static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
