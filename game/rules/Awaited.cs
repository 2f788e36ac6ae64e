using System.Numerics;
using Engine;

namespace Game;

public sealed partial class QEL_Hero
{
    /// <summary>What lies ahead of a hero who plays by himself, for the developers' tools.</summary>
    [Awaited]
    public int AIMode_CollisonCheck(
        float distance, Vector3 position, float offset, bool reversed, float length, float speed, int path) =>
        (int)Collision_Based_Anim_Type.Collision_Type_Escape;
}
