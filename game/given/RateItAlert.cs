using Engine;

namespace Game;

public sealed partial class RateItAlert
{
    public Text RateYourExp => Object.Widget<Text>("AskRateItBg/RateYourExp");
    public Text WeAppreciateTxt => Object.Widget<Text>("RateItNow/WeAppreciateTxt");
    public Text RateItTxt => Object.Widget<Text>("RateItNow/RateBtn/RateItTxt");
    public Text To => Object.Widget<Text>("FeedBackView/To");
    public Text Subject => Object.Widget<Text>("FeedBackView/Subject");
    public Text Message => Object.Widget<Text>("FeedBackView/Message");
    public Text PlaceTxt => Object.Widget<Text>("FeedBackView/InputField/Placeholder");
    public Text SendTxt => Object.Widget<Text>("FeedBackView/SendBtn/SendTxt");

    public void onDisable() => OnHidden();

    public void assignStarSprites()
    {
        for (int i = 0; i < MaxStars; i++) Stars[i].Picture = SmileSprite[i];
    }
}
