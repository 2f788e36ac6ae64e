using System.Numerics;
using Engine;

namespace Game;

// The state and the methods to which the given members of Hero forward.
internal sealed partial class BringBackMission
{
    internal ref SceneObject? Item => ref item;
    internal ref SceneObject? ItemGlow => ref itemGlow;
    internal ref bool HasItem => ref isCarryingItem;
    internal ref float DistanceToItem => ref itemDistanceFromStart;
    internal ref double CurrentLimitSeconds => ref timeLimitSeconds;
    internal ref int RemainingSeconds => ref secondsLeft;
    internal void CreateLostItem(BringBackItemType itemType, Vector3 position) => CreateItem(itemType, position);
}
