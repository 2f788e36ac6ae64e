using Engine;

namespace Game;

/// <summary>Texts and a dialog for a player who has too little to pay: "Need 300 Coins", and the question whether he wants to get more.</summary>
internal static class NotEnoughDialog
{
    public static string Question => QEL_Constants.GetMore + "?";

    /// <summary>Returns a text such as "Need 300 Coins".</summary>
    public static string FormatMissing(Currency kind, int missing) =>
        $"{QEL_Constants.Need}<color=\"yellow\"><b> {missing} </b></color>{GetCurrencyName(kind, missing)}";

    /// <summary>Returns the name of a currency in the singular or plural.</summary>
    public static string GetCurrencyName(Currency kind, int count) => kind switch
    {
        Currency.Coin => QEL_Constants.Coins,
        Currency.Key => count == 1 ? QEL_Constants.Key : QEL_Constants.Keys,
        _ => count == 1 ? QEL_Constants.Life : QEL_Constants.Lives,
    };

    /// <summary>Shows the dialog for a player who can't pay the fee of a race. The lobby and the result of a race use it.</summary>
    public static void Show(SceneObject card, int missing)
    {
        card.GetWidget<Text>("Heading").Value = FormatMissing(Currency.Coin, missing);
        card.GetWidget<Text>("Description").Value = Question;
        card.IsActive = true;
    }

    /// <summary>
    /// Starts the animation that closes a dialog, and returns its duration in seconds. The caller has to hide the dialog afterwards. Returns null and
    /// does nothing while another animation of the dialog is running.
    /// </summary>
    public static float? Close(SceneObject card, bool sound)
    {
        if (card.Get<ClipPlayer>() is not { Playing: false } clips) return null;
        if (sound) QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        clips.Play("AlertDisappearToRight");
        return clips.SecondsLeft;
    }
}
