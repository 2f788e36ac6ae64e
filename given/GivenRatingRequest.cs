/*
 * Gives RatingRequest further names for its storage keys, counters, mail texts and actions, and
 * reaches the private ones through accessors. The instance members work on the request they are
 * called on, but the static nRateItFinished looks up the request of the current screens. Two key
 * strings are in a State object for each request, found through a weak table. The enum and the
 * struct at the end let callers write the window types behind the class name RatingRequest.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRatingRequest
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(RatingRequest request)
    {
        // The default value is enough, because the struct has no fields and its properties return
        // fixed values.
        public static RateItWindowTypes RateIt_WindowType => default;
        public string PREF_On10thMissionFirstTime => GetState(request).PREF_On10thMissionFirstTime;
        public string PREF_On6thMissionFirstTime => GetState(request).PREF_On6thMissionFirstTime;

        // ---- screens/dialogs/RatingRequest.cs

        public static int nTotRateItAlertCount => RatingRequest.MaxRequestCount;
        // These four keys belong to the class, so each request gives the same ones, though an
        // instance is needed to read them here.
        public string PREF_RateIt_Finished => RatingRequest.RequestAnsweredKey;
        public string PREF_LastShownTime => RatingRequest.LastRequestTimeKey;
        public string PREF_ShownCount => RatingRequest.RequestCountKey;
        public string PREF_ChaseLastShownTime => RatingRequest.LastChaseRequestTimeKey;
        // Returns the field august2017, so don't rely on the date in this property's own name when
        // working with the times below.
        public DateTime Jan1st1970 => Private.august2017();
        public static int nRateItFinished
        {
            // Reads 0 while the screens have no rating request, the same as for a request that is
            // still unanswered.
            get => Screens.RatingRequest is { } rating && Private.hasAnsweredRequest(rating) ? 1 : 0;
            set
            {
                // Each value but 0 means answered, so 5 reads back as 1. Without a request the
                // value is dropped, and a request created later doesn't get it.
                if (Screens.RatingRequest is { } rating) Private.hasAnsweredRequest(rating) = value != 0;
            }
        }
        public ref bool bShowRateItAlert => ref request.IsRatingDialogPending;
        public ref int nRateItShownCount => ref request.RequestCount;
        public ref int nGivenStarCount => ref request.ChosenStarCount;
        public ref float lastRateItShowTime => ref Private.lastRequestTime(request);
        public ref float chaseRateItLastShownTime => ref Private.lastChaseRequestTime(request);
        // The casts check nothing: a number that matches no RatingView is stored as it is and read
        // back unchanged.
        public int nRateAlertWindow { get => (int)request.CurrentRatingView; set => request.CurrentRatingView = (RatingRequest.RatingView)value; }
        public ref string gameName => ref Private.reportedProductName(request);
        public ref string subjTxt => ref request.FeedbackSubject;
        public ref string toSupportMail => ref request.SupportEmailAddress;
        public ref string bodyTxt => ref request.FeedbackText;
        public float currentTimeInSeconds() => Private.GetSecondsSinceAugust2017(request);
        // Returns no answer, in spite of its name. AskAfterMission gets the mission number and
        // decides what follows.
        public void canShowRateItAlert(int missionIDx) => request.AskAfterMission(missionIDx);
        public void OnShowEvent() => request.AskForRatingAndCountRequest();
        public void ForceShowRateitAlert() => request.AskAfterChase();
        public void InitAskRateit() => request.AskForRating();
        public void setRateitFinished() => request.StopAskingForRating();
        public void RateitNow() => request.OpenRatingPage();
        public void sendMail() => request.SendFeedback();
        // The first null only fills the parameter that names the class, and the last one means
        // that nobody is told of the reply. The request itself isn't used. The caller has to run
        // the returned enumerator, as nothing here advances it.
        public IEnumerator<Wait> WaitForRateItRequest(string rateItURL, Dictionary<string, string> deviceDetails) =>
            Private.PostFeedback(null, rateItURL, deviceDetails, null);
    }

    private sealed class State
    {
        /// <summary>
        /// The same two strings for each request, and readonly, so that a key can't change between
        /// writing a value and looking it up.
        /// </summary>
        public readonly string PREF_On10thMissionFirstTime = "sdnfjcbpiw7ef737rjngl", PREF_On6thMissionFirstTime = "nbmhkjyitiiriiiiiiiqqqq";
    }

    private static readonly ConditionalWeakTable<RatingRequest, State> states = [];
    private static State GetState(RatingRequest request) => states.GetOrCreateValue(request);

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern float GetSecondsSinceAugust2017(RatingRequest owner);
        /// <summary>
        /// For a static field, the parameter only tells the runtime which class to search. Its
        /// value is ignored, so callers leave it out.
        /// </summary>
        [UnsafeAccessor(StaticField)] public static extern ref DateTime august2017(RatingRequest? type = null);
        [UnsafeAccessor(Field)] public static extern ref bool hasAnsweredRequest(RatingRequest owner);
        [UnsafeAccessor(Field)] public static extern ref float lastChaseRequestTime(RatingRequest owner);
        [UnsafeAccessor(Field)] public static extern ref float lastRequestTime(RatingRequest owner);
        /// <summary>
        /// The class parameter comes first and is not passed on. The others must match the
        /// parameters of the static method in type and order.
        /// </summary>
        [UnsafeAccessor(StaticMethod)]
        public static extern IEnumerator<Wait> PostFeedback(RatingRequest? type, string url, Dictionary<string, string> form, Action<bool>? onReply);
        [UnsafeAccessor(Field)] public static extern ref string reportedProductName(RatingRequest owner);
    }
}

/// <summary>
/// The values run from 0 to 3 in this order. Comparing them with nRateAlertWindow, a plain number
/// cast from RatingView, relies on both enums using the same numbers, so don't reorder them.
/// </summary>
public enum RateIt_WindowType { RWT_AskRateIt, RWT_RateNow, RWT_Feedback, RWT_None }

/// <summary>
/// The values, for expressions such as `RatingRequest.RateIt_WindowType.RWT_RateNow`. An enum can't be nested in a class from outside.
/// </summary>
public readonly struct RateItWindowTypes
{
    /// <summary>
    /// These are instance properties because they are read through the value that
    /// RatingRequest.RateIt_WindowType returns, where C# doesn't allow static members or constants.
    /// For the same reason they can't serve as case labels.
    /// </summary>
    public RateIt_WindowType RWT_AskRateIt => RateIt_WindowType.RWT_AskRateIt;
    public RateIt_WindowType RWT_RateNow => RateIt_WindowType.RWT_RateNow;
    public RateIt_WindowType RWT_Feedback => RateIt_WindowType.RWT_Feedback;
    public RateIt_WindowType RWT_None => RateIt_WindowType.RWT_None;
}
