using Engine;

namespace Game;

public sealed partial class LeaderBoardAlert
{
    // ---- social/boards/LeaderBoardAlert.Widgets.cs

    public static SceneObject LoginWithFB => RetryBtn.Parent!.GetWidget("LoginWithFB");
    public static SceneObject HeartIMG => LoginWithFB.GetWidget("ConnectBtn/HeartIMG");
    public static Text HeadingTxt => RetryBtn.Parent!.GetWidget<Text>("LBTitle");
    public static Text RetryTxt => RetryBtn.GetWidget<Text>("RetryTxt");
    public static Text InviteTxt => InviteBtn.GetWidget<Text>("Text");
    public static Image[] WDPic => Pictures(WDTab);
    public static Image[] DPic => Pictures(DTab);
    public SceneObject LeaderBoardParent => Object.GetWidget("LB_BG");

    private static Image[] Pictures(SceneObject[] tabs) => [.. tabs.Select(static (tab, i) => tab.GetWidget<Image>($"ProfPic{i}"))];

    // ---- social/boards/LeaderBoardAlert.cs

    public static bool bMission => !bChase;
}
