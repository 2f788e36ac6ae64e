using System.Globalization;
using System.Runtime.InteropServices;
using Engine;
using Wire;

namespace Game;

/// <summary>Decides when the game asks the player to rate it, and handles the answer. A player who has answered is never asked again.</summary>
public sealed partial class RatingRequest
{
    /// <summary>The views of the dialog that asks for a rating.</summary>
    public enum RatingView { Stars, RateNow, Feedback, None }

    internal const int MaxRequestCount = 7;

    internal const string RequestAnsweredKey = "juairunvm4tnbjaseb", LastRequestTimeKey = "vukodhvo84t94ubf",
        RequestCountKey = "gre9jg0asndkmokpo9jgr";
    internal const string LastChaseRequestTimeKey = "assdddddasasdasdastiir", AskedAfterMissionKeyPrefix = "RateItLevel_";
    private const double MinIdleSecondsBeforeDialog = 1; // the seconds without a touch before the dialog opens
    private const int SecondsPerDay = Constants.SecondsPerDay;

    // The player is asked again two days after each of the first three requests, and a week after each later one.
    private const int RequestCountWithShortInterval = 3, LongIntervalSeconds = 7 * SecondsPerDay, ShortIntervalSeconds = 2 * SecondsPerDay;

    // The stored times are seconds since this moment.
    private static readonly DateTime august2017 = new(2017, 8, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Whether the player has answered. A player who has answered is never asked again.</summary>
    private bool hasAnsweredRequest;

    /// <summary>Whether the rating dialog is open or waiting to open.</summary>
    public bool IsRatingDialogPending;

    public int RequestCount, ChosenStarCount;
    private float lastRequestTime, lastChaseRequestTime;

    public RatingView CurrentRatingView;

    /// <summary>The missions after which the game may ask for a rating, from the remote settings.</summary>
    private readonly List<int> missionNumbersFollowedByRequest = [];

    public string FeedbackSubject = "Pelloran feedback ", SupportEmailAddress = BuildSettings.SupportEmailAddress, FeedbackText = "";
    private readonly string reportedProductName = "Pelloran";

    // Whether the rating dialog couldn't open, because the player had left the result. It then opens after the next mission.
    private bool wasLastRequestSkipped;

    private readonly Screens screens;
    private readonly PlayerIdentity identity;

    internal RatingRequest(Screens screens, PlayerIdentity identity)
    {
        (this.screens, this.identity) = (screens, identity);
        lastRequestTime = SaveData.Get(LastRequestTimeKey, 0f);
        RequestCount = SaveData.Get(RequestCountKey, 0);
        hasAnsweredRequest = SaveData.Get(RequestAnsweredKey, 0) != 0;
        lastChaseRequestTime = SaveData.Get(LastChaseRequestTimeKey, 0);
    }

    /// <summary>Reads the missions after which the game may ask, such as "6~10". Stops at the first invalid number.</summary>
    internal void ApplyRemoteSettings(RemoteSettings settings)
    {
        foreach (string text in settings.GetText("rateit_levels").Split('~'))
        {
            if (!TableCell.TryParseInt(text, out int missionNumber)) return;
            missionNumbersFollowedByRequest.Add(missionNumber);
        }
    }

    private float GetSecondsSinceAugust2017() => (float)(Clock.UtcNow - august2017).TotalSeconds;

    // ---- When to ask

    /// <summary>Asks for a rating after certain missions, which the remote settings define, and every few days after the first request.</summary>
    /// <param name="missionNumber">The number of the mission, from 1.</param>
    internal void AskAfterMission(int missionNumber)
    {
        if (wasLastRequestSkipped && !hasAnsweredRequest)
        {
            AskForRating();
            return;
        }
        if (RequestCount >= MaxRequestCount || hasAnsweredRequest) return;

        string levelKey = AskedAfterMissionKeyPrefix + missionNumber;
        if (missionNumbersFollowedByRequest.Contains(missionNumber) && SaveData.Get(levelKey, 0) == 0)
        {
            SaveData.Set(levelKey, 1);
            AskForRatingAndCountRequest();
        }
        else if (RequestCount > 0)
        {
            int intervalSeconds = RequestCount <= RequestCountWithShortInterval ? ShortIntervalSeconds : LongIntervalSeconds;
            float secondsSinceRequest = StoredTime.GetElapsedTime(ref lastRequestTime, GetSecondsSinceAugust2017(), LastRequestTimeKey);
            if (secondsSinceRequest >= intervalSeconds) AskForRatingAndCountRequest();
        }
    }

    /// <summary>Asks for a rating, and counts the request.</summary>
    internal void AskForRatingAndCountRequest()
    {
        StoredTime.SetToCurrentTime(ref lastRequestTime, GetSecondsSinceAugust2017(), LastRequestTimeKey);
        SaveData.Set(RequestCountKey, ++RequestCount);
        SaveData.Save();
        AskForRating();
    }

    /// <summary>Asks for a rating after a very good chase, but at most once a day.</summary>
    internal void AskAfterChase()
    {
        float currentTime = GetSecondsSinceAugust2017();
        if (hasAnsweredRequest) return;
        if (StoredTime.GetElapsedTime<float, int>(ref lastChaseRequestTime, currentTime, LastChaseRequestTimeKey) <= SecondsPerDay) return;
        StoredTime.SetToCurrentTime<float, int>(ref lastChaseRequestTime, currentTime, LastChaseRequestTimeKey);
        AskForRating();
    }

    internal void AskForRating()
    {
        CurrentRatingView = RatingView.Stars;
        IsRatingDialogPending = true; // set at once, so that no other dialog opens before this one
        CoroutineRunner.StartCoroutine(ShowRatingDialogWhenIdle());
        Analytics.ReportDialog("RateIt");
        Analytics.ReportRatingDialog("AskRateIt");
    }

    // Opens the rating dialog when the player has been idle for a moment. Cancels the request if the player leaves the result first, because the dialog
    // would otherwise cover the next screen while the player is choosing something there.
    private IEnumerator<Wait> ShowRatingDialogWhenIdle()
    {
        yield return Wait.NextFrame; // the result opens in the frame of the request
        GameScreen screen = screens.CurrentScreen;
        yield return Wait.Seconds(MissionResultScreen.SecondsUntilStarsLanded);
        yield return Wait.For(() => screens.CurrentScreen != screen
            || screens.IsScreenIdle && TapDispatcher.SecondsSinceLastPress > MinIdleSecondsBeforeDialog);
        wasLastRequestSkipped = screens.CurrentScreen != screen;
        IsRatingDialogPending = !wasLastRequestSkipped;
        if (IsRatingDialogPending) screens.RatingDialog.Show();
    }

    // ---- Handling the answer

    internal void StopAskingForRating()
    {
        hasAnsweredRequest = true;
        SaveData.Set(RequestAnsweredKey, 1);
        SaveData.Save();
        IsRatingDialogPending = false;
        CurrentRatingView = RatingView.None;
    }

    /// <summary>Opens the page where the game can be rated.</summary>
    internal void OpenRatingPage()
    {
        ExternalLinks.OpenInstallPage();
        Analytics.ReportRatingDialog("PlayStore");
    }

    // Whether this version was built with an e-mail address to which players can write.
    private bool HasSupportAddress => !SupportEmailAddress.EndsWith("@localhost", StringComparison.Ordinal);

    /// <summary>The e-mail address or the name of the server that receives feedback. Null if nobody except the player would receive it.</summary>
    internal string? FeedbackRecipient =>
        HasSupportAddress ? SupportEmailAddress : !Server.IsLocal && Server.Address is { } serverAddress ? new Uri(serverAddress).Host : null;

    /// <summary>Sends the player's feedback to the server. If there is a support address, also opens the feedback as a draft in the e-mail program.</summary>
    /// <param name="onReply">Receives whether the server has accepted the feedback.</param>
    internal void SendFeedback(Action<bool>? onReply = null)
    {
        string operatingSystem = RuntimeInformation.OSDescription;
        string deviceModel = string.Create(CultureInfo.InvariantCulture, $"{RuntimeInformation.OSArchitecture}, {Environment.ProcessorCount} cores");
        string deviceDescription = $"\n\n\n\n\nSend From :\nGame Version : {GameVersion.InstalledVersionText}\nOperating System : {operatingSystem}"
            + $"\nDevice Name : {Environment.MachineName}\nDevice Model Number : {deviceModel}";
        string subject = EscapeForUrl(FeedbackSubject), body = EscapeForUrl(FeedbackText + deviceDescription);
        if (HasSupportAddress) ExternalLinks.TryOpen($"mailto:{EscapeForUrl(SupportEmailAddress)}?subject={subject}&body={body}");
        if (Server.Address is { } serverAddress)
            CoroutineRunner.StartCoroutine(PostFeedback(serverAddress + ServerPaths.FeedbackForm, new()
            {
                ["gameName"] = reportedProductName, ["email_id"] = "UserName", ["fdbk"] = EscapeForUrl(FeedbackText),
                ["versn"] = GameVersion.InstalledVersionText,
                ["os"] = operatingSystem, ["model"] = deviceModel, ["dID"] = identity.DeviceId,
            }, onReply));
        else onReply?.Invoke(false);
        Analytics.ReportRatingDialog("FeedBackMail");
    }

    private static IEnumerator<Wait> PostFeedback(string url, Dictionary<string, string> form, Action<bool>? onReply)
    {
        WebReply reply = Web.PostForm(url, form);
        yield return reply.WaitUntilDone;
        onReply?.Invoke(reply.IsSuccess);
    }

    private static string EscapeForUrl(string text) => Uri.EscapeDataString(text);
}
