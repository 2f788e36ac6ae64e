using System.Numerics;
using Engine;

namespace Game;

// Who is chased: makes the robber of a run and takes him away.
public sealed partial class QEL_Hero
{
    /// <summary>What a robber does when something hits him: clips for the head, the back, the seat, and for little things.</summary>
    public string AttackAnim1 = "hit_head", AttackAnim2 = "hit_back", AttackAnim3 = "hit_seat", DefaultAttackClip = "hit_light";

    public Picture?[] enemyFaceSprite = [];

    [Awaited] public void AIPlayerSelection(int index, int path, int point) { }
    [Awaited] public void ChasingMode_AIPlayerInfoSel(int index, int path, int point) { }
    [Awaited] public void NextAIPlayerSAelection(int strtPathID, int strtPointID, Vector3 Pos) { }
    [Awaited] public void Endless_Mode_DataSel() { }
    [Awaited] public void StaticObjEnableDisableValueSelection(int AIPlayerIdx) { }
    [Awaited] public void EnergyPickingProbForAIPlayer(int AIPlayerIndex) { }
    [Awaited] public void DisableAllAIPlayersUsingTags() { }
}
