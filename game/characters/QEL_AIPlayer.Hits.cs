using System.Numerics;
using Engine;

namespace Game;

// What hits the robber, and what he pushes over.
public sealed partial class QEL_AIPlayer
{
    /// <summary>He plays the pain of a hit.</summary>
    public static bool AI_Attacked;

    /// <summary>The thing in an alley that he pulls down behind him.</summary>
    public static SceneObject? triggerObj;

    public static Picture?[] AiPlayerTextures = [];

    public Vector3 lastCollidedEnergyItemPos;
    public string CollidedBottleTypeName = "";
    public Animator? AI_AnimOverRider;
    public string AttackAnim2 = "", AttackAnim3 = "";

    [Awaited] public void Attack1() { }
    [Awaited] public void Attack2() { }
    [Awaited] public void Attack3() { }
    [Awaited] public void DefaultAttack() { }
    [Awaited] public void BottleHittedCrackAnimation(Collider col) { }
    [Awaited] public void spdCalc_inAttackedState(int type) { }
    [Awaited] public void Waitglassbreak() { }
    [Awaited] public void WaitplungerShout() { }
    [Awaited] public void WaitHammerShout() { }
    [Awaited] public void WaitVaseShout() { }
    [Awaited] public void WaitPinShout() { }
    [Awaited] public static void AIPlayerTexturesSelection(int index) { }
    [Awaited] public static void ChangingTextures(int index) { }
    [Awaited] public void checkTriggerPushObj() { }
}
