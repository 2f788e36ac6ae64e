namespace Game;

/// <summary>The dialogs that can greet the player on the home screen.</summary>
public enum GreetingDialog { None = 0, FaceBook = 5, GDPR = 6, AvatarSelect = 8, AllShare = 10, GooglePlay = 11 }

/// <summary>
/// Chooses a random dialog that greets the player on the home screen. The remote settings contain the probability of each dialog in percent.
/// </summary>
internal static class GreetingDialogs
{
    private static readonly GreetingDialog[] dialogsInSettingsOrder =
    [
        GreetingDialog.None, GreetingDialog.None, GreetingDialog.None, GreetingDialog.None, GreetingDialog.None,
        GreetingDialog.AvatarSelect, GreetingDialog.AllShare, GreetingDialog.GooglePlay, GreetingDialog.None,
    ];

    /// <summary>
    /// Returns a random dialog. If the player is already signed in, replaces the sign-in dialog by none, or sometimes by the one for inviting
    /// friends.
    /// </summary>
    internal static GreetingDialog ChooseRandom(string percentages, bool isSignedIn, RandomInRange randomInRange)
    {
        string[] dialogPercentages = percentages.Split('~');
        if (dialogPercentages.Length < dialogsInSettingsOrder.Length) return GreetingDialog.None;

        int[] weights = [.. dialogsInSettingsOrder.Select((_, i) => TableCell.TryParseInt(dialogPercentages[i], out int percent) ? percent : 0)];
        GreetingDialog dialog = dialogsInSettingsOrder[WeightedChoice.FindIndex(weights, randomInRange(0, 100))];
        if (dialog != GreetingDialog.GooglePlay || !isSignedIn) return dialog;
        return randomInRange(0, 6) == 4 ? GreetingDialog.AllShare : GreetingDialog.None;
    }
}
