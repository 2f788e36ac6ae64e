using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Animates a picture or a text that flies over the screen, for example from a collected coin to the coin counter. The path is a Bézier curve.
/// </summary>
public sealed partial class QEL_BezierAnimation
{
    public Vector3 StartPosition, ControlPoint, EndPosition;

    /// <summary>The progress of the flight, from 0 to 1.</summary>
    public float Progress;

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

    public QEL_BezierAnimation(
        Vector3 strt, Vector3 centre, Vector3 end, float strTime, float speed,
        float strtWidth, float strtHeight, float centerWidth, float centerHeight, float endWidth, float endHeight,
        Picture? sprite, bool sameRatio)
        : this(strt, centre, end, strTime, speed, strtWidth, strtHeight, centerWidth, centerHeight, endWidth, endHeight)
    {
        Picture = sprite;
        KeepsAspectRatio = sameRatio; // has no effect, because all pictures keep their aspect ratio
    }

    public QEL_BezierAnimation(
        Vector3 strt, Vector3 centre, Vector3 end, float strTime, float speed,
        float strtWidth, float strtHeight, float centerWidth, float centerHeight, float endWidth, float endHeight,
        string text, Color color, float fontSize)
        : this(strt, centre, end, strTime, speed, strtWidth, strtHeight, centerWidth, centerHeight, endWidth, endHeight)
    {
        Letter = text;
        LetterColor = color;
        FontSize = fontSize;
        IsLetter = true;
    }

    private QEL_BezierAnimation(
        Vector3 strt, Vector3 centre, Vector3 end, float strTime, float speed,
        float strtWidth, float strtHeight, float centerWidth, float centerHeight, float endWidth, float endHeight)
    {
        StartPosition = strt;
        ControlPoint = centre;
        EndPosition = end;
        Progress = strTime;
        Speed = speed;
        StartWidth = strtWidth;
        StartHeight = strtHeight;
        ControlWidth = centerWidth;
        ControlHeight = centerHeight;
        EndWidth = endWidth;
        EndHeight = endHeight;
    }
}
