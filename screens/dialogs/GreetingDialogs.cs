using Engine;

namespace Game;

/// <summary>The dialogs that can greet the player on the home screen.</summary>
public enum GreetingDialog { None = 0, GDPR = 6, AvatarSelect = 8, AllShare = 10, GooglePlay = 11 }

/// <summary>
/// Chooses a random dialog that greets the player on the home screen. The remote settings contain the probability of each dialog in percent.
/// </summary>
internal static class GreetingDialogs
{
    private const float MinutesBetweenGreetings = 360;

    private static readonly DateTime june2017 = new(2017, 6, 6, 0, 0, 0, DateTimeKind.Utc); // the stored times are minutes since this moment

    private static readonly GreetingDialog[] dialogsInSettingsOrder =
    [
        GreetingDialog.None, GreetingDialog.None, GreetingDialog.None, GreetingDialog.None, GreetingDialog.None,
        GreetingDialog.AvatarSelect, GreetingDialog.AllShare, GreetingDialog.GooglePlay, GreetingDialog.None,
    ];

    /// <summary>Whether the player still has to be asked for consent to usage statistics.</summary>
    internal static bool MustAskForAnalyticsConsent(Adverts adverts) =>
        SaveData.Get(AnalyticsSender.ConsentPreferenceKey, 0) == 0 && adverts.IsAnalyticsConsentRequired;

    /// <summary>
    /// Returns whether a greeting dialog may open now. If so, restarts the cooldown of six hours, which the question for consent ignores.
    /// </summary>
    internal static bool TryStartGreetingCooldown(Adverts adverts)
    {
        float lastGreetingMinutes = SaveData.Get(ScreenConstants.LastGreetingDialogTimeKey, 0f);
        float currentMinutes = (float)(Clock.UtcNow - june2017).TotalMinutes;
        float minutesSinceLast = StoredTime.GetElapsedTime(ref lastGreetingMinutes, currentMinutes, ScreenConstants.LastGreetingDialogTimeKey);
        if (!MustAskForAnalyticsConsent(adverts) && minutesSinceLast <= MinutesBetweenGreetings) return false;
        StoredTime.SetToCurrentTime(ref lastGreetingMinutes, currentMinutes, ScreenConstants.LastGreetingDialogTimeKey);
        return true;
    }

    /// <summary>Returns the question for consent if the player hasn't answered it, otherwise a random dialog.</summary>
    internal static GreetingDialog ChooseGreeting(Online online)
    {
        if (MustAskForAnalyticsConsent(online.Adverts)) return GreetingDialog.GDPR;
        string dialogPercentages = online.RemoteSettings.GetText(ScreenConstants.GreetingDialogPercentagesSettingKey);
        return ChooseRandomDialog(dialogPercentages, GamesService.IsActivated && GamesService.IsSignedIn(), RandomStreams.MainStream);
    }

    /// <summary>
    /// Returns a random dialog. If the player is already signed in, replaces the sign-in dialog by none, or sometimes by the one for inviting
    /// friends.
    /// </summary>
    internal static GreetingDialog ChooseRandomDialog(string percentagesText, bool isSignedIn, RandomInRange randomInRange)
    {
        string[] dialogPercentages = percentagesText.Split('~');
        if (dialogPercentages.Length < dialogsInSettingsOrder.Length) return GreetingDialog.None;

        int[] weights = [.. dialogsInSettingsOrder.Select((_, i) => TableCell.TryParseInt(dialogPercentages[i], out int percent) ? percent : 0)];
        GreetingDialog dialog = dialogsInSettingsOrder[WeightedChoice.FindIndex(weights, randomInRange(0, 100))];
        if (dialog != GreetingDialog.GooglePlay || !isSignedIn) return dialog;
        return randomInRange(0, 6) == 4 ? GreetingDialog.AllShare : GreetingDialog.None;
    }
}
