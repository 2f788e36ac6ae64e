/*
 * Offers the parts and actions of the rating dialog under further names. Texts without a field are
 * searched by widget path at each read, while the ref properties lead straight to the dialog's
 * fields. The button methods pass control on to the methods that switch between the stars, the
 * rating view and the feedback form.
 */
using Engine;

namespace Game;

public sealed partial class RatingDialog
{
    /// <summary>
    /// The path is relative to Object and must match the widget tree.
    /// </summary>
    public Text RateYourExp => Object.GetWidget<Text>("AskRateItBg/RateYourExp");
    public Text WeAppreciateTxt => Object.GetWidget<Text>("RateItNow/WeAppreciateTxt");
    public Text RateItTxt => Object.GetWidget<Text>("RateItNow/RateBtn/RateItTxt");
    public Text SendFeedBack => Object.GetWidget<Text>("FeedBackView/SendFeedBack");
    public Text To => Object.GetWidget<Text>("FeedBackView/To");
    public Text Subject => Object.GetWidget<Text>("FeedBackView/Subject");
    public Text Message => Object.GetWidget<Text>("FeedBackView/Message");
    public Text PlaceTxt => Object.GetWidget<Text>("FeedBackView/InputField/Placeholder");
    public Text SendTxt => Object.GetWidget<Text>("FeedBackView/SendBtn/SendTxt");

    /// <summary>
    /// Being a reference, it lets a caller replace the whole array, which assignStarSprites then
    /// uses.
    /// </summary>
    public ref Image[] StarImages => ref starImages;

    public void onDisable() => OnHidden();

    public void assignStarSprites()
    {
        // Both arrays must hold at least MaxStars entries, since the index isn't checked against
        // their lengths.
        for (int i = 0; i < MaxStars; i++) starImages[i].Picture = facePictures[i];
    }

    // ---- alerts/RatingDialog.cs

    public ref SceneObject AskRateitBg => ref starsView;
    public ref SceneObject RateItNow => ref rateNowView;
    public ref SceneObject FeedBackView => ref feedbackForm;
    public ref Picture[] SmileSprite => ref facePictures;
    public ref Text ThanksForFeedBack => ref thanksText;
    public ref Text Support => ref supportAddressText;
    public ref Text LikeBRM => ref likeQuestionText;
    public ref Text ThanksForPlayTxt => ref thanksForPlayingText;
    public ref Text BRM_FeedBack => ref subjectText;
    public ref InputField InputTxt => ref FeedbackInput;
    public ref SceneObject GiveFeedback => ref feedbackButton;
    /// <summary>
    /// Takes no star number: the view follows from state that was set before the call.
    /// </summary>
    public void StarSelected() => ShowCurrentView();
    public void FeedBackBtn() => OpenFeedbackForm();
    public void FeedbackWindowOpenOnClose() => ShowFeedbackForm();
    public void SendBtn() => SubmitFeedback();
    public void RateBtn() => OpenRatingPage();
    public void closeEvent(bool sound = true) => Close(sound);
}
