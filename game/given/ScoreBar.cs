using System.Numerics;

namespace Game;

public partial class ScoreBar
{
    // ---- race/screens/ScoreBar.cs

    public ref Vector3 vRank_CurrPos => ref targetPosition;
    public ref Vector3 vRank_NextPos => ref position;
    public ref Vector3 vRank_PrevPos => ref startPosition;
    public ref float fMoveAnimTime => ref elapsedSeconds;
    public ref bool bMoveAnim => ref isMoving;
    public ref bool bEnableBar => ref mustShow;
    public ref bool bDisableBar => ref mustHide;
    public ref bool bAfterAnim => ref isAppearing;
    public ref int nScore => ref score;
}
