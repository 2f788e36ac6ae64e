/*
 * Hands out the face images, clip players and counter of RobberFaceAnimation as references, so
 * that assignments act on the object itself. The flags isPlayed and allPlayed have no storage of
 * their own: both are worked out from the index of the next face, and setting one moves that
 * index.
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
        public ref int iVal => ref Private.nextFaceIndex(animation);
        // True keeps a counter that has already started, so 3 stays 3 and 0 becomes 1.
        public bool isPlayed { get => animation.iVal > 0; set => animation.iVal = value ? Math.Max(animation.iVal, 1) : 0; }
        public bool allPlayed
        {
            get => animation.iVal == GameTables.RobberCount;
            // Clearing lowers only a full counter by one.
            set => animation.iVal = value ? GameTables.RobberCount : Math.Min(animation.iVal, GameTables.RobberCount - 1);
        }
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref ClipPlayer[] crossAnimations(RobberFaceAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref Image[] crossImages(RobberFaceAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref ClipPlayer[] faceAnimations(RobberFaceAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref int nextFaceIndex(RobberFaceAnimation owner);
    }
}
