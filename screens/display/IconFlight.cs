using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Animates a picture or a text that flies over the screen, for example from a collected coin to the coin counter. The path is a Bézier curve.
/// </summary>
public sealed partial class IconFlight
{
    public Vector3 StartPosition, ControlPoint, EndPosition;

    /// <summary>The progress of the flight, from 0 to 1.</summary>
    public float Progress;

    /// <summary>The speed of the flight. At speed 1, it takes half a second.</summary>
    public float Speed;

    public bool HasStarted;
    public SceneObject? Icon;
    public Widget? IconWidget;

    public Picture? Picture;
    public float StartWidth = 25, StartHeight = 25, ControlWidth = 35, ControlHeight = 35, EndWidth = 25, EndHeight = 25;

    public bool IsLetter;
    public string? Letter;
    public Color LetterColor;
    public float FontSize;
}
