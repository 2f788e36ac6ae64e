/*
 * Gives other names to the faces, the crosses, their animations and the progress of their
 * appearance. Each is a reference, so a write changes the original state.
 */
using Engine;

namespace Game;

public partial class AiFacesAnim
{
    // ---- alerts/AiFacesAnim.cs

    public ref Image[] Chs_AI_Faces => ref Faces;
    public ref Image[] Chs_AI_FacesCaught => ref Crosses;
    public ref ClipPlayer[] AI_FaceAnim => ref FaceAnimations;
    public ref ClipPlayer[] AI_FaceCaughtAnim => ref CrossAnimations;
    public ref int iVal => ref NextFaceIndex;
    public ref bool isPlayed => ref HasAnyFaceAppeared;
    public ref bool allPlayed => ref HaveAllFacesAppeared;
}
