/*
 * Lets other classes read and change the list of robbers, the current one and the clips for hits
 * through references to the private fields. Code that replaces the current index has to keep it in
 * step with Current, because SetRobber changes only the latter.
 */
using Engine;

namespace Game;

// The state and the methods to which the given members of Hero, Robber and Constants forward.
internal partial class Robbers
{
    internal void SetRobber(Robber robber) => Current = robber;

    internal ref string AttackAnim1 => ref headHitClipName;
    internal ref string AttackAnim2 => ref backHitClip;
    internal ref string AttackAnim3 => ref seatHitClip;
    internal ref string DefaultAttackClip => ref lightHitClip;
    internal ref Picture?[] enemyFaceSprite => ref faces;
    internal ref List<RobberProfile> pAIPlayerData => ref profiles;
    internal ref List<CatchStatistics> pQEL_CaughtDet => ref statistics;
    internal ref int nAIPlayerIndex => ref currentIndex;
    internal ref int[] Wanted_Throw_Count => ref requiredBottleHits;
    internal ref int[] Wanted_Kick_Count => ref requiredBallHits;
    internal void save_CaugthDetails() => SaveStatistics();

    internal void DisableAllAIPlayersUsingTags()
    {
        // The models are hidden first, then the index becomes -1, which is no valid position in a
        // list, so no profile counts as chosen.
        foreach (SceneObject model in FindModels()) model.IsActive = false;
        currentIndex = -1;
    }
}
