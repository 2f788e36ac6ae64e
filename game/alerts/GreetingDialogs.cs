namespace Game;

/// <summary>The dialogs that can greet the player on the home screen.</summary>
public enum StartupAlertWin { Alert_None = 0, Alert_FaceBook = 5, Alert_GDPR = 6, Alert_AvatarSelect = 8, Alert_AllShare = 10, Alert_GooglePlay = 11 }

/// <summary>
/// Chooses a random dialog that greets the player on the home screen. The remote settings contain the probability of each dialog in percent.
/// </summary>
internal static class GreetingDialogs
{
    private static readonly StartupAlertWin[] dialogsInSettingsOrder =
    [
        StartupAlertWin.Alert_None, StartupAlertWin.Alert_None, StartupAlertWin.Alert_None, StartupAlertWin.Alert_None, StartupAlertWin.Alert_None,
        StartupAlertWin.Alert_AvatarSelect, StartupAlertWin.Alert_AllShare, StartupAlertWin.Alert_GooglePlay, StartupAlertWin.Alert_None,
    ];

    /// <summary>
    /// Returns a random dialog. If the player is already signed in, replaces the sign-in dialog by none, or sometimes by the one for inviting
    /// friends.
    /// </summary>
    internal static StartupAlertWin ChooseRandom(string percentages, bool isSignedIn, RandomInRange randomInRange)
    {
        string[] dialogPercentages = percentages.Split('~');
        if (dialogPercentages.Length < dialogsInSettingsOrder.Length) return StartupAlertWin.Alert_None;

        int[] weights = [.. dialogsInSettingsOrder.Select((_, i) => TableCell.TryParseInt(dialogPercentages[i], out int percent) ? percent : 0)];
        StartupAlertWin dialog = dialogsInSettingsOrder[WeightedChoice.FindIndex(weights, randomInRange(0, 100))];
        if (dialog != StartupAlertWin.Alert_GooglePlay || !isSignedIn) return dialog;
        return randomInRange(0, 6) == 4 ? StartupAlertWin.Alert_AllShare : StartupAlertWin.Alert_None;
    }
}
