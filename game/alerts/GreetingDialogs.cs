namespace Game;

/// <summary>The dialogs that can greet the player on the home screen.</summary>
public enum StartupAlertWin { Alert_None = 0, Alert_FaceBook = 5, Alert_GDPR = 6, Alert_AvatarSelect = 8, Alert_AllShare = 10, Alert_GooglePlay = 11 }

/// <summary>Chooses one of these dialogs at random. Their weights come from the settings, such as "10~10~10~10~10~15~10~5~20", in percent.</summary>
internal static class GreetingDialogs
{
    private static readonly StartupAlertWin[] dialogs =
    [
        StartupAlertWin.Alert_None, StartupAlertWin.Alert_None, StartupAlertWin.Alert_None, StartupAlertWin.Alert_None, StartupAlertWin.Alert_None,
        StartupAlertWin.Alert_AvatarSelect, StartupAlertWin.Alert_AllShare, StartupAlertWin.Alert_GooglePlay, StartupAlertWin.Alert_None,
    ];

    /// <summary>
    /// Returns the chosen dialog. A player who is already signed in gets none in place of the one for
    /// signing in, or sometimes the one for inviting friends.
    /// </summary>
    internal static StartupAlertWin Pick(string weights, bool signedIn, Draw draw)
    {
        string[] fields = weights.Split('~');
        if (fields.Length < dialogs.Length) return StartupAlertWin.Alert_None;

        int left = draw(0, 100), field = 0;
        while (field < dialogs.Length && (left -= TableCell.TryParseInt(fields[field], out int weight) ? weight : 0) >= 0) field++;
        StartupAlertWin chosen = dialogs.ElementAtOrDefault(field);
        if (chosen != StartupAlertWin.Alert_GooglePlay || !signedIn) return chosen;
        return draw(0, 6) == 4 ? StartupAlertWin.Alert_AllShare : StartupAlertWin.Alert_None;
    }
}
