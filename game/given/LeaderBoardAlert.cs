using Engine;

namespace Game;

public sealed partial class LeaderBoardAlert
{
    // ---- social/boards/LeaderBoardAlert.Widgets.cs

#nullable disable annotations
    public static SceneObject HeartIMG;
    public static Text HeadingTxt, RetryTxt, InviteTxt;
    public static Image[] WDPic, DPic;
    public SceneObject LeaderBoardParent;
#nullable restore annotations

    // ---- social/boards/LeaderBoardAlert.cs

    public static bool bMission;
}
