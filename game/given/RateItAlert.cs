/*
 * Finds the texts of the rating alert by their paths below Object and puts the pictures on its
 * stars. The texts are looked up at each read, so renaming or moving a widget breaks its path
 * here.
 */
using Engine;

namespace Game;

public sealed partial class RateItAlert
{
    public Text RateYourExp => Object.GetWidget<Text>("AskRateItBg/RateYourExp");
    public Text WeAppreciateTxt => Object.GetWidget<Text>("RateItNow/WeAppreciateTxt");
    public Text RateItTxt => Object.GetWidget<Text>("RateItNow/RateBtn/RateItTxt");
    public Text SendFeedBack => Object.GetWidget<Text>("FeedBackView/SendFeedBack");
    public Text To => Object.GetWidget<Text>("FeedBackView/To");
    public Text Subject => Object.GetWidget<Text>("FeedBackView/Subject");
    public Text Message => Object.GetWidget<Text>("FeedBackView/Message");
    public Text PlaceTxt => Object.GetWidget<Text>("FeedBackView/InputField/Placeholder");
    public Text SendTxt => Object.GetWidget<Text>("FeedBackView/SendBtn/SendTxt");

    public void onDisable() => OnHidden();

    public void assignStarSprites()
    {
        // Star i gets picture i, so both collections need at least MaxStars entries.
        for (int i = 0; i < MaxStars; i++) StarImages[i].Picture = SmileSprite[i];
    }
}
