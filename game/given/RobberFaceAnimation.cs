/*
 * Exposes the fields behind the robbers' faces and crosses by reference, so that a caller can
 * replace a whole array or reset the progress flags directly.
 */
using Engine;

namespace Game;

public partial class RobberFaceAnimation
{
    // ---- alerts/RobberFaceAnimation.cs

    public ref Image[] Chs_AI_Faces => ref Faces;
    public ref Image[] Chs_AI_FacesCaught => ref crosses;
    public ref ClipPlayer[] AI_FaceAnim => ref faceAnimations;
    public ref ClipPlayer[] AI_FaceCaughtAnim => ref crossAnimations;
    public ref int iVal => ref nextFaceIndex;
    public ref bool isPlayed => ref hasAnyFaceAppeared;
    public ref bool allPlayed => ref haveAllFacesAppeared;
}
