using System.Globalization;
using System.Runtime.InteropServices;
using Engine;
using Wire;

namespace Game;

/// <summary>When the game asks for stars, and what becomes of the answer. Whoever has given one is never asked again.</summary>
public sealed partial class QEL_RateIt
{
    public enum RateIt_WindowType { RWT_AskRateIt, RWT_RateNow, RWT_Feedback, RWT_None }

    public const int nTotRateItAlertCount = 7;

    public readonly string PREF_RateIt_Finished = "juairunvm4tnbjaseb", PREF_LastShownTime = "vukodhvo84t94ubf", PREF_ShownCount = "gre9jg0asndkmokpo9jgr";
    public readonly string PREF_ChaseLastShownTime = "assdddddasasdasdastiir";

    private const string AskedAtLevel = "RateItLevel_";
    private const double Pause = 1;
    private const int Day = QEL_Constants.SECONDS_PER_DAY, OftenUntil = 3, Rarely = 7 * Day, Often = 2 * Day;

    /// <summary>From here the seconds of this class count, whatever its name says.</summary>
    public readonly DateTime Jan1st1970 = new(2017, 8, 1, 0, 0, 0, DateTimeKind.Utc);

    public static int nRateItFinished;

    /// <summary>The question stands; other cards wait.</summary>
    public bool bShowRateItAlert;

    public int nRateItShownCount, nGivenStarCount;
    public float lastRateItShowTime, chaseRateItLastShownTime;

    /// <summary>Which of its views, as a <see cref="RateIt_WindowType"/>.</summary>
    public int nRateAlertWindow;

    public string gameName = "Pelloran", subjTxt = "Pelloran feedback ", toSupportMail = BuildSettings.SupportAddress, bodyTxt = "";

    // Nobody has seen the last question. It has been counted and comes again after the next win.
    private bool missed;

    public QEL_RateIt()
    {
        (lastRateItShowTime, nRateItShownCount) = (Store._Get(PREF_LastShownTime, 0f), Store._Get(PREF_ShownCount, 0));
        (nRateItFinished, chaseRateItLastShownTime) = (Store._Get(PREF_RateIt_Finished, 0), Store._Get(PREF_ChaseLastShownTime, 0));
    }

    private static QEL_Preference Store => QEL_Preference.getInstance();
    private static QEL_Hero Hero => QEL_GameView.pHero;

    public float currentTimeInSeconds() => (float)(Clock.UtcNow - Jan1st1970).TotalSeconds;

    // ---- When

    /// <summary>After a mission: at the levels that the settings name, then every few days.</summary>
    /// <param name="missionIDx">Its number, from 1.</param>
    public void canShowRateItAlert(int missionIDx)
    {
        if (missed && nRateItFinished != 1)
        {
            InitAskRateit();
            return;
        }
        if (nRateItShownCount >= nTotRateItAlertCount || nRateItFinished == 1) return;

        string level = AskedAtLevel + missionIDx;
        if (QEL_GameView.rateitLevels.Contains(missionIDx) && Store._Get(level, 0) == 0)
        {
            Store._Set(level, 1);
            OnShowEvent();
        }
        else if (nRateItShownCount > 0
            && StoredMoment.Ago(ref lastRateItShowTime, currentTimeInSeconds(), PREF_LastShownTime) >= (nRateItShownCount <= OftenUntil ? Often : Rarely)) OnShowEvent();
    }

    public void OnShowEvent()
    {
        StoredMoment.Set(ref lastRateItShowTime, currentTimeInSeconds(), PREF_LastShownTime);
        Store._Set(PREF_ShownCount, ++nRateItShownCount);
        InitAskRateit();
    }

    /// <summary>After a great chase. It has a clock of its own.</summary>
    public void ForceShowRateitAlert()
    {
        float now = currentTimeInSeconds();
        if (nRateItFinished == 1 || StoredMoment.Ago<float, int>(ref chaseRateItLastShownTime, now, PREF_ChaseLastShownTime) <= Day) return;
        StoredMoment.Set<float, int>(ref chaseRateItLastShownTime, now, PREF_ChaseLastShownTime);
        InitAskRateit();
    }

    public void InitAskRateit()
    {
        nRateAlertWindow = (int)RateIt_WindowType.RWT_AskRateIt;
        bShowRateItAlert = true; // at once: other cards don't come first
        Coroutiner.StartCoroutine(showAfterStars());
        Hero.post_Analytics_Popup("RateIt");
        Hero.post_Analytics_RateIt("AskRateIt");
    }

    // First he sees what he has won, whatever card is there already, and the boards. Whoever hurries on into the next run isn't held up.
    private IEnumerator<Wait> showAfterStars()
    {
        yield return Wait.Seconds(MissionEndManager.StarsLand);
        yield return Wait.For(static () => QEL_GameView.Sheet.BelongsToRun || QEL_GameView.ScreenIsFree && Taps.SecondsAtRest > Pause);
        missed = QEL_GameView.Sheet.BelongsToRun;
        bShowRateItAlert = !missed;
        if (bShowRateItAlert) QEL_GameView.show(QEL_GameView.RateItAlertCanvas, true);
    }

    // ---- What becomes of it

    public void setRateitFinished()
    {
        nRateItFinished = 1;
        Store._Set(PREF_RateIt_Finished, 1);
        Store._SaveAll();
        bShowRateItAlert = false;
        nRateAlertWindow = (int)RateIt_WindowType.RWT_None;
    }

    /// <summary>To the page where the game can be rated.</summary>
    public void RateitNow()
    {
        QEL_GameView.showInstallPage();
        Hero.post_Analytics_RateIt("PlayStore");
    }

    /// <summary>Somebody reads them: who keeps the server, or whose address the game was built with.</summary>
    internal bool LettersArrive => !Server.OnlyHere || !toSupportMail.EndsWith("@localhost", StringComparison.Ordinal);

    /// <summary>What he has written goes to the server, and into a mail that he can still change.</summary>
    public void sendMail()
    {
        string system = RuntimeInformation.OSDescription;
        string model = string.Create(CultureInfo.InvariantCulture, $"{RuntimeInformation.OSArchitecture}, {Environment.ProcessorCount} cores");
        string device = $"\n\n\n\n\nSend From :\nGame Version : {QEL_GameView.Version}\nOperating System : {system}"
            + $"\nDevice Name : {Environment.MachineName}\nDevice Model Number : {model}";
        QEL_GameView.goOutside($"mailto:{escaped(toSupportMail)}?subject={escaped(subjTxt)}&body={escaped(bodyTxt + device)}");
        if (Server.Address is { } server)
            Coroutiner.StartCoroutine(WaitForRateItRequest(server + Paths.Feedback, new()
            {
                ["gameName"] = gameName, ["email_id"] = "UserName", ["fdbk"] = escaped(bodyTxt), ["versn"] = QEL_GameView.Version, ["os"] = system,
                ["model"] = model, ["dID"] = QEL_GameView.strDeviceID,
            }));
        Hero.post_Analytics_RateIt("FeedBackMail");
    }

    // Whether it arrives or not, the letter lies in his mail too.
    public IEnumerator<Wait> WaitForRateItRequest(string rateItURL, Dictionary<string, string> deviceDetails)
    {
        yield return Web.Post(rateItURL, deviceDetails).Arrival;
    }

    private static string escaped(string text) => Uri.EscapeDataString(text);
}
