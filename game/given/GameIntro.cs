using Engine;

namespace Game;

public partial class GameIntro
{
    // ---- run/GameIntro.cs

    public static ref bool bIntroOver => ref IsOver;

    /// <summary>The path of the camera during the robbery: x, y and z of each point.</summary>
    public float[,] camJointPoints
    {
        get
        {
            var coordinates = new float[robberyPathPoints.Length, 3];
            for (int i = 0; i < robberyPathPoints.Length; i++)
                for (int axis = 0; axis < 3; axis++) coordinates[i, axis] = robberyPathPoints[i][axis];
            return coordinates;
        }
        set { }
    }

    public ref RunnerPath pPathinfo => ref Path;
    public SceneObject player { get => Object; set { } }
    public float offset;
    public ref int currentCamJointIdx => ref RobberyPointIndex;
    public void resetAll() => ReturnToHomeSquare();
}
