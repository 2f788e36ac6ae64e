using Engine;

namespace Game;

/// <summary>
/// Lets each piece of a broken object fall until it lies on the road. The clip of the object moves the pieces apart in all directions. Without this
/// component, some of them would hover above the road when the object has landed, and others would be hidden below it.
/// </summary>
public sealed class FallingPieces : Component
{
    private MeshRenderer[] pieces = [];
    private float startHeight;
    private double startTime;

    public override void OnShown()
    {
        pieces = [.. Object.FindAllInChildren<MeshRenderer>(includeHidden: true)];
        startHeight = Object.Position.Y;
        startTime = Physics.Time;
    }

    public override void LateFrameStep()
    {
        float seconds = (float)(Physics.Time - startTime);
        float objectHeight = startHeight + Physics.Gravity.Y * seconds * seconds / 2;
        foreach (MeshRenderer piece in pieces)
        {
            float height = piece.Object.Position.Y;
            float lowestPoint = piece.Mesh!.GetWorldBounds(piece.Object.LocalToWorldMatrix).Low.Y;
            float heightInAir = objectHeight + height - Object.Position.Y;
            float heightOnRoad = Physics.GroundHeight + height - lowestPoint;
            piece.HeightOffset = Math.Max(heightInAir, heightOnRoad) - height;
        }
    }
}
