/*
 * Exposes the progress of the robbery scene, the companion's model and hand, and the bag's model
 * as references to private fields. A write therefore steers the scene directly, and the two models
 * and the hand can be null.
 */
using Engine;

namespace Game;

// The state to which the given members of Hero forward.
internal partial class Robbery
{
    internal ref bool bRobbingSceneFinished => ref isOver;
    internal ref bool bAIplayerStart => ref isRobberFleeing;
    internal ref bool bBagInHeroinHand => ref isBagSnatched;
    internal ref bool bCamStartFollow => ref isCameraFollowing;
    internal ref float fdist_robbingscene => ref robberApproachDistance;
    internal ref float fTime_robbScene => ref wayToStreetProgress;
    internal ref float fTime_CamJoint => ref cameraMoveSeconds;
}

internal partial class Companion
{
    internal ref SceneObject? Heroine => ref model;
    internal ref SceneObject? Heroine_Wrist => ref rightHand;
}

internal partial class StolenBag
{
    internal ref SceneObject? Bag => ref model;
}
