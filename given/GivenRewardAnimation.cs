/*
 * Gives RewardAnimation further ways to start, step and stop a flight of reward pictures, and
 * access to its icons and flights. The start methods pack width and height into one size and call
 * Play, PlayWithText or PlayInPanel. Two of them then change what that call has set up, so the
 * order of their steps matters. The static members work on the animation in the static field
 * currentAnimation, the instance members on the one they are called on. The objects startObj and
 * endObj are kept beside each animation in a weak table.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRewardAnimation
{
    extension(RewardAnimation animation)
    {
        public ref SceneObject? startObj => ref GetState(animation).startObj;
        public ref SceneObject? endObj => ref GetState(animation).endObj;

        public bool GetAnimStatus() => animation.IsPlaying;
        // True when no pictures are left: the parent is null, destroyed or without children. The
        // sense is thus the reverse of GetAnimStatus, which is true during the animation.
        public bool GetCanvasAnimStatus() => Private.iconParent(animation) is not { IsDestroyed: false, Children.Count: > 0 };

        /// <summary>Like SetCanvas_CollectionAnimData, but the pictures fly in front of the main camera, so that panels cover them.</summary>
        public void SetCanvas_CollectionAnimData_CameraSpace(
            Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst, float _fTime, float _fTimeDelay,
            Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount, int sortOrder)
        {
            animation.Play(_vSrc, _vCenter, _vDst, _fTime, _fTimeDelay, _strImage, new(_fWidth, _fHeight), _nTotalCount, sortOrder);
            // Has to follow Play, since the icon parent and its canvas must exist by now. It also
            // needs a started game, for the camera of the town.
            Private.iconParent(animation)!.Get<Canvas>()!.Camera = PelloranGame.Current.Town.Camera;
        }

        // ---- screens/common/RewardAnimation.cs

        public static ref SceneObject? GO_ParentObj => ref Private.iconParent(Current);
        public static ref SceneObject[] GO_ChildObj => ref Private.icons(Current);
        public static ref List<RewardIconFlight> childAnimData => ref Private.iconFlights(Current);
        // Changes only the flag. Use the start methods or HideCanvas to start or end an animation
        // as a whole.
        public ref bool bCollectAnim => ref animation.IsPlaying;
        public ref bool bisWorldCanvas => ref animation.MovesIconsByAnchors;
        public void SetCanvas_CollectionAnimData(Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst, float _fTime, float _fTimeDelay, Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount, int sortOrder) =>
            animation.Play(_vSrc, _vCenter, _vDst, _fTime, _fTimeDelay, _strImage, new(_fWidth, _fHeight), _nTotalCount, sortOrder);
        public void SetCanvas_CollectionAnimDataWithText(Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst, float _fTime, float _fTimeDelay, Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount, string stringVal, Font? fontVal, int sortOrder) =>
            animation.PlayWithText(_vSrc, _vCenter, _vDst, _fTime, _fTimeDelay, _strImage, new(_fWidth, _fHeight), _nTotalCount, stringVal, fontVal, sortOrder);
        public void SetCanvas_CollectionAnimData_WorldSpace(
            SceneObject GO_ParentObj, Vector2 anchor_start, Vector2 anchor_mid, Vector2 anchor_end, Vector2 _vSrc, Vector2 _vCenter, Vector2 _vDst,
            Vector3 _vSrc_scale, Vector3 _vCenter_scale, Vector3 _vDst_scale, float _fTime, float _fTimeDelay,
            Picture? _strImage, float _fWidth, float _fHeight, int _nTotalCount)
        {
            // The anchors come before the positions in the parameter list above but after them in
            // this call. All six are Vector2, so the compiler wouldn't notice a mix-up. Of the
            // three scales, only the X of the first fits here.
            animation.PlayInPanel(GO_ParentObj, _vSrc, _vCenter, _vDst, anchor_start, anchor_mid, anchor_end,
                _vSrc_scale.X, _fTime, _fTimeDelay, _strImage, new(_fWidth, _fHeight), _nTotalCount);
            // Puts the full scales into the flights, which PlayInPanel got only as one number. A
            // start scale of (2, 3, 1), for example, was passed on as 2.
            foreach (RewardIconFlight flight in Private.iconFlights(animation))
                (flight.vSrcScale, flight.vCenterScale, flight.vDstScale) = (_vSrc_scale, _vCenter_scale, _vDst_scale);
            // The flights alone don't resize the icons at this point, so each icon gets the start
            // scale right away, before the next step of the animation.
            foreach (SceneObject icon in Private.icons(animation)) icon.LocalScale = _vSrc_scale;
        }

        public void DrawCanvas_CollectionAnim() => animation.FrameStep();
        public void HideCanvas() => animation.Stop();
    }

    /// <summary>
    /// Without a current animation this falls back on UnusedComponents, so that the static
    /// properties have an object whose fields they can refer to.
    /// </summary>
    private static RewardAnimation Current => Private.currentAnimation() ?? UnusedComponents.OrUnused<RewardAnimation>(null);

    private sealed class State
    {
        public SceneObject? startObj, endObj;
    }

    /// <summary>
    /// Doesn't keep an animation alive. The two scene objects in its state, however, stay
    /// referenced as long as the animation exists.
    /// </summary>
    private static readonly ConditionalWeakTable<RewardAnimation, State> states = [];
    private static State GetState(RewardAnimation animation) => states.GetOrCreateValue(animation);

    private static class Private
    {
        /// <summary>
        /// Called without an argument, because the parameter merely names the class that declares
        /// the static field.
        /// </summary>
        [UnsafeAccessor(StaticField)] public static extern ref RewardAnimation? currentAnimation(RewardAnimation? type = null);
        [UnsafeAccessor(Field)] public static extern ref List<RewardIconFlight> iconFlights(RewardAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? iconParent(RewardAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] icons(RewardAnimation owner);
    }
}
