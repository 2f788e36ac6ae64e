using Engine;

namespace Game;

public sealed partial class RateItAlert
{
    public Text RateYourExp = null!, WeAppreciateTxt = null!, RateItTxt = null!;
    public Text To = null!, Subject = null!, Message = null!, PlaceTxt = null!, SendTxt = null!;

    public void onDisable() => Hidden();

    public void assignStarSprites()
    {
        for (int i = 0; i < Most; i++) Stars[i].Picture = SmileSprite[i];
    }
}
