/*
 * Forwards the icons, their movement and the index where the search starts, which belongs to the
 * panel that GameView holds.
 */
using Engine;

namespace Game;

public partial class PickupIcons
{
    // ---- shell/PickupIcons.cs

    public static ref int objVal => ref (GameView.PickupIcons ?? PanelComponent.OrUnused<PickupIcons>(null)).searchStartIndex;
    public ref SceneObject[] pickupObj => ref icons;
    public void Draw_PickupAnim() => MoveIcons();
}
