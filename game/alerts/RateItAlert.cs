using System.Globalization;
using Engine;
using static Game.QEL_RateIt;

namespace Game;

/// <summary>
/// Dialog that asks for a rating of one to five stars. Up to three stars lead to a feedback form, five stars to the web page for ratings.
/// </summary>
public sealed partial class RateItAlert : Component
{
    private const int MaxStars = 5;
    private const float ThanksViewSeconds = 1; // how long the dialog thanks the player for five stars

    public SceneObject AskRateitBg = null!, RateItNow = null!, FeedBackView = null!;
    public Image[] StarImages = [];
    public Picture[] SmileSprite = [];
    public Text ThanksForFeedBack = null!, Support = null!;
    public Text LikeBRM = null!, ThanksForPlayTxt = null!;
    public Text BRM_FeedBack = null!;
    public InputField InputTxt = null!;

    /// <summary>The button that opens the feedback form.</summary>
    public SceneObject GiveFeedback = null!;

    private static QEL_RateIt RatingRequest => QEL_GameView.pRateit;

    public override void OnCreated()
    {
        AskRateitBg = Object.GetWidget("AskRateItBg");
        RateItNow = Object.GetWidget("RateItNow");
        FeedBackView = Object.GetWidget("FeedBackView");
        StarImages = [.. Enumerable.Range(1, MaxStars).Select(starNumber => AskRateitBg.GetWidget<Image>($"G{starNumber}"))];
        SmileSprite = [.. StarImages.Select(static star => star.Picture!)];
        ThanksForFeedBack = AskRateitBg.GetWidget<Text>("ThanksForFeedback");
        GiveFeedback = AskRateitBg.GetWidget("Feedback");
        LikeBRM = RateItNow.GetWidget<Text>("LikeBRM");
        ThanksForPlayTxt = RateItNow.GetWidget<Text>("ThanksForPlayTxt");
        BRM_FeedBack = FeedBackView.GetWidget<Text>("BRM_Feedback");
        Support = FeedBackView.GetWidget<Text>("Support@");
        InputTxt = FeedBackView.GetWidget<InputField>("InputField");
    }

    public override void OnShown()
    {
        if (!QEL_GameView.Inst_Canvas) return;
        LikeBRM.Value = $"{QEL_Constants.Like} Pelloran?";
        ThanksForPlayTxt.Value = $"{QEL_Constants.ThanksForPlaying} Pelloran, {QEL_Constants.MomentToRateUs}";
        Support.Value = ": " + RatingRequest.toSupportMail;
        BRM_FeedBack.Value = $": Pelloran {QEL_Constants.Feedback}";
        InputTxt.Value = "";
        foreach (Image star in StarImages) star.IsEnabled = false;
        GiveFeedback.IsActive = false;
        ThanksForFeedBack.Value = QEL_Constants.AppreciateYourReviews + QEL_Constants.ImprovingThisGame;
        StarSelected();
    }

    public override void OnHidden()
    {
        CancelAllCalls();
        if (RatingRequest is not null) RatingRequest.bShowRateItAlert = false; // other dialogs may open again
    }

    /// <summary>
    /// Shows the view in <see cref="QEL_RateIt.nRateAlertWindow"/>. Closes the dialog if that is <see cref="RateIt_WindowType.RWT_None"/>.
    /// </summary>
    public void StarSelected()
    {
        var view = (RateIt_WindowType)RatingRequest.nRateAlertWindow;
        AskRateitBg.IsActive = view == RateIt_WindowType.RWT_AskRateIt;
        RateItNow.IsActive = view == RateIt_WindowType.RWT_RateNow;
        FeedBackView.IsActive = view == RateIt_WindowType.RWT_Feedback;
        if (view == RateIt_WindowType.RWT_None) Object.IsActive = false;
    }

    /// <summary>Handles a tap on a star. The name of its button is the number of stars.</summary>
    public void GiveStar()
    {
        QEL_GameView.pHero.PlayClickSound();
        if (!int.TryParse(TapDispatcher.LastTouchedButton?.Name, CultureInfo.InvariantCulture, out int starCount) || starCount is < 1 or > MaxStars) return;

        CancelCalls(nameof(StarSelected)); // otherwise an earlier choice of five stars would close the dialog
        // All selected stars show the face that belongs to the chosen rating.
        for (int i = 0; i < MaxStars; i++)
        {
            StarImages[i].IsEnabled = i < starCount;
            StarImages[i].Picture = SmileSprite[starCount - 1];
        }
        RatingRequest.nGivenStarCount = starCount;
        GiveFeedback.IsActive = starCount < MaxStars - 1 && RatingRequest.CanReceiveFeedback;
        ThanksForFeedBack.Value = GiveFeedback.IsActive ? "" : $"{QEL_Constants.ThanksForPlaying} Pelloran";

        // After setRateitFinished, StarSelected closes the dialog.
        if (starCount < MaxStars) RatingRequest.setRateitFinished();
        else if (QEL_GameView.pAds.rateITVal != 0) ShowRatingView(RateIt_WindowType.RWT_RateNow);
        else
        {
            RatingRequest.RateitNow();
            RatingRequest.setRateitFinished();
            CallAfter(ThanksViewSeconds, StarSelected);
        }
        if (starCount == MaxStars - 1) QEL_GameView.pHero.post_Analytics_RateIt("star_4");
    }

    public void FeedBackBtn()
    {
        QEL_GameView.pHero.PlayClickSound();
        FeedbackWindowOpenOnClose();
        RatingRequest.nGivenStarCount = 0; // the subject of the feedback already contains the number
    }

    /// <summary>Opens the feedback form, and adds the number of stars to the subject of the feedback.</summary>
    public void FeedbackWindowOpenOnClose()
    {
        RatingRequest.subjTxt = string.Create(CultureInfo.InvariantCulture, $"Pelloran Feedback {RatingRequest.nGivenStarCount} Star");
        ShowRatingView(RateIt_WindowType.RWT_Feedback);
    }

    private void ShowRatingView(RateIt_WindowType view)
    {
        RatingRequest.nRateAlertWindow = (int)view;
        StarSelected();
    }

    /// <summary>Sends the feedback and closes the dialog. Does nothing if the text is empty.</summary>
    public void SendBtn()
    {
        QEL_GameView.pHero.PlayClickSound();
        if (string.IsNullOrWhiteSpace(InputTxt.Value)) return;
        RatingRequest.bodyTxt = InputTxt.Value;
        RatingRequest.sendMail();
        RatingRequest.setRateitFinished();
        Object.IsActive = false;
        QEL_GameView.Start_Toast(QEL_Constants.SentSuccessToast);
    }

    public void RateBtn()
    {
        QEL_GameView.pHero.PlayClickSound();
        RatingRequest.RateitNow();
        RatingRequest.setRateitFinished();
        Object.IsActive = false;
    }

    public void closeEvent(bool sound = true)
    {
        if (sound) QEL_GameView.pHero.PlayClickSound();
        Object.IsActive = false;
    }
}
