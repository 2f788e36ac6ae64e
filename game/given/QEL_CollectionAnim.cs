using Engine;
using System.Numerics;

namespace Game;

public sealed partial class QEL_CollectionAnim
{
    public SceneObject? startObj, endObj;

    public bool GetAnimStatus() => bCollectAnim;
    public bool GetCanvasAnimStatus() => GO_ParentObj is not { IsDestroyed: false, Children.Count: > 0 };

    /// <summary>Like SetCanvas_CollectionAnimData, but the pictures fly in front of the main camera, so that panels cover them.</summary>
    public void SetCanvas_CollectionAnimData_CameraSpace(
        Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst, float _fTime, float _fTimeDelay,
        Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount, int sortOrder)
    {
        SetCanvas_CollectionAnimData(_vSrc, _vCenter, _vDst, _fTime, _fTimeDelay, _strImage, _fWidth, _fHeight, _nTotalCount, sortOrder);
        GO_ParentObj!.Get<Canvas>()!.Camera = QEL_GameView.pHero._MainCam_Component;
    }
}
