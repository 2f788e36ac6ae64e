using Engine;

namespace Game;

public sealed partial class LeaderboardDialog
{
    private static LeaderboardDialog Current => PanelComponent.OrUnused<LeaderboardDialog>(GameView.LeaderboardDialog);

    // ---- social/boards/LeaderboardDialog.Widgets.cs

    public static ref SceneObject ChaseSet => ref Current.chaseTabs;
    public static ref SceneObject Chs_World => ref Current.globalChaseHighlight;
    public static ref SceneObject Chs_Friends => ref Current.friendsChaseHighlight;
    public static ref SceneObject MissionSet => ref Current.missionTabs;
    public static ref SceneObject Msn_World => ref Current.globalMissionsHighlight;
    public static ref SceneObject Msn_Friends => ref Current.friendsMissionsHighlight;
    public static ref SceneObject TabWithOutDots => ref Current.friendRowGroup;
    public static ref SceneObject TabWithDots => ref Current.globalRowGroup;
    public static ref SceneObject RetryBtn => ref Current.tryAgainButton;
    public static ref SceneObject InviteBtn => ref Current.inviteButton;
    public static ref Text LoadingTxt => ref Current.statusText;
    public static ref SceneObject[] WDTab => ref Current.friendRows;
    public static ref SceneObject[] DTab => ref Current.globalRows;
    public static ref Text[] WDRank => ref Current.friendRankTexts;
    public static ref Text[] WDName => ref Current.friendNameTexts;
    public static ref Text[] WDScore => ref Current.friendScoreTexts;
    public static ref Text[] DRank => ref Current.globalRankTexts;
    public static ref Text[] DName => ref Current.globalNameTexts;
    public static ref Text[] DScore => ref Current.globalScoreTexts;
    public ref SceneObject gLoadingImg => ref loadingIcon;

    public static SceneObject LoginWithFB => Current.tryAgainButton.Parent!.GetWidget("LoginWithFB");
    public static SceneObject HeartIMG => LoginWithFB.GetWidget("ConnectBtn/HeartIMG");
    public static Text HeadingTxt => Current.tryAgainButton.Parent!.GetWidget<Text>("LBTitle");
    public static Text RetryTxt => Current.tryAgainButton.GetWidget<Text>("RetryTxt");
    public static Text InviteTxt => Current.inviteButton.GetWidget<Text>("Text");
    public static Image[] WDPic => Pictures(Current.friendRows);
    public static Image[] DPic => Pictures(Current.globalRows);
    public SceneObject LeaderBoardParent => Object.GetWidget("LB_BG");

    private static Image[] Pictures(SceneObject[] tabs) => [.. tabs.Select(static (tab, i) => tab.GetWidget<Image>($"ProfPic{i}"))];

    // ---- social/boards/LeaderboardDialog.cs

    // Whether a new leaderboard has to be displayed. Unused, because the dialog updates its rows in every frame.
    private static bool hasNewGlobalChase, hasNewGlobalMissions, hasNewFriendsChase, hasNewFriendsMissions;

    public static ref bool OneTimeCall_Chase => ref hasNewGlobalChase;
    public static ref bool OneTimeCall_Mission => ref hasNewGlobalMissions;
    public static ref bool bAssignChsFrnds => ref hasNewFriendsChase;
    public static ref bool bAssignMsnFrnds => ref hasNewFriendsMissions;
    public static ref bool bChase => ref Current.isChaseSelected;
    public static bool bChaseFriends => Current.isChaseSelected && Current.isFriendsBoardSelected;
    public static bool bChaseWorld => Current.isChaseSelected && !Current.isFriendsBoardSelected;
    public static bool bMissionFriends => !Current.isChaseSelected && Current.isFriendsBoardSelected;
    public static bool bMissionWorld => !Current.isChaseSelected && !Current.isFriendsBoardSelected;
    public int nFrndServSts => (int)Hero.Current.ServerRequests.GetStatus(ServerRequestKind.FriendsLeaderboard);
    public int nChaseServSts => (int)Hero.Current.ServerRequests.GetStatus(ServerRequestKind.ChaseLeaderboard);
    public int nMsnServSts => (int)Hero.Current.ServerRequests.GetStatus(ServerRequestKind.MissionLeaderboard);
    public void AssigningChaseDatas() => UpdateRows();
    public void AssigningMissionDatas() => UpdateRows();
    public static void GetFriendsChaseData() => Hero.Current.Leaderboards.Chase.UpdateRows();
    public static void GetFriendsMissionData() => Hero.Current.Leaderboards.Missions.UpdateRows();
    public void ChaseBtn() => ShowChase();
    public void MissionBtn() => ShowMissions();
    public void ChsWorld() => ShowGlobalChase();
    public void ChsFriends() => ShowFriendsChase();
    public void MsnWorld() => ShowGlobalMissions();
    public void MsnFriends() => ShowFriendsMissions();
    public void RetryButton() => Retry();
    public void LeaderBoardCloseBtn(bool sound) => Close(sound);

    public static bool bMission => !Current.isChaseSelected;
}
