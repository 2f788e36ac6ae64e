/*
 * Lets callers read and steer the requests for a rating under further names. The instance members
 * forward to the state and steps of the request, from asking through the chosen view to sending
 * feedback. The static finished flag goes through GameView.Rating instead, and the types at the
 * end make the window kinds reachable through the class name.
 */
using Engine;
namespace Game;

public sealed partial class RatingRequest
{
    /// <summary>
    /// The struct has no fields, so its default value is all that the expressions need.
    /// </summary>
    public static RateItWindowTypes RateIt_WindowType => default;

    public readonly string PREF_On10thMissionFirstTime = "sdnfjcbpiw7ef737rjngl", PREF_On6thMissionFirstTime = "nbmhkjyitiiriiiiiiiqqqq";

    internal ref List<int> rateitLevels => ref missionNumbers;

    // ---- alerts/RatingRequest.cs

    public const int nTotRateItAlertCount = MaxRequests;
    public string PREF_RateIt_Finished => AnsweredKey;
    public string PREF_LastShownTime => LastRequestTimeKey;
    public string PREF_ShownCount => RequestCountKey;
    public string PREF_ChaseLastShownTime => LastChaseRequestTimeKey;
    public DateTime Jan1st1970 => epoch;
    /// <summary>
    /// Turns the flag into 1 or 0 for static callers, who have no instance at hand.
    /// </summary>
    public static int nRateItFinished
    {
        // Without a rating object the answer is 0, the same as for a request that is still
        // unanswered.
        get => GameView.Rating is { } rating && rating.hasAnswered ? 1 : 0;
        set
        {
            // Without a rating object the value is dropped, so set it after GameView.Rating
            // exists.
            if (GameView.Rating is { } rating) rating.hasAnswered = value != 0;
        }
    }
    public ref bool bShowRateItAlert => ref IsAsking;
    public ref int nRateItShownCount => ref RequestCount;
    public ref int nGivenStarCount => ref ChosenStarCount;
    public ref float lastRateItShowTime => ref lastRequestTime;
    public ref float chaseRateItLastShownTime => ref lastChaseRequestTime;
    /// <summary>
    /// The casts check nothing: a number without a RatingView is stored as it is, so callers must
    /// keep to that enum's numbers.
    /// </summary>
    public int nRateAlertWindow { get => (int)CurrentView; set => CurrentView = (RatingView)value; }
    public ref string gameName => ref productName;
    public ref string subjTxt => ref FeedbackSubject;
    public ref string toSupportMail => ref SupportEmailAddress;
    public ref string bodyTxt => ref FeedbackText;
    public float currentTimeInSeconds() => CurrentTime.GetUnixSeconds();
    /// <summary>
    /// Returns no answer despite its name: it runs the step that may ask after a mission.
    /// </summary>
    public void canShowRateItAlert(int missionIDx) => AskAfterMission(missionIDx);
    public void OnShowEvent() => AskAndCountRequest();
    public void ForceShowRateitAlert() => AskAfterChase();
    public void InitAskRateit() => AskForRating();
    public void setRateitFinished() => StopAsking();
    public void RateitNow() => OpenRatingPage();
    public void sendMail() => SendFeedback();
    /// <summary>
    /// Hands the steps of PostFeedback to the caller, who has to run them.
    /// </summary>
    public IEnumerator<Wait> WaitForRateItRequest(string rateItURL, Dictionary<string, string> deviceDetails) =>
        PostFeedback(rateItURL, deviceDetails);
}

/// <summary>
/// The values count from 0 to 3 in this order, which matters wherever they are cast to int.
/// </summary>
public enum RateIt_WindowType { RWT_AskRateIt, RWT_RateNow, RWT_Feedback, RWT_None }

/// <summary>
/// The values, for expressions such as `RatingRequest.RateIt_WindowType.RWT_RateNow`. An enum can't be nested in a class from outside.
/// </summary>
public readonly struct RateItWindowTypes
{
    public RateIt_WindowType RWT_AskRateIt => RateIt_WindowType.RWT_AskRateIt;
    public RateIt_WindowType RWT_RateNow => RateIt_WindowType.RWT_RateNow;
    public RateIt_WindowType RWT_Feedback => RateIt_WindowType.RWT_Feedback;
    public RateIt_WindowType RWT_None => RateIt_WindowType.RWT_None;
}
