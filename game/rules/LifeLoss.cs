namespace Game;

/// <summary>
/// Decides whether the player loses a life when he loses or leaves a run. Races, daily challenges and the first runs of a new player never cost a life.
/// <see cref="Lives"/> contains the lives and adds new ones.
/// </summary>
internal sealed class LifeLoss(Run run)
{
    internal const float MinRunSecondsToLoseLife = 30; // a run that fails earlier costs no life

    // The first five chases and the first ten levels never cost a life.
    internal const int ChasesWithoutLifeLoss = 5, MissionsWithoutLifeLoss = 10;

    /// <summary>Whether losing or leaving this run can cost a life.</summary>
    public bool CanFailureCostLife => !run.IsRace && !run.IsDailyChallenge
        && (run.IsChase ? run.Profile.Records.ChaseCount >= ChasesWithoutLifeLoss : run.IsMission && run.LevelIndex >= MissionsWithoutLifeLoss);

    /// <summary>Whether losing the run at this moment costs a life. Losing in the first half minute costs no life.</summary>
    public bool DoesFailureNowCostLife => CanFailureCostLife && run.ElapsedRunSeconds >= MinRunSecondsToLoseLife;

    /// <summary>Takes a life if the failed run costs one.</summary>
    public void TakeLifeForLostRun()
    {
        bool costsLife = DoesFailureNowCostLife; // read before the number of chases increases
        if (run.IsChase) run.Profile.Records.CountChase();
        if (costsLife) Wallet.Remove(Currency.Life, 1);
    }
}
