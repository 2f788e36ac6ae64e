/*
 * Offers the state of RobberFaceAnimation under a second set of names. Each property returns a ref
 * to the field itself and not its value, so an assignment through it changes the animation at
 * once. Faces is reached directly, the other fields through the unsafe accessors in Private.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRobberFaceAnimation
{
    extension(RobberFaceAnimation animation)
    {
        // ---- screens/results/RobberFaceAnimation.cs

        public ref Image[] Chs_AI_Faces => ref animation.Faces;
        public ref Image[] Chs_AI_FacesCaught => ref Private.crossImages(animation);
        public ref ClipPlayer[] AI_FaceAnim => ref Private.faceAnimations(animation);
        public ref ClipPlayer[] AI_FaceCaughtAnim => ref Private.crossAnimations(animation);
        // A ref to the index, so callers can also reset or advance it and the animation continues
        // from there.
        public ref int iVal => ref Private.nextFaceIndex(animation);
        public ref bool isPlayed => ref Private.hasAnyFaceAppeared(animation);
        public ref bool allPlayed => ref Private.haveAllFacesAppeared(animation);
    }

    private static class Private
    {
        /// <summary>
        /// With no Name in the attribute, each method's own name must equal the field's name. A
        /// renamed field still compiles here and throws MissingFieldException on first use.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref ClipPlayer[] crossAnimations(RobberFaceAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref Image[] crossImages(RobberFaceAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref ClipPlayer[] faceAnimations(RobberFaceAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasAnyFaceAppeared(RobberFaceAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref bool haveAllFacesAppeared(RobberFaceAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref int nextFaceIndex(RobberFaceAnimation owner);
    }
}
