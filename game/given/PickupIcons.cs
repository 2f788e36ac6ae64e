using Engine;

namespace Game;

public partial class PickupIcons
{
    // ---- shell/PickupIcons.cs

    public static ref int objVal => ref searchStartIndex;
    public ref SceneObject[] pickupObj => ref icons;
    public void Draw_PickupAnim() => MoveIcons();
}
