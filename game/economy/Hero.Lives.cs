namespace Game;

// Lives: takes one after a failed run.
public sealed partial class Hero
{
    /// <summary>Takes a life if the failed run costs one.</summary>
    internal void TakeLifeForLostRun()
    {
        bool costsLife = FailureCostsLifeNow; // read before the number of chases increases
        if (IsInChase) Records.CountChase();
        if (costsLife) Wallet.Remove(Currency.Life, 1);
    }
}
