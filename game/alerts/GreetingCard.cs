namespace Game;

/// <summary>The cards that may greet a player.</summary>
public enum StartupAlertWin { Alert_None = 0, Alert_FaceBook = 5, Alert_GDPR = 6, Alert_AvatarSelect = 8, Alert_AllShare = 10, Alert_GooglePlay = 11 }

/// <summary>Draws one of the cards by the weights of the settings: "10~10~10~10~10~15~10~5~20", in hundredths.</summary>
internal static class GreetingCard
{
    private static readonly StartupAlertWin[] byWeight =
    [
        StartupAlertWin.Alert_None, StartupAlertWin.Alert_None, StartupAlertWin.Alert_None, StartupAlertWin.Alert_None, StartupAlertWin.Alert_None,
        StartupAlertWin.Alert_AvatarSelect, StartupAlertWin.Alert_AllShare, StartupAlertWin.Alert_GooglePlay, StartupAlertWin.Alert_None,
    ];

    /// <summary>Whoever is signed in already is now and then shown how to bring friends instead.</summary>
    internal static StartupAlertWin Pick(string weights, bool signedIn, Draw draw)
    {
        string[] fields = weights.Split('~');
        if (fields.Length < byWeight.Length) return StartupAlertWin.Alert_None;

        int left = draw(0, 100), field = 0;
        while (field < byWeight.Length && (left -= Tables.Whole(fields[field], out int weight) ? weight : 0) >= 0) field++;
        StartupAlertWin card = byWeight.ElementAtOrDefault(field);
        if (card != StartupAlertWin.Alert_GooglePlay || !signedIn) return card;
        return draw(0, 6) == 4 ? StartupAlertWin.Alert_AllShare : StartupAlertWin.Alert_None;
    }
}
