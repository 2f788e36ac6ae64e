using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Animates a picture or a text that flies over the screen, for example from a collected coin to the coin counter. The path is a Bézier curve.
/// </summary>
public sealed class IconFlight
{
    public Vector3 StartPosition, ControlPoint, EndPosition;

    /// <summary>The progress of the flight, from 0 to 1.</summary>
    public float Progress;

    /// <summary>The speed of the flight. At speed 1, it takes half a second.</summary>
    public float Speed;
    public Picture? Picture;
    public bool KeepsAspectRatio;
    public bool HasStarted;
    public SceneObject? Icon;
    public Widget? IconWidget;
    public float StartWidth, StartHeight, ControlWidth, ControlHeight, EndWidth, EndHeight;
    public string? Letter;
    public Color LetterColor;
    public float FontSize;
    public bool IsLetter;

    public IconFlight(
        Vector3 start, Vector3 controlPoint, Vector3 end, float progress, float speed,
        float startWidth, float startHeight, float controlWidth, float controlHeight, float endWidth, float endHeight,
        Picture? picture, bool keepsAspectRatio)
        : this(start, controlPoint, end, progress, speed, startWidth, startHeight, controlWidth, controlHeight, endWidth, endHeight)
    {
        Picture = picture;
        KeepsAspectRatio = keepsAspectRatio; // has no effect, because all pictures keep their aspect ratio
    }

    public IconFlight(
        Vector3 start, Vector3 controlPoint, Vector3 end, float progress, float speed,
        float startWidth, float startHeight, float controlWidth, float controlHeight, float endWidth, float endHeight,
        string text, Color color, float fontSize)
        : this(start, controlPoint, end, progress, speed, startWidth, startHeight, controlWidth, controlHeight, endWidth, endHeight)
    {
        Letter = text;
        LetterColor = color;
        FontSize = fontSize;
        IsLetter = true;
    }

    private IconFlight(
        Vector3 start, Vector3 controlPoint, Vector3 end, float progress, float speed,
        float startWidth, float startHeight, float controlWidth, float controlHeight, float endWidth, float endHeight)
    {
        StartPosition = start;
        ControlPoint = controlPoint;
        EndPosition = end;
        Progress = progress;
        Speed = speed;
        StartWidth = startWidth;
        StartHeight = startHeight;
        ControlWidth = controlWidth;
        ControlHeight = controlHeight;
        EndWidth = endWidth;
        EndHeight = endHeight;
    }
}
