namespace Game;

// Lives: takes one after a failed run.
public sealed partial class QEL_Hero
{
    /// <summary>
    /// Takes a life if the failed run costs one. The first five chases and the first ten missions are free, and so is every run that ends within half
    /// a minute.
    /// </summary>
    public void canDecrease_Life()
    {
        bool costsLife = FailureCostsLife; // read before the number of chases increases
        if (IsInChase)
        {
            nChaseTotAttemps++;
            QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_chaseTotAttempts, nChaseTotAttemps);
        }
        if (costsLife && SecondsRun >= QEL_Constants.LIFE_DECREASE_MIN_TIME) Wallet.Remove(Currency.Life, 1);
    }
}
