/*
 * Starts and controls the animation in which reward icons fly from a source past a centre to a
 * target. The long parameter lists are packed into calls of Play, PlayWithText or PlayInPanel,
 * which differ in where the icons are shown and whether a text goes with them.
 * DrawCanvas_CollectionAnim then moves the icons and HideCanvas stops the animation. The static
 * members work on the current animation.
 */
using Engine;
using System.Numerics;

namespace Game;

public sealed partial class RewardAnimation
{
    public SceneObject? startObj, endObj;

    public bool GetAnimStatus() => IsPlaying;
    /// <summary>
    /// True when nothing is left to show: the parent is null, destroyed or without children.
    /// </summary>
    public bool GetCanvasAnimStatus() => iconParent is not { IsDestroyed: false, Children.Count: > 0 };

    /// <summary>Like SetCanvas_CollectionAnimData, but the pictures fly in front of the main camera, so that panels cover them.</summary>
    public void SetCanvas_CollectionAnimData_CameraSpace(
        Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst, float _fTime, float _fTimeDelay,
        Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount, int sortOrder)
    {
        // Must come before the camera is set, because the next line needs the parent of the icons
        // with its canvas.
        Play(_vSrc, _vCenter, _vDst, _fTime, _fTimeDelay, _strImage, new(_fWidth, _fHeight), _nTotalCount, sortOrder);
        iconParent!.Get<Canvas>()!.Camera = GameView.Hero.Camera;
    }

    // ---- shell/RewardAnimation.cs

    private static RewardAnimation Current => currentAnimation ?? PanelComponent.OrUnused<RewardAnimation>(null);

    /// <summary>
    /// Static, so it reaches the animation that is current at the moment of the read, not the one a
    /// caller may hold.
    /// </summary>
    public static ref SceneObject? GO_ParentObj => ref Current.iconParent;
    public static ref SceneObject[] GO_ChildObj => ref Current.icons;
    public static ref List<RewardIconFlight> childAnimData => ref Current.flights;
    public ref bool bCollectAnim => ref IsPlaying;
    /// <summary>
    /// True means that the icons move by their anchors.
    /// </summary>
    public ref bool bisWorldCanvas => ref MovesByAnchors;
    /// <summary>
    /// Width and height are joined into one size; the other arguments pass unchanged.
    /// </summary>
    public void SetCanvas_CollectionAnimData(Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst, float _fTime, float _fTimeDelay, Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount, int sortOrder) =>
        Play(_vSrc, _vCenter, _vDst, _fTime, _fTimeDelay, _strImage, new(_fWidth, _fHeight), _nTotalCount, sortOrder);
    public void SetCanvas_CollectionAnimDataWithText(Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst, float _fTime, float _fTimeDelay, Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount, string stringVal, Font? fontVal, int sortOrder) =>
        PlayWithText(_vSrc, _vCenter, _vDst, _fTime, _fTimeDelay, _strImage, new(_fWidth, _fHeight), _nTotalCount, stringVal, fontVal, sortOrder);
    public void SetCanvas_CollectionAnimData_WorldSpace(
        SceneObject GO_ParentObj, Vector2 anchor_start, Vector2 anchor_mid, Vector2 anchor_end, Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst,
        Vector3 _vSrc_scale, Vector3 _vCenter_scale, Vector3 _vDst_scale, float _fTime, float _fTimeDelay,
        Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount)
    {
        // The panel version takes one number as scale, the X part of the source scale: (2, 3, 1)
        // is passed on as 2. Note that the anchors come after the positions here, but before them
        // in the parameter list.
        PlayInPanel(GO_ParentObj, _vSrc, _vCenter, _vDst, anchor_start, anchor_mid, anchor_end,
            _vSrc_scale.X, _fTime, _fTimeDelay, _strImage, new(_fWidth, _fHeight), _nTotalCount);
        // Runs after the start so that it reaches the flights in use then, and keeps the full
        // scales on each of them.
        foreach (RewardIconFlight flight in flights)
            (flight.vSrcScale, flight.vCenterScale, flight.vDstScale) = (_vSrc_scale, _vCenter_scale, _vDst_scale);
    }

    public void DrawCanvas_CollectionAnim() => MoveIcons();
    public void HideCanvas() => Stop();
}
