using Engine;

namespace Game;

// The state to which the given members of ObjectTemplates forward.
internal sealed partial class AlleyObjects
{
    internal ref SceneObject[] Ladders => ref ladders;
    internal ref SceneObject[] Boxes => ref boxes;
    internal ref SceneObject[] Planks => ref planks;
    internal ref SceneObject[] BambooPoles => ref bambooPoles;
    internal ref SceneObject[] Barrels => ref barrels;
    internal ref SceneObject[] DroppedBoxes => ref droppedBoxes;
    internal ref SceneObject[] LiftedBoxes => ref liftedBoxes;
    internal ref int NextDroppedBoxIndex => ref nextDroppedBoxIndex;
    internal ref int NextLiftedBoxIndex => ref nextLiftedBoxIndex;
    internal ref int LastPorterIndex => ref lastPorterIndex;
    internal ref string[] PassingClips => ref passingClips;
    internal ref string[] ReceivingClips => ref receivingClips;
    internal ref string[] IdleClips => ref idleClips;
}
