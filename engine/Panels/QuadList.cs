using System.Numerics;

namespace Engine;

/// <summary>
/// A list of quads, for example those of a canvas. The quads must be drawn in this order and without culling. Their colours have straight (not
/// premultiplied) alpha.
/// </summary>
public sealed class QuadList
{
    private Quad[] quads = new Quad[16];

    /// <summary>The camera with whose picture the quads are drawn. Null if they are drawn over the whole scene.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>
    /// The distance from the <see cref="Camera"/>. The quads are depth-tested against the scene, but must not write to the depth buffer.
    /// </summary>
    public float DistanceFromCamera { get; internal set; }

    /// <summary>Transforms pixels to world coordinates if the quads belong to a camera. Otherwise the identity matrix.</summary>
    public Matrix4x4 PixelsToWorld { get; internal set; } = Matrix4x4.Identity;

    public int Count { get; private set; }

    public ReadOnlySpan<Quad> Quads => quads.AsSpan(0, Count);

    internal void Clear() => Count = 0;

    internal void Add(in Quad quad)
    {
        if (Count == quads.Length) Array.Resize(ref quads, Count * 2);
        quads[Count++] = quad;
    }
}

/// <summary>
/// A quad with a part of a picture, or with a plain colour if the picture is null. The corners are in the order upper left, lower left, lower right,
/// upper right. A clipped quad may have another shape. The colour, with red in the first byte, is multiplied by the picture.
/// </summary>
public readonly record struct Quad(Picture? Picture, QuadCorner A, QuadCorner B, QuadCorner C, QuadCorner D, uint ColorBytes);

/// <summary>
/// A corner of a quad. The position is in screen pixels and the texture coordinates are fractions of the picture, both from the upper left corner.
/// </summary>
public readonly record struct QuadCorner(Vector2 Position, Vector2 Uv);
