using Engine;

namespace Game;

public sealed partial class LeaderboardDialog
{
    // ---- social/boards/LeaderboardDialog.Widgets.cs

    public static ref SceneObject ChaseSet => ref chaseTabs;
    public static ref SceneObject Chs_World => ref globalChaseHighlight;
    public static ref SceneObject Chs_Friends => ref friendsChaseHighlight;
    public static ref SceneObject MissionSet => ref missionTabs;
    public static ref SceneObject Msn_World => ref globalMissionsHighlight;
    public static ref SceneObject Msn_Friends => ref friendsMissionsHighlight;
    public static ref SceneObject TabWithOutDots => ref friendRowGroup;
    public static ref SceneObject TabWithDots => ref globalRowGroup;
    public static ref SceneObject RetryBtn => ref tryAgainButton;
    public static ref SceneObject InviteBtn => ref inviteButton;
    public static ref Text LoadingTxt => ref statusText;
    public static ref SceneObject[] WDTab => ref friendRows;
    public static ref SceneObject[] DTab => ref globalRows;
    public static ref Text[] WDRank => ref friendRankTexts;
    public static ref Text[] WDName => ref friendNameTexts;
    public static ref Text[] WDScore => ref friendScoreTexts;
    public static ref Text[] DRank => ref globalRankTexts;
    public static ref Text[] DName => ref globalNameTexts;
    public static ref Text[] DScore => ref globalScoreTexts;
    public ref SceneObject gLoadingImg => ref loadingIcon;

    public static SceneObject LoginWithFB => tryAgainButton.Parent!.GetWidget("LoginWithFB");
    public static SceneObject HeartIMG => LoginWithFB.GetWidget("ConnectBtn/HeartIMG");
    public static Text HeadingTxt => tryAgainButton.Parent!.GetWidget<Text>("LBTitle");
    public static Text RetryTxt => tryAgainButton.GetWidget<Text>("RetryTxt");
    public static Text InviteTxt => inviteButton.GetWidget<Text>("Text");
    public static Image[] WDPic => Pictures(friendRows);
    public static Image[] DPic => Pictures(globalRows);
    public SceneObject LeaderBoardParent => Object.GetWidget("LB_BG");

    private static Image[] Pictures(SceneObject[] tabs) => [.. tabs.Select(static (tab, i) => tab.GetWidget<Image>($"ProfPic{i}"))];

    // ---- social/boards/LeaderboardDialog.cs

    public static ref bool OneTimeCall_Chase => ref HasNewGlobalChase;
    public static ref bool OneTimeCall_Mission => ref HasNewGlobalMissions;
    public static ref bool bAssignChsFrnds => ref HasNewFriendsChase;
    public static ref bool bAssignMsnFrnds => ref HasNewFriendsMissions;
    public static ref bool bChase => ref isChaseSelected;
    public static bool bChaseFriends => isChaseSelected && isFriendsBoardSelected;
    public static bool bChaseWorld => isChaseSelected && !isFriendsBoardSelected;
    public static bool bMissionFriends => !isChaseSelected && isFriendsBoardSelected;
    public static bool bMissionWorld => !isChaseSelected && !isFriendsBoardSelected;
    public int nFrndServSts => (int)ServerRequests.GetStatus(ServerRequestKind.FriendsLeaderboard);
    public int nChaseServSts => (int)ServerRequests.GetStatus(ServerRequestKind.ChaseLeaderboard);
    public int nMsnServSts => (int)ServerRequests.GetStatus(ServerRequestKind.MissionLeaderboard);
    public void AssigningChaseDatas() => UpdateChaseRows();
    public void AssigningMissionDatas() => UpdateMissionRows();
    public static void GetFriendsChaseData() => CreateChaseRows();
    public static void GetFriendsMissionData() => CreateMissionRows();
    public void ChaseBtn() => ShowChase();
    public void MissionBtn() => ShowMissions();
    public void ChsWorld() => ShowGlobalChase();
    public void ChsFriends() => ShowFriendsChase();
    public void MsnWorld() => ShowGlobalMissions();
    public void MsnFriends() => ShowFriendsMissions();
    public void RetryButton() => Retry();
    public void LeaderBoardCloseBtn(bool sound) => Close(sound);

    public static bool bMission => !isChaseSelected;
}
