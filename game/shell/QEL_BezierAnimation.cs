using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Animates a picture or a text that flies over the screen, for example from a collected coin to the coin counter. The path is a Bézier curve.
/// </summary>
public sealed partial class QEL_BezierAnimation
{
    public Vector3 StrtPos, IntermediatePos, TarPos;

    /// <summary>The progress of the flight, from 0 to 1.</summary>
    public float fTime;

    public float fAnimSpd;
    public Picture? pSprite;
    public bool isSameRatio;
    public bool createdComponent;
    public SceneObject? GO;
    public Widget? img_Rect;
    public float fstrtWidth, fstrtHeight, fcenterWidth, fcenterHeight, fendWidth, fendHeight;
    public string? textToDisplay;
    public Color textColor;
    public float fFontSize;
    public bool isWordFinding;

    public QEL_BezierAnimation(
        Vector3 strt, Vector3 centre, Vector3 end, float strTime, float speed,
        float strtWidth, float strtHeight, float centerWidth, float centerHeight, float endWidth, float endHeight,
        Picture? sprite, bool sameRatio)
        : this(strt, centre, end, strTime, speed, strtWidth, strtHeight, centerWidth, centerHeight, endWidth, endHeight)
    {
        pSprite = sprite;
        isSameRatio = sameRatio; // has no effect, because all pictures keep their aspect ratio
    }

    public QEL_BezierAnimation(
        Vector3 strt, Vector3 centre, Vector3 end, float strTime, float speed,
        float strtWidth, float strtHeight, float centerWidth, float centerHeight, float endWidth, float endHeight,
        string text, Color color, float fontSize)
        : this(strt, centre, end, strTime, speed, strtWidth, strtHeight, centerWidth, centerHeight, endWidth, endHeight)
    {
        textToDisplay = text;
        textColor = color;
        fFontSize = fontSize;
        isWordFinding = true;
    }

    private QEL_BezierAnimation(
        Vector3 strt, Vector3 centre, Vector3 end, float strTime, float speed,
        float strtWidth, float strtHeight, float centerWidth, float centerHeight, float endWidth, float endHeight)
    {
        StrtPos = strt;
        IntermediatePos = centre;
        TarPos = end;
        fTime = strTime;
        fAnimSpd = speed;
        fstrtWidth = strtWidth;
        fstrtHeight = strtHeight;
        fcenterWidth = centerWidth;
        fcenterHeight = centerHeight;
        fendWidth = endWidth;
        fendHeight = endHeight;
    }
}
