using Engine;

namespace Game;

public partial class GameIntro
{
    // ---- run/GameIntro.cs

    public static ref bool bIntroOver => ref IsOver;
    public ref float[,] camJointPoints => ref RobberyPathPoints;
    public ref QEL_PathInfo pPathinfo => ref Path;
    public ref SceneObject player => ref CameraTarget;
    public ref float offset => ref SidewaysOffset;
    public ref int currentCamJointIdx => ref RobberyPointIndex;
    public void resetAll() => ReturnToHomeSquare();
}
