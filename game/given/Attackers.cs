/*
 * Opens the state of Attackers and Porters to the members that forward to it. Except for Latest,
 * these are references, so callers can replace whole arrays and change indices in place.
 */
using Engine;

namespace Game;

// The state to which the given members of Hero and Attacker forward.
internal partial class Attackers
{
    /// <summary>
    /// Returned by value, so the latest attacker can't be replaced through this property.
    /// </summary>
    internal Attacker Latest => latestAttacker;

    internal ref SceneObject[] SurpriseCharacters => ref models;
    internal ref int surprisePlayerId => ref currentModelIndex;
    internal ref bool isSurpriseAiAvailable => ref hasAttacker;
}

internal partial class Porters
{
    internal ref SceneObject[] SingeLaneCharacters => ref models;
    internal ref SceneObject[] DropBoxes => ref droppedBoxes;
    internal ref SceneObject[] LiftBoxes => ref liftedBoxes;
    /// <summary>
    /// Dropped and lifted boxes are counted separately, so resetting one index leaves the other as
    /// it is.
    /// </summary>
    internal ref int NextDroppedBoxIndex => ref nextDroppedBoxIndex;
    internal ref int NextLiftedBoxIndex => ref nextLiftedBoxIndex;
    internal ref int LastPorterIndex => ref lastModelIndex;
    internal ref string[] PassingClips => ref passingClips;
    internal ref string[] ReceivingClips => ref receivingClips;
    internal ref string[] IdleClips => ref idleClips;
}
