/*
 * Opens the state of the remote settings and of the difficulty derived from them to other names.
 * In RemoteSettings, FetchDataAsync supplies the steps of the request and fetchComplete passes on
 * the reply; RemoteDifficulty holds the factors for levels and chases and applies them.
 */
using Engine;

namespace Game;

// The state to which the given members of GameView forward.
internal sealed partial class RemoteSettings
{
    internal ref bool firebaseFetched => ref areReceived;
    internal ref bool FireBaseStarted => ref isRequested;
    internal ref Dictionary<string, object> FirebaseDefaults => ref defaultValues;
    /// <summary>
    /// Calling it yields an enumerator, which the caller has to run.
    /// </summary>
    internal IEnumerator<Wait> FetchDataAsync() => RequestValues();
    internal void fetchComplete(WebReply reply) => OnReply(reply);
    internal double FireBaseGetDoubleValue(string key) => GetDouble(key);
}

internal sealed partial class RemoteDifficulty
{
    /// <summary>
    /// A reference, so a caller can exchange the list as well as its entries.
    /// </summary>
    internal ref List<int> difficultyLevels => ref adjustedLevels;
    internal ref List<int> difficultyFactor => ref levelFactors;
    internal ref float chaseSpeedFactor => ref heroSpeedFactorInChase;
    internal ref float chaseObstacleFactor => ref obstacleFactorInChase;
    internal ref float chaseBallBottleDistFactor => ref throwableGapFactorInChase;
    internal ref int chaseAdditionBallBottle => ref extraHitsInChase;
    internal void AssignChaseDiffFactorFromRemote() => ApplyChaseFactors();
    internal void AssignMissionDiffFactorFromRemote() => ApplyLevelFactors();
}
