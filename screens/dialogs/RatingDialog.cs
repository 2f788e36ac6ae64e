using System.Globalization;
using Engine;
using static Game.RatingRequest;

namespace Game;

/// <summary>
/// Dialog that asks for a rating of one to five stars. Up to three stars lead to a feedback form, five stars to the web page for ratings.
/// </summary>
public sealed class RatingDialog : PanelComponent
{
    internal const int MaxStars = 5;
    private const float ThanksMessageSeconds = 1; // how long the dialog thanks the player for five stars

    private SceneObject starsView = null!, rateNowView = null!, feedbackForm = null!;
    private Image[] starImages = [];
    private Picture[] facePictures = [];
    private Text thanksText = null!, supportAddressText = null!;
    private Text likeQuestionText = null!, thanksForPlayingText = null!;
    private Text feedbackSubjectText = null!;
    public InputField FeedbackInput = null!;

    /// <summary>The button that opens the feedback form.</summary>
    private SceneObject feedbackButton = null!;

    private SceneObject sendButton = null!, sendingIcon = null!;

    private static RatingRequest RatingRequest => Screens.RatingRequest;

    public override void OnCreated()
    {
        starsView = Object.GetWidget("AskRateItBg");
        rateNowView = Object.GetWidget("RateItNow");
        feedbackForm = Object.GetWidget("FeedBackView");
        starImages = [.. Enumerable.Range(1, MaxStars).Select(starNumber => starsView.GetWidget<Image>($"G{starNumber}"))];
        facePictures = [.. starImages.Select(static star => star.Picture!)];
        thanksText = starsView.GetWidget<Text>("ThanksForFeedback");
        feedbackButton = starsView.GetWidget("Feedback");
        likeQuestionText = rateNowView.GetWidget<Text>("LikeBRM");
        thanksForPlayingText = rateNowView.GetWidget<Text>("ThanksForPlayTxt");
        feedbackSubjectText = feedbackForm.GetWidget<Text>("BRM_Feedback");
        supportAddressText = feedbackForm.GetWidget<Text>("Support@");
        FeedbackInput = feedbackForm.GetWidget<InputField>("InputField");
        sendButton = feedbackForm.GetWidget("SendBtn");
        sendingIcon = feedbackForm.GetWidget("Busy");
    }

    protected override void OnOpened()
    {
        likeQuestionText.Value = AddGameName(ScreenTexts.LikeGame) + ScreenTexts.QuestionMark;
        thanksForPlayingText.Value = AddGameName(ScreenTexts.ThanksForPlaying) + ScreenTexts.Comma + ScreenTexts.PleaseRateUs;
        feedbackSubjectText.Value = $": Pelloran {ScreenTexts.Feedback}";
        FeedbackInput.Value = "";
        ShowSendingIcon(false);
        foreach (Image star in starImages) star.IsEnabled = false;
        feedbackButton.IsActive = false;
        thanksText.Value = ScreenTexts.WeValueYourReviews + ScreenTexts.ReviewsImproveTheGame;
        ShowCurrentView();
    }

    // Adds the name of the game at the end of a text, or in Japanese at its beginning.
    private static string AddGameName(string text) => Language.Name == "Japanese" ? $"Pelloran{text}" : $"{text} Pelloran";

    protected override void OnClosed()
    {
        CancelAllCalls();
        RatingRequest.IsRatingDialogPending = false; // other dialogs may open again
    }

    /// <summary>
    /// Shows the view in <see cref="RatingRequest.CurrentRatingView"/>. Closes the dialog if that is <see cref="RatingView.None"/>.
    /// </summary>
    private void ShowCurrentView()
    {
        RatingView view = RatingRequest.CurrentRatingView;
        starsView.IsActive = view == RatingView.Stars;
        rateNowView.IsActive = view == RatingView.RateNow;
        feedbackForm.IsActive = view == RatingView.Feedback;
        supportAddressText.Value = ": " + RatingRequest.FeedbackRecipient;
        if (view == RatingView.None) Object.IsActive = false;
    }

    public void GiveStars(int starCount)
    {
        CancelCalls(nameof(ShowCurrentView)); // otherwise an earlier choice of five stars would close the dialog
        // All selected stars show the face that belongs to the chosen rating.
        for (int i = 0; i < MaxStars; i++)
        {
            starImages[i].IsEnabled = i < starCount;
            starImages[i].Picture = facePictures[starCount - 1];
        }
        RatingRequest.ChosenStarCount = starCount;
        feedbackButton.IsActive = starCount < MaxStars - 1 && RatingRequest.FeedbackRecipient is not null;
        thanksText.Value = feedbackButton.IsActive ? "" : AddGameName(ScreenTexts.ThanksForPlaying);

        // After StopAskingForRating, ShowCurrentView closes the dialog.
        if (starCount < MaxStars) RatingRequest.StopAskingForRating();
        else if (Online.Adverts.ShowsTextBeforeRatingPage) ShowRatingView(RatingView.RateNow);
        else
        {
            RatingRequest.OpenRatingPage();
            RatingRequest.StopAskingForRating();
            CallAfter(ThanksMessageSeconds, ShowCurrentView);
        }
        if (starCount == MaxStars - 1) Analytics.ReportRatingDialog("star_4");
    }

    public void OpenFeedbackForm()
    {
        ShowFeedbackForm();
        RatingRequest.ChosenStarCount = 0; // the subject of the feedback already contains the number
    }

    /// <summary>Opens the feedback form, and adds the number of stars to the subject of the feedback.</summary>
    private void ShowFeedbackForm()
    {
        RatingRequest.FeedbackSubject = string.Create(CultureInfo.InvariantCulture, $"Pelloran Feedback {RatingRequest.ChosenStarCount} Star");
        ShowRatingView(RatingView.Feedback);
    }

    private void ShowRatingView(RatingView view)
    {
        RatingRequest.CurrentRatingView = view;
        ShowCurrentView();
    }

    /// <summary>Sends the feedback. Does nothing if the text is empty.</summary>
    public void SubmitFeedback()
    {
        if (string.IsNullOrWhiteSpace(FeedbackInput.Value)) return;
        RatingRequest.FeedbackText = FeedbackInput.Value;
        ShowSendingIcon(true);
        RatingRequest.SendFeedback(OnFeedbackReply);
        RatingRequest.StopAskingForRating();
    }

    private void ShowSendingIcon(bool isSending)
    {
        sendButton.IsActive = !isSending;
        sendingIcon.IsActive = isSending;
    }

    // Closes the dialog, but not if sending has failed, so that the player can try again without writing the text once more.
    private void OnFeedbackReply(bool isSuccess)
    {
        ShowSendingIcon(false);
        if (isSuccess) Object.IsActive = false;
        Screens.Toast.ShowText(isSuccess ? ScreenTexts.Sent : ScreenTexts.SendingFailed);
    }

    public void OpenRatingPage()
    {
        RatingRequest.OpenRatingPage();
        RatingRequest.StopAskingForRating();
        Object.IsActive = false;
    }

    public void Close() => Hide();
}
