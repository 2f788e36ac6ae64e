/*
 * Presents a FollowCamera under a second set of names. Properties that return a reference write
 * straight through to the camera, while those with an empty setter accept a value and drop it.
 * Values for which the camera has no member of its own here are kept in a State object per camera,
 * which GetState creates on first use. The hero's current run, which several members need, comes
 * from the game held in that State.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenFollowCamera
{
    extension(FollowCamera camera)
    {
        // Builds a new array on each read, so changing its elements doesn't affect the camera.
        // Without a street point ahead it has six zero vectors.
        public Vector3[] NeededPos => Private.FindStreetPointAhead(camera, camera.pHero.Run)?.ToArray() ?? new Vector3[6];

        // ---- town/FollowCamera.cs

        public ref SceneObject camTarget => ref camera.HeroModel;
        public ref PelloranGame pHero => ref GetState(camera).pHero;
        public ref SceneObject? _Go_CamIntro => ref camera.IntroCameraTarget;
        public ref float CamdistFrmTarget => ref camera.DistanceBehindHero;
        public float CamheightFrmGround { get => FollowCamera.CameraHeightAboveGround; set { } }
        public float heightToAddinLookAt { get => FollowCamera.LookAtExtraHeight; set { } }
        public float lookAtTotDistFrmTarget { get => FollowCamera.LookAheadDistance; set { } }
        public ref Vector3 CamCurPos => ref Private.position(camera);
        // Shares one field with CamCurPos, so writing either changes both.
        public ref Vector3 mCamPrevPos => ref Private.position(camera);
        public Vector3 tempLookat { get => Private.position(camera) + Private.lookDirection(camera); set { } }
        public ref Vector3 camPrevDir_Lookat => ref Private.lookDirection(camera);
        public Quaternion currentRotation { get => camera.HeroModel is null ? Quaternion.Identity : Private.GetRotationTowardsHero(camera, 0); set { } }
        public ref bool bMovingBtwPaths => ref GetState(camera).bMovingBtwPaths;

        /// <summary>The angle to which the camera is turning. `fAvgAngleToRotate` follows it gradually.</summary>
        public float fAngleNeedtoRotate
        {
            // Limits the turn upwards only: with a street at 90 degrees, a present turn of 10 and
            // a limit of, say, 30, the result is 40.
            get => camera.HeroModel is null ? 0 : Math.Min(Private.GetDegreesToStreetAhead(camera, camera.pHero.Run, camera.HeroModel.Position), camera.TurnToStreetDegrees + FollowCamera.MaxRightTurnDegrees);
            set { }
        }

        public ref float fAvgAngleToRotate => ref camera.TurnToStreetDegrees;
        public ref Tween pAnim => ref GetState(camera).pAnim;
        public void initCamFollow() => camera.FindHeroAndCreateIntro();
        public void ReAssignValues() => camera.ResetViewBehindHero();
        public void _LateUpdate() => camera.Update(camera.pHero.Run);
    }

    private sealed class State
    {
        public bool bMovingBtwPaths;
        public Tween pAnim = new();
        /// <summary>
        /// Taken once, when the State is created. A game that becomes current later must be
        /// assigned through pHero.
        /// </summary>
        public PelloranGame pHero = PelloranGame.Current;
    }

    /// <summary>
    /// Holds its keys weakly, so a State doesn't keep its camera alive.
    /// </summary>
    private static readonly ConditionalWeakTable<FollowCamera, State> states = [];
    private static State GetState(FollowCamera camera) => states.GetOrCreateValue(camera);

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern PointAhead? FindStreetPointAhead(FollowCamera owner, Run run);
        [UnsafeAccessor(Method)] public static extern float GetDegreesToStreetAhead(FollowCamera owner, Run run, Vector3 heroPosition);
        [UnsafeAccessor(Method)] public static extern Quaternion GetRotationTowardsHero(FollowCamera owner, float fraction);
        [UnsafeAccessor(Field)] public static extern ref Vector3 lookDirection(FollowCamera owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 position(FollowCamera owner);
    }
}
