/*
 * Presents a GameIntro under a second set of names. Path, index and the static flag are passed on
 * by reference, the robbery path is copied into an array of numbers, and offset is kept in a State
 * per intro.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenGameIntro
{
    extension(GameIntro intro)
    {
        // ---- town/GameIntro.cs

        public static ref bool bIntroOver => ref GameIntro.IsOver;

        /// <summary>The path of the camera during the robbery: x, y and z of each point.</summary>
        public float[,] camJointPoints
        {
            // Builds a new array with one row per point on each read, so the point (1, 2, 3) at
            // index 0 becomes [0, 0] = 1, [0, 1] = 2 and [0, 2] = 3. Changing it doesn't move the
            // path, and the setter ignores its value.
            get
            {
                var coordinates = new float[Private.robberyPathPoints().Length, 3];
                for (int i = 0; i < Private.robberyPathPoints().Length; i++)
                    for (int axis = 0; axis < 3; axis++) coordinates[i, axis] = Private.robberyPathPoints()[i][axis];
                return coordinates;
            }
            set { }
        }

        public ref RunnerPath pPathinfo => ref intro.Path;
        public SceneObject player { get => intro.Object; set { } }
        public ref float offset => ref GetState(intro).offset;
        public ref int currentCamJointIdx => ref intro.RobberyPathPointIndex;
        public void resetAll() => intro.ReturnToHomeSquare();
    }

    private sealed class State
    {
        public float offset;
    }

    private static readonly ConditionalWeakTable<GameIntro, State> states = [];
    private static State GetState(GameIntro intro) => states.GetOrCreateValue(intro);

    private static class Private
    {
        [UnsafeAccessor(StaticField)] public static extern ref Vector3[] robberyPathPoints(GameIntro? type = null);
    }
}
