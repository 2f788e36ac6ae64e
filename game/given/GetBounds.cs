/*
 * Holds a center and three extents that callers set directly.
 */
using System.Numerics;

namespace Game;

public sealed partial class GetBounds
{
    public float height, width, length;
    public Vector3 center;
}
