using System.Globalization;
using System.Runtime.InteropServices;
using Engine;
using Wire;

namespace Game;

/// <summary>Decides when the game asks the player to rate it, and handles the answer. A player who has answered is never asked again.</summary>
public sealed partial class QEL_RateIt
{
    /// <summary>The views of the dialog that asks for a rating.</summary>
    public enum RateIt_WindowType { RWT_AskRateIt, RWT_RateNow, RWT_Feedback, RWT_None }

    public const int nTotRateItAlertCount = 7;

    public readonly string PREF_RateIt_Finished = "juairunvm4tnbjaseb", PREF_LastShownTime = "vukodhvo84t94ubf", PREF_ShownCount = "gre9jg0asndkmokpo9jgr";
    public readonly string PREF_ChaseLastShownTime = "assdddddasasdasdastiir";

    private const string AskedAtLevelKeyPrefix = "RateItLevel_";
    private const double IdleSecondsBeforeDialog = 1; // the seconds without a touch before the dialog opens
    private const int SecondsPerDay = QEL_Constants.SECONDS_PER_DAY;

    // The player is asked again two days after each of the first three requests, and a week after each later one.
    private const int RequestsWithShortInterval = 3, LongIntervalSeconds = 7 * SecondsPerDay, ShortIntervalSeconds = 2 * SecondsPerDay;

    /// <summary>The time from which this class counts seconds. It is in 2017, although its name says 1970.</summary>
    public readonly DateTime Jan1st1970 = new(2017, 8, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>1 if the player has answered and is never asked again, otherwise 0.</summary>
    public static int nRateItFinished;

    /// <summary>Whether the rating dialog is open or waiting to open.</summary>
    public bool bShowRateItAlert;

    public int nRateItShownCount, nGivenStarCount;
    public float lastRateItShowTime, chaseRateItLastShownTime;

    /// <summary>The current view of the rating dialog, as a <see cref="RateIt_WindowType"/>.</summary>
    public int nRateAlertWindow;

    public string gameName = "Pelloran", subjTxt = "Pelloran feedback ", toSupportMail = BuildSettings.SupportEmailAddress, bodyTxt = "";

    // Whether the rating dialog couldn't open, because the player had begun the next run. It then opens after the next mission.
    private bool wasLastRequestSkipped;

    public QEL_RateIt()
    {
        lastRateItShowTime = StoredPreferences._Get(PREF_LastShownTime, 0f);
        nRateItShownCount = StoredPreferences._Get(PREF_ShownCount, 0);
        nRateItFinished = StoredPreferences._Get(PREF_RateIt_Finished, 0);
        chaseRateItLastShownTime = StoredPreferences._Get(PREF_ChaseLastShownTime, 0);
    }

    private static QEL_Preference StoredPreferences => QEL_Preference.getInstance();
    private static QEL_Hero Hero => QEL_GameView.pHero;

    public float currentTimeInSeconds() => (float)(Clock.UtcNow - Jan1st1970).TotalSeconds;

    // ---- When to ask

    /// <summary>Asks for a rating after certain missions, which the remote settings define, and every few days after the first request.</summary>
    /// <param name="missionIDx">The number of the mission, from 1.</param>
    public void canShowRateItAlert(int missionIDx)
    {
        if (wasLastRequestSkipped && nRateItFinished != 1)
        {
            InitAskRateit();
            return;
        }
        if (nRateItShownCount >= nTotRateItAlertCount || nRateItFinished == 1) return;

        string levelKey = AskedAtLevelKeyPrefix + missionIDx;
        if (QEL_GameView.rateitLevels.Contains(missionIDx) && StoredPreferences._Get(levelKey, 0) == 0)
        {
            StoredPreferences._Set(levelKey, 1);
            OnShowEvent();
        }
        else if (nRateItShownCount > 0)
        {
            int intervalSeconds = nRateItShownCount <= RequestsWithShortInterval ? ShortIntervalSeconds : LongIntervalSeconds;
            if (StoredTime.GetElapsedTime(ref lastRateItShowTime, currentTimeInSeconds(), PREF_LastShownTime) >= intervalSeconds) OnShowEvent();
        }
    }

    /// <summary>Asks for a rating, and counts the request.</summary>
    public void OnShowEvent()
    {
        StoredTime.SetToCurrentTime(ref lastRateItShowTime, currentTimeInSeconds(), PREF_LastShownTime);
        StoredPreferences._Set(PREF_ShownCount, ++nRateItShownCount);
        InitAskRateit();
    }

    /// <summary>Asks for a rating after a very good chase, but at most once a day.</summary>
    public void ForceShowRateitAlert()
    {
        float currentTime = currentTimeInSeconds();
        if (nRateItFinished == 1 || StoredTime.GetElapsedTime<float, int>(ref chaseRateItLastShownTime, currentTime, PREF_ChaseLastShownTime) <= SecondsPerDay)
            return;
        StoredTime.SetToCurrentTime<float, int>(ref chaseRateItLastShownTime, currentTime, PREF_ChaseLastShownTime);
        InitAskRateit();
    }

    public void InitAskRateit()
    {
        nRateAlertWindow = (int)RateIt_WindowType.RWT_AskRateIt;
        bShowRateItAlert = true; // set at once, so that no other dialog opens before this one
        Coroutiner.StartCoroutine(ShowRatingDialogWhenIdle());
        Hero.post_Analytics_Popup("RateIt");
        Hero.post_Analytics_RateIt("AskRateIt");
    }

    // Opens the rating dialog when the player has been idle for a moment. Cancels the request if the next run begins first.
    private IEnumerator<Wait> ShowRatingDialogWhenIdle()
    {
        yield return Wait.Seconds(MissionEndManager.SecondsUntilStarsLanded);
        yield return Wait.For(static () => QEL_GameView.CurrentScreenProperties.BelongsToRun
            || QEL_GameView.IsScreenIdle && TapDispatcher.SecondsSinceLastPress > IdleSecondsBeforeDialog);
        wasLastRequestSkipped = QEL_GameView.CurrentScreenProperties.BelongsToRun;
        bShowRateItAlert = !wasLastRequestSkipped;
        if (bShowRateItAlert) QEL_GameView.SetVisible(QEL_GameView.RateItAlertCanvas, true);
    }

    // ---- Handling the answer

    public void setRateitFinished()
    {
        nRateItFinished = 1;
        StoredPreferences._Set(PREF_RateIt_Finished, 1);
        StoredPreferences._SaveAll();
        bShowRateItAlert = false;
        nRateAlertWindow = (int)RateIt_WindowType.RWT_None;
    }

    /// <summary>Opens the page where the game can be rated.</summary>
    public void RateitNow()
    {
        QEL_GameView.OpenInstallPage();
        Hero.post_Analytics_RateIt("PlayStore");
    }

    /// <summary>Whether anybody except the player would receive feedback: the operator of a remote server, or a support address.</summary>
    internal bool CanReceiveFeedback => !Server.IsLocal || !toSupportMail.EndsWith("@localhost", StringComparison.Ordinal);

    /// <summary>Sends the player's feedback to the server, and also opens it as a draft in the e-mail program.</summary>
    public void sendMail()
    {
        string operatingSystem = RuntimeInformation.OSDescription;
        string deviceModel = string.Create(CultureInfo.InvariantCulture, $"{RuntimeInformation.OSArchitecture}, {Environment.ProcessorCount} cores");
        string deviceDescription = $"\n\n\n\n\nSend From :\nGame Version : {QEL_GameView.GameVersionText}\nOperating System : {operatingSystem}"
            + $"\nDevice Name : {Environment.MachineName}\nDevice Model Number : {deviceModel}";
        QEL_GameView.TryOpenLink($"mailto:{EscapeForUrl(toSupportMail)}?subject={EscapeForUrl(subjTxt)}&body={EscapeForUrl(bodyTxt + deviceDescription)}");
        if (Server.Address is { } serverAddress)
            Coroutiner.StartCoroutine(WaitForRateItRequest(serverAddress + ServerPaths.Feedback, new()
            {
                ["gameName"] = gameName, ["email_id"] = "UserName", ["fdbk"] = EscapeForUrl(bodyTxt), ["versn"] = QEL_GameView.GameVersionText,
                ["os"] = operatingSystem, ["model"] = deviceModel, ["dID"] = QEL_GameView.strDeviceID,
            }));
        Hero.post_Analytics_RateIt("FeedBackMail");
    }

    // A failed request is ignored, because the player can still send the feedback as an e-mail.
    public IEnumerator<Wait> WaitForRateItRequest(string rateItURL, Dictionary<string, string> deviceDetails)
    {
        yield return Web.PostForm(rateItURL, deviceDetails).WaitUntilDone;
    }

    private static string EscapeForUrl(string text) => Uri.EscapeDataString(text);
}
