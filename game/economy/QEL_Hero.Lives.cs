namespace Game;

// Lives: takes one after a failed run.
public sealed partial class QEL_Hero
{
    /// <summary>Takes a life if the failed run costs one.</summary>
    public void canDecrease_Life()
    {
        bool costsLife = FailureCostsLifeNow; // read before the number of chases increases
        if (IsInChase)
        {
            nChaseTotAttemps++;
            QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_chaseTotAttempts, nChaseTotAttemps);
        }
        if (costsLife) Wallet.Remove(Currency.Life, 1);
    }
}
