using Engine;

namespace Game;

/// <summary>What the cards say to who can't pay: "Need 300 Coins", and whether he wants to get more.</summary>
internal static class NotEnough
{
    public static string Question => QEL_Constants.GetMore + "?";

    public static string Needs(Currency kind, int missing) =>
        $"{QEL_Constants.Need}<color=\"yellow\"><b> {missing} </b></color>{Name(kind, missing)}";

    /// <summary>What so many of them are called.</summary>
    public static string Name(Currency kind, int count) => kind switch
    {
        Currency.Coin => QEL_Constants.Coins,
        Currency.Key => count == 1 ? QEL_Constants.Key : QEL_Constants.Keys,
        _ => count == 1 ? QEL_Constants.Life : QEL_Constants.Lives,
    };

    /// <summary>The card for who hasn't the fee of a race, in the lobby and on the result.</summary>
    public static void Show(SceneObject card, int missing)
    {
        card.Widget<Text>("Heading").Words = Needs(Currency.Coin, missing);
        card.Widget<Text>("Description").Words = Question;
        card.Active = true;
    }

    /// <summary>Seconds until it has left; null while it still comes or goes.</summary>
    public static float? Leave(SceneObject card, bool sound)
    {
        if (card.Get<ClipPlayer>() is not { Playing: false } clips) return null;
        if (sound) QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        clips.Play("AlertDisappearToRight");
        return clips.Left;
    }
}
