using Engine;

namespace Game;

public sealed partial class LeaderBoardAlert
{
    // ---- social/boards/LeaderBoardAlert.Widgets.cs

    public static SceneObject HeartIMG => LoginWithFB.Widget("ConnectBtn/HeartIMG");
    public static Text HeadingTxt => RetryBtn.Parent!.Widget<Text>("LBTitle");
    public static Text RetryTxt => RetryBtn.Widget<Text>("RetryTxt");
    public static Text InviteTxt => InviteBtn.Widget<Text>("Text");
    public static Image[] WDPic => pictures(WDTab);
    public static Image[] DPic => pictures(DTab);
    public SceneObject LeaderBoardParent => Object.Widget("LB_BG");

    private static Image[] pictures(SceneObject[] tabs) => [.. tabs.Select(static (tab, i) => tab.Widget<Image>($"ProfPic{i}"))];

    // ---- social/boards/LeaderBoardAlert.cs

    public static bool bMission => !bChase;
}
