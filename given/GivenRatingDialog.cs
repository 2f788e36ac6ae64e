/*
 * Gives RatingDialog further names for its texts, views and button actions. The first group of
 * texts is found by path below the dialog's object at each read, while the ref properties lead to
 * fields of the dialog and can replace what it uses. The button methods hand an action of the
 * dialog to ButtonHandler.Call, whereas StarSelected and FeedbackWindowOpenOnClose call the
 * private view methods directly. Which view is current is not stored here but in the RatingRequest
 * of the screens, which onDisable resets.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRatingDialog
{
    extension(RatingDialog dialog)
    {
        // The path must match the names of the objects in the scene, so renaming one there breaks
        // the lookup without a build error. The same holds for the eight texts below.
        public Text RateYourExp => dialog.Object.GetWidget<Text>("AskRateItBg/RateYourExp");
        public Text WeAppreciateTxt => dialog.Object.GetWidget<Text>("RateItNow/WeAppreciateTxt");
        public Text RateItTxt => dialog.Object.GetWidget<Text>("RateItNow/RateBtn/RateItTxt");
        public Text SendFeedBack => dialog.Object.GetWidget<Text>("FeedBackView/SendFeedBack");
        public Text To => dialog.Object.GetWidget<Text>("FeedBackView/To");
        public Text Subject => dialog.Object.GetWidget<Text>("FeedBackView/Subject");
        public Text Message => dialog.Object.GetWidget<Text>("FeedBackView/Message");
        public Text PlaceTxt => dialog.Object.GetWidget<Text>("FeedBackView/InputField/Placeholder");
        public Text SendTxt => dialog.Object.GetWidget<Text>("FeedBackView/SendBtn/SendTxt");

        // Leads to the array that assignStarSprites fills, so a new array put here is the one it
        // uses next.
        public ref Image[] StarImages => ref Private.starImages(dialog);

        /// <summary>Cancels the request for a rating, and returns to the view with the stars.</summary>
        public void onDisable()
        {
            dialog.OnHidden();
            // Has to come before ShowCurrentView, which would otherwise run with the earlier view
            // still current. It needs a game that has started, since PelloranGame.Current is null
            // before that.
            PelloranGame.Current.Screens.RatingRequest.CurrentRatingView = RatingRequest.RatingView.Stars;
            Private.ShowCurrentView(dialog);
        }

        public void assignStarSprites()
        {
            // Pairs star i with face i, so both arrays need at least MaxStars elements, without
            // gaps among the stars.
            for (int i = 0; i < RatingDialog.MaxStars; i++) Private.starImages(dialog)[i].Picture = Private.facePictures(dialog)[i];
        }

        /// <summary>Gives the number of stars that is the name of the button that was touched last.</summary>
        public void GiveStar()
        {
            // Null if there is no last touched button. TryParse then returns false, and no stars
            // are given.
            string? buttonName = TapDispatcher.LastTouchedButton?.Name;
            // The whole name must be a number: "3" gives three stars if MaxStars allows it,
            // "Star3" is ignored, and so is "0". The invariant culture keeps the result
            // independent of the language of the device.
            if (int.TryParse(buttonName, CultureInfo.InvariantCulture, out int starCount) && starCount is >= 1 and <= RatingDialog.MaxStars)
                ButtonHandler.Call(() => dialog.GiveStars(starCount));
        }

        // ---- screens/dialogs/RatingDialog.cs

        public ref SceneObject AskRateitBg => ref Private.starsView(dialog);
        // Assigning to this or to one of the other views changes only the dialog's field. It
        // doesn't show or hide anything.
        public ref SceneObject RateItNow => ref Private.rateNowView(dialog);
        public ref SceneObject FeedBackView => ref Private.feedbackForm(dialog);
        public ref Picture[] SmileSprite => ref Private.facePictures(dialog);
        public ref Text ThanksForFeedBack => ref Private.thanksText(dialog);
        public ref Text Support => ref Private.supportAddressText(dialog);
        public ref Text LikeBRM => ref Private.likeQuestionText(dialog);
        public ref Text ThanksForPlayTxt => ref Private.thanksForPlayingText(dialog);
        public ref Text BRM_FeedBack => ref Private.feedbackSubjectText(dialog);
        public ref InputField InputTxt => ref dialog.FeedbackInput;
        public ref SceneObject GiveFeedback => ref Private.feedbackButton(dialog);
        // Refreshes the view without giving stars, which is the task of GiveStar.
        public void StarSelected() => Private.ShowCurrentView(dialog);
        public void FeedBackBtn() => ButtonHandler.Call(dialog.OpenFeedbackForm);
        // Shows the form through the private method, while FeedBackBtn goes through
        // OpenFeedbackForm and the button handler.
        public void FeedbackWindowOpenOnClose() => Private.ShowFeedbackForm(dialog);
        public void SendBtn() => ButtonHandler.Call(dialog.SubmitFeedback);
        public void RateBtn() => ButtonHandler.Call(dialog.OpenRatingPage);
        // Passes the caller's choice about the sound on, while the other button methods here leave
        // it to ButtonHandler.Call.
        public void closeEvent(bool sound = true) => ButtonHandler.Call(dialog.Close, sound);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Picture[] facePictures(RatingDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject feedbackButton(RatingDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject feedbackForm(RatingDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text likeQuestionText(RatingDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject rateNowView(RatingDialog owner);
        /// <summary>
        /// Method accessors are matched by name, parameters and return type. If one of these
        /// changes in RatingDialog, the first call throws MissingMethodException, though the build
        /// succeeds.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void ShowCurrentView(RatingDialog owner);
        [UnsafeAccessor(Method)] public static extern void ShowFeedbackForm(RatingDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Image[] starImages(RatingDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject starsView(RatingDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text feedbackSubjectText(RatingDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text supportAddressText(RatingDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text thanksForPlayingText(RatingDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text thanksText(RatingDialog owner);
    }
}
