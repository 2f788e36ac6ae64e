namespace Game;

// What a failed run costs.
public sealed partial class QEL_Hero
{
    /// <summary>
    /// Takes a life if the failed run costs one. That is so for chases from the sixth on and for
    /// missions from level 11 on, if they lasted at least half a minute.
    /// </summary>
    public void canDecrease_Life()
    {
        bool charged = CostsLife;
        if (IsChase)
        {
            nChaseTotAttemps++;
            QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_chaseTotAttempts, nChaseTotAttemps);
        }
        if (charged && SecondsRun >= QEL_Constants.LIFE_DECREASE_MIN_TIME) Wallet.Remove(Currency.Life, 1);
    }
}
