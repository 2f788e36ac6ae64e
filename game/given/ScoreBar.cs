using System.Numerics;

namespace Game;

public partial class ScoreBar
{
    // ---- race/rooms/RaceRecords.cs

    public ref Vector3 vRank_CurrPos => ref TargetPosition;
    public ref Vector3 vRank_NextPos => ref Position;
    public ref Vector3 vRank_PrevPos => ref StartPosition;
    public ref float fMoveAnimTime => ref MoveElapsedSeconds;
    public ref bool bMoveAnim => ref IsMoving;
    public ref bool bEnableBar => ref MustShow;
    public ref bool bDisableBar => ref MustHide;
    public ref bool bAfterAnim => ref IsAppearing;
    public ref int nScore => ref Score;
}
