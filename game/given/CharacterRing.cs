namespace Game;

// The state to which the given members of GameView forward.
public partial class CharacterRing
{
    internal ref bool mov_btn => ref isTurningAutomatically;
    internal ref float dest_angle => ref cameraAngle;
    internal ref float source_angle => ref cameraAngleAtTouch;
    internal ref float fling_dest_angle => ref swipeTargetAngle;
    internal ref float HScam_move_tym => ref turnFraction;
    internal ref float btn_SourceAngle => ref turnStartAngle;
    internal ref float btn_DestinationAngle => ref turnTargetAngle;
    internal ref float HSbtn_start_tym => ref turnStartTime;
}
