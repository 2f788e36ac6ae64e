using System.Numerics;
using Engine;

namespace Game;

/// <summary>An icon of a reward that flies to a counter.</summary>
public sealed partial class ChildCanvasData
{
    public bool bChildAnim = true;

    /// <summary>The total time of the flight, and its progress. The icon arrives when the progress reaches the total time.</summary>
    public float fAnimTotalTime, fAnimStartTime;

    /// <summary>The progress per second.</summary>
    public float fAnimTime;

    public Vector2 vSrc, vDst, vCenter, vCurrPos;
    public Vector2 startPos, midPos, endPos;
    public Vector3 vSrcScale, vCenterScale, vDstScale; // not read by the game itself
}

/// <summary>
/// Lets a reward fly as several icons from the place where it was won to its counter, each icon faster than the one
/// before. Every screen with rewards has its own instance, but only one of them can be active in the whole game.
/// </summary>
public sealed partial class QEL_CollectionAnim : Component
{
    public static SceneObject? GO_ParentObj;
    public static SceneObject[] GO_ChildObj = [];
    public static List<ChildCanvasData> childAnimData = [];

    private static QEL_CollectionAnim? runningAnimation;

    public bool bCollectAnim, bisWorldCanvas;

    // ---- Starting a flight

    /// <summary>Starts a flight. Places are in pixels from the lower left, sizes in units of the canvas.</summary>
    public void SetCanvas_CollectionAnimData(
        Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst, float _fTime, float _fTimeDelay,
        Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount, int sortOrder)
    {
        begin(world: false);
        GO_ParentObj = new("parentCanvas");
        GO_ParentObj.Add<Canvas>().DrawOrder = sortOrder;
        GO_ChildObj = new SceneObject[_nTotalCount];
        for (int i = 0; i < _nTotalCount; i++)
        {
            GO_ChildObj[i] = icon(i, GO_ParentObj, _strImage, new(_fWidth, _fHeight));
            placeIcon(GO_ChildObj[i], _vSrc);
            childAnimData.Add(new() { fAnimTotalTime = _fTime, fAnimTime = _fTime + i * _fTimeDelay, vSrc = _vSrc, vCenter = _vCenter, vDst = _vDst });
        }
    }

    /// <summary>Starts a flight with a text beside each icon.</summary>
    public void SetCanvas_CollectionAnimDataWithText(
        Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst, float _fTime, float _fTimeDelay,
        Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount, string stringVal, Font? fontVal, int sortOrder)
    {
        SetCanvas_CollectionAnimData(_vSrc, _vCenter, _vDst, _fTime, _fTimeDelay, _strImage, _fWidth, _fHeight, _nTotalCount, sortOrder);
        for (int i = 0; i < GO_ChildObj.Length; i++)
        {
            Text words = new SceneObject($"textObj{i}", GO_ChildObj[i]).Add<Text>();
            (words.Value, words.Font, words.FontSize, words.ShrinksToFit) = (stringVal, fontVal, 20, true);
            (words.Size, words.AnchoredPosition) = (new(40, 14), new(0.5f * _fWidth + 4, 0.5f * _fHeight + 4));
            (words.OutlineColor, words.OutlineWidth) = (new(0.357f, 0.184f, 0.059f), 1.5f);
        }
    }

    /// <summary>Starts a flight within the given panel. The icons are moved by their anchors.</summary>
    public void SetCanvas_CollectionAnimData_WorldSpace(
        SceneObject GO_ParentObj, Vector2 anchor_start, Vector2 anchor_mid, Vector2 anchor_end, Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst,
        Vector3 _vSrc_scale, Vector3 _vCenter_scale, Vector3 _vDst_scale, float _fTime, float _fTimeDelay,
        Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount)
    {
        begin(world: true);
        GO_ChildObj = new SceneObject[_nTotalCount];
        for (int i = 0; i < _nTotalCount; i++)
        {
            GO_ChildObj[i] = icon(i, GO_ParentObj, _strImage, new(_fWidth, _fHeight));
            GO_ChildObj[i].LocalScale = _vSrc_scale;
            childAnimData.Add(new()
            {
                fAnimTotalTime = _fTime, fAnimTime = _fTime + i * _fTimeDelay, vSrc = _vSrc, vCenter = _vCenter, vDst = _vDst,
                vSrcScale = _vSrc_scale, vCenterScale = _vCenter_scale, vDstScale = _vDst_scale,
                startPos = anchor_start, midPos = anchor_mid, endPos = anchor_end,
            });
        }
    }

    private void begin(bool world)
    {
        runningAnimation?.HideCanvas();
        childAnimData.Clear();
        (runningAnimation, bCollectAnim, bisWorldCanvas) = (this, true, world);
    }

    private static SceneObject icon(int number, SceneObject parent, Picture? picture, Vector2 size)
    {
        SceneObject made = new($"childcanvas{number}", parent);
        Image image = made.Add<Image>();
        (image.Picture, image.Size, image.KeepsAspectRatio) = (picture, size, true);
        return made;
    }

    // ---- Moving the icons

    public override void FrameStep()
    {
        if (bCollectAnim) DrawCanvas_CollectionAnim();
    }

    public void DrawCanvas_CollectionAnim()
    {
        for (int i = 0; i < childAnimData.Count; i++)
            if (childAnimData[i].bChildAnim) moveIcon(childAnimData[i], GO_ChildObj[i]);

        // The first icon is the slowest, so the flight ends with it.
        if (!childAnimData[0].bChildAnim) HideCanvas();
    }

    private void moveIcon(ChildCanvasData flight, SceneObject icon)
    {
        flight.fAnimStartTime += Clock.DeltaTime * flight.fAnimTime;
        if (flight.fAnimStartTime >= flight.fAnimTotalTime)
        {
            (flight.bChildAnim, flight.fAnimStartTime) = (false, 0);
            icon.IsActive = false;
            return;
        }
        flight.vCurrPos = QEL_EaseFunction.getBezierCurve(flight.vSrc, flight.vCenter, flight.vDst, flight.fAnimStartTime);
        if (!bisWorldCanvas)
        {
            placeIcon(icon, flight.vCurrPos);
            return;
        }
        Widget widget = icon.Get<Widget>()!;
        widget.Anchor = flight.vCurrPos;
        widget.AnchoredPosition = QEL_EaseFunction.getBezierCurve(flight.startPos, flight.midPos, flight.endPos, flight.fAnimStartTime);
    }

    private static void placeIcon(SceneObject icon, Vector2 pixel) =>
        icon.Get<Widget>()!.AnchoredPosition = (pixel - new Vector2(Screen.Width, Screen.Height) / 2) / Canvas.PixelsPerUnit;

    /// <summary>Ends the flight at once.</summary>
    public void HideCanvas()
    {
        bCollectAnim = false;
        if (runningAnimation != this) return;

        runningAnimation = null;
        foreach (SceneObject icon in GO_ChildObj)
            if (!icon.IsDestroyed) icon.Destroy();
        GO_ChildObj = [];
        childAnimData.Clear();
        GO_ParentObj?.Destroy();
        GO_ParentObj = null;
    }

    public override void OnHidden()
    {
        if (bCollectAnim) HideCanvas();
    }
}
