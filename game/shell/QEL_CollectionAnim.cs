using System.Numerics;
using Engine;

namespace Game;

/// <summary>The state of an icon that flies to a counter after the player has received a reward.</summary>
public sealed partial class ChildCanvasData
{
    public bool bChildAnim = true;

    /// <summary>The duration of the flight (fAnimTotalTime) and its progress (fAnimStartTime). The icon arrives when both are equal.</summary>
    public float fAnimTotalTime, fAnimStartTime;

    /// <summary>The speed of the flight: fAnimStartTime increases by this value per second.</summary>
    public float fAnimTime;

    public Vector2 vSrc, vDst, vCenter, vCurrPos;
    public Vector2 startPos, midPos, endPos;
    public Vector3 vSrcScale, vCenterScale, vDstScale; // not read by the game itself
}

/// <summary>
/// Animates a reward: several icons fly to a counter, for example coins to the coin counter. Only one such animation can run at a time.
/// </summary>
public sealed partial class QEL_CollectionAnim : Component
{
    public static SceneObject? GO_ParentObj;
    public static SceneObject[] GO_ChildObj = [];
    public static List<ChildCanvasData> childAnimData = [];

    private static QEL_CollectionAnim? currentAnimation;

    public bool bCollectAnim, bisWorldCanvas;

    // ---- Starting an animation

    /// <summary>Starts an animation. Positions are in pixels from the lower left corner of the screen, and sizes in units of the canvas.</summary>
    public void SetCanvas_CollectionAnimData(
        Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst, float _fTime, float _fTimeDelay,
        Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount, int sortOrder)
    {
        StartNewAnimation(movesByAnchors: false);
        GO_ParentObj = new("parentCanvas");
        GO_ParentObj.Add<Canvas>().DrawOrder = sortOrder;
        GO_ChildObj = new SceneObject[_nTotalCount];
        for (int i = 0; i < _nTotalCount; i++)
        {
            GO_ChildObj[i] = CreateIcon(i, GO_ParentObj, _strImage, new(_fWidth, _fHeight));
            PlaceIconAtPixel(GO_ChildObj[i], _vSrc);
            childAnimData.Add(new() { fAnimTotalTime = _fTime, fAnimTime = _fTime + i * _fTimeDelay, vSrc = _vSrc, vCenter = _vCenter, vDst = _vDst });
        }
    }

    /// <summary>Starts an animation with a text beside each icon.</summary>
    public void SetCanvas_CollectionAnimDataWithText(
        Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst, float _fTime, float _fTimeDelay,
        Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount, string stringVal, Font? fontVal, int sortOrder)
    {
        SetCanvas_CollectionAnimData(_vSrc, _vCenter, _vDst, _fTime, _fTimeDelay, _strImage, _fWidth, _fHeight, _nTotalCount, sortOrder);
        for (int i = 0; i < GO_ChildObj.Length; i++)
        {
            Text text = new SceneObject($"textObj{i}", GO_ChildObj[i]).Add<Text>();
            text.Value = stringVal;
            text.Font = fontVal;
            text.FontSize = 20;
            text.ShrinksToFit = true;
            text.Size = new(40, 14);
            text.AnchoredPosition = new(0.5f * _fWidth + 4, 0.5f * _fHeight + 4);
            text.OutlineColor = new(0.357f, 0.184f, 0.059f);
            text.OutlineWidth = 1.5f;
        }
    }

    /// <summary>Starts an animation within a panel. The positions of the icons are anchors, which are fractions of the panel's size.</summary>
    public void SetCanvas_CollectionAnimData_WorldSpace(
        SceneObject GO_ParentObj, Vector2 anchor_start, Vector2 anchor_mid, Vector2 anchor_end, Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst,
        Vector3 _vSrc_scale, Vector3 _vCenter_scale, Vector3 _vDst_scale, float _fTime, float _fTimeDelay,
        Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount)
    {
        StartNewAnimation(movesByAnchors: true);
        GO_ChildObj = new SceneObject[_nTotalCount];
        for (int i = 0; i < _nTotalCount; i++)
        {
            GO_ChildObj[i] = CreateIcon(i, GO_ParentObj, _strImage, new(_fWidth, _fHeight));
            GO_ChildObj[i].LocalScale = _vSrc_scale;
            childAnimData.Add(new()
            {
                fAnimTotalTime = _fTime, fAnimTime = _fTime + i * _fTimeDelay, vSrc = _vSrc, vCenter = _vCenter, vDst = _vDst,
                vSrcScale = _vSrc_scale, vCenterScale = _vCenter_scale, vDstScale = _vDst_scale,
                startPos = anchor_start, midPos = anchor_mid, endPos = anchor_end,
            });
        }
    }

    private void StartNewAnimation(bool movesByAnchors)
    {
        currentAnimation?.HideCanvas();
        childAnimData.Clear();
        currentAnimation = this;
        bCollectAnim = true;
        bisWorldCanvas = movesByAnchors;
    }

    private static SceneObject CreateIcon(int iconIndex, SceneObject parent, Picture? picture, Vector2 size)
    {
        SceneObject iconObject = new($"childcanvas{iconIndex}", parent);
        Image image = iconObject.Add<Image>();
        image.Picture = picture;
        image.Size = size;
        image.KeepsAspectRatio = true;
        return iconObject;
    }

    // ---- Moving the icons

    public override void FrameStep()
    {
        if (bCollectAnim) DrawCanvas_CollectionAnim();
    }

    public void DrawCanvas_CollectionAnim()
    {
        for (int i = 0; i < childAnimData.Count; i++)
            if (childAnimData[i].bChildAnim) MoveIcon(childAnimData[i], GO_ChildObj[i]);

        // The first icon is the slowest, so it arrives last.
        if (!childAnimData[0].bChildAnim) HideCanvas();
    }

    private void MoveIcon(ChildCanvasData flight, SceneObject icon)
    {
        flight.fAnimStartTime += Clock.DeltaTime * flight.fAnimTime;
        if (flight.fAnimStartTime >= flight.fAnimTotalTime)
        {
            flight.bChildAnim = false;
            flight.fAnimStartTime = 0;
            icon.IsActive = false;
            return;
        }
        flight.vCurrPos = QEL_EaseFunction.getBezierCurve(flight.vSrc, flight.vCenter, flight.vDst, flight.fAnimStartTime);
        if (!bisWorldCanvas)
        {
            PlaceIconAtPixel(icon, flight.vCurrPos);
            return;
        }
        Widget widget = icon.Get<Widget>()!;
        widget.Anchor = flight.vCurrPos;
        widget.AnchoredPosition = QEL_EaseFunction.getBezierCurve(flight.startPos, flight.midPos, flight.endPos, flight.fAnimStartTime);
    }

    private static void PlaceIconAtPixel(SceneObject icon, Vector2 pixel) =>
        icon.Get<Widget>()!.AnchoredPosition = (pixel - new Vector2(Screen.Width, Screen.Height) / 2) / Canvas.PixelsPerUnit;

    /// <summary>Ends the animation at once.</summary>
    public void HideCanvas()
    {
        bCollectAnim = false;
        if (currentAnimation != this) return;

        currentAnimation = null;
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
