using Engine;

namespace Game;

/// <summary>Dialog with four leaderboards: friends and all players, each for the chase and for the missions.</summary>
public sealed partial class LeaderBoardAlert : Component
{
    private const int Slots = 5, EnoughFriends = 4;

    private static readonly Color own = new(1, 0.9215686f, 0.0156863f);

    /// <summary>
    /// Whether a new leaderboard has arrived that isn't displayed yet: the global ones of chase and missions, and those of friends.
    /// </summary>
    public static bool OneTimeCall_Chase, OneTimeCall_Mission, bAssignChsFrnds, bAssignMsnFrnds;

    // Which leaderboard is selected.
    public static bool bChase = true, bChaseFriends = true, bChaseWorld, bMissionFriends, bMissionWorld;

    /// <summary>The states of the requests for the three leaderboards that the server sends.</summary>
    public int nFrndServSts, nChaseServSts, nMsnServSts;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void Created()
    {
        findWidgets();
        OneTimeCall_Chase = OneTimeCall_Mission = false;
        open(chase: true, friends: true);
        hideStatus();
    }

    public override void Shown()
    {
        if (QEL_GameView.Inst_Canvas && Hero.isConnectedInternet()) Hero.refreshFriendsBoard("LB_");
        open(chase: true, friends: true);
        hideStatus();
    }

    public override void FrameStep()
    {
        nFrndServSts = QEL_ServerStatus.getStatus(Server_CallTypes.FriendsLB);
        (nChaseServSts, nMsnServSts) = (QEL_ServerStatus.getStatus(Server_CallTypes.Chase_WorldLB), QEL_ServerStatus.getStatus(Server_CallTypes.Mission_WorldLB));
        LoadingTxt.On = false;
        if (bChase) AssigningChaseDatas();
        else AssigningMissionDatas();
    }

    // ---- Updating the rows

    public void AssigningChaseDatas()
    {
        if (OneTimeCall_Chase) GetFriendsChaseData();
        OneTimeCall_Chase = false;
        if (Hero.Chase_Global.Count == 0) hideRows();
        if (bChaseFriends || bAssignChsFrnds)
        {
            bAssignChsFrnds = false;
            GetFriendsChaseData(); // the player's highest score may have changed since
            drawFriends(QEL_GameView.pQEL_ScrollData_GameOver_Fb);
        }
        if (bChaseWorld) drawWorld(QEL_GameView.pQEL_ScrollData_GameOver_Topchase, nChaseServSts);
    }

    public void AssigningMissionDatas()
    {
        if (OneTimeCall_Mission) GetFriendsMissionData();
        OneTimeCall_Mission = false;
        if (Hero.Mission_Global.Count == 0) hideRows();
        if (bMissionFriends || bAssignMsnFrnds)
        {
            if (bAssignMsnFrnds) GetFriendsMissionData();
            bAssignMsnFrnds = false;
            drawFriends(QEL_GameView.pQEL_ScrollData_MC_FbFriends);
        }
        if (!bMissionWorld) return;
        GetFriendsMissionData();
        drawWorld(QEL_GameView.pQEL_ScrollData_MC_FbGlobal, nMsnServSts);
    }

    public static void GetFriendsChaseData()
    {
        QEL_GameView.pQEL_ScrollData_GameOver_Fb = BoardRows.Friends(Hero.FriendsList_Chase, Hero.playerID, Hero.nHigh_Score_Chase);
        QEL_GameView.pQEL_ScrollData_GameOver_Topchase = BoardRows.World(Hero.Chase_Global, Hero.playerID, Hero.nHigh_Score_Chase);
    }

    public static void GetFriendsMissionData()
    {
        QEL_GameView.pQEL_ScrollData_MC_FbFriends = BoardRows.Friends(Hero.FriendsList_Mission, Hero.playerID, Hero.nTotScore_Mission);
        QEL_GameView.pQEL_ScrollData_MC_FbGlobal = BoardRows.World(Hero.Mission_Global, Hero.playerID, Hero.nTotScore_Mission);
    }

    private void drawFriends(List<QEL_ScrollData> rows)
    {
        draw(rows, friends: true);
        showStatus(rows.Count, nFrndServSts);
        InviteBtn.Active = rows.Count is > 0 and < EnoughFriends;
    }

    private void drawWorld(List<QEL_ScrollData> rows, int status)
    {
        draw(rows, friends: false);
        showStatus(rows.Count, status);
        InviteBtn.Active = false;
    }

    private void draw(List<QEL_ScrollData> rows, bool friends)
    {
        (TabWithOutDots.Active, TabWithDots.Active) = (friends && rows.Count > 0, !friends && rows.Count > 0);
        (SceneObject[] tabs, Text[] ranks, Text[] names, Text[] scores) = friends ? (WDTab, WDRank, WDName, WDScore) : (DTab, DRank, DName, DScore);
        for (int i = 0; i < Slots; i++)
        {
            tabs[i].Active = i < rows.Count;
            if (i >= rows.Count) continue;
            bool isPlayer = rows[i].Id == Hero.playerID;
            if (isPlayer) rows[i].Name = QEL_Constants.Me;
            BoardRows.WriteRank(ranks[i], rows[i].Rank, names[i], 28);
            (names[i].Words, scores[i].Words) = (BoardRows.Name(rows[i], i), rows[i].Score);
            ranks[i].Color = names[i].Color = scores[i].Color = isPlayer ? own : Color.White;
        }
    }

    // Shows the state of the request if the leaderboard is empty: a loading icon, or a message with
    // a button to try again. Existing rows are shown in any case.
    private void showStatus(int rows, int status)
    {
        bool busy = status == QEL_ServerStatus.Busy, empty = rows == 0;
        RetryBtn.Active = empty && !busy;
        gLoadingImg.Active = empty && busy;
        LoadingTxt.On = empty && !busy;
        LoadingTxt.Words = Hero.isConnectedInternet() && status == QEL_ServerStatus.Done ? QEL_Constants.GoForIt
            : QEL_GameView.bIsEnglishLanguage ? QEL_Constants.leaderBoardFails : QEL_Constants.CheckConnection;
    }

    private void hideStatus() => RetryBtn.Active = gLoadingImg.Active = InviteBtn.Active = TabWithOutDots.Active = TabWithDots.Active = LoadingTxt.On = false;

    private void hideRows()
    {
        foreach (SceneObject tab in (ReadOnlySpan<SceneObject>)[.. WDTab, .. DTab]) tab.Active = false;
    }

    // ---- Buttons

    private void open(bool chase, bool friends)
    {
        bChase = chase;
        (bChaseFriends, bChaseWorld, bMissionFriends, bMissionWorld) = (chase && friends, chase && !friends, !chase && friends, !chase && !friends);
        (ChaseSet.Active, MissionSet.Active) = (chase, !chase);
        (Chs_Friends.Active, Chs_World.Active) = (bChaseFriends, bChaseWorld);
        (Msn_Friends.Active, Msn_World.Active) = (bMissionFriends, bMissionWorld);
    }

    private void change(bool chase, bool friends)
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        hideStatus();
        open(chase, friends);
    }

    private static void askForWorld(bool chase, string pathTrace) =>
        QEL_GameView.inst.getLeaderBoardData(chase ? 0 : 1, chase ? Hero.nHigh_Score_Chase : Hero.nTotScore_Mission, pathTrace);

    public void ChaseBtn() => change(chase: true, friends: true);

    public void MissionBtn()
    {
        hideRows();
        askForWorld(chase: false, "LBMsn_");
        change(chase: false, friends: false);
    }

    public void ChsWorld()
    {
        askForWorld(chase: true, "LBChsWorld_");
        change(chase: true, friends: false);
    }

    public void ChsFriends() => change(chase: true, friends: true);

    public void MsnWorld()
    {
        askForWorld(chase: false, "LBMsnworld_");
        change(chase: false, friends: false);
    }

    public void MsnFriends() => change(chase: false, friends: true);

    public void RetryButton()
    {
        if (bChaseWorld) askForWorld(chase: true, "ChsWorldRetry_");
        else if (bMissionWorld) askForWorld(chase: false, "MsnWorldretry_");
        else if (Hero.isConnectedInternet()) Hero.refreshFriendsBoard("LBRetry_");
        Hero.playSound(SoundIdx.Sound_ButtonClick);
    }

    public void LeaderBoardCloseBtn(bool sound)
    {
        if (sound) Hero.playSound(SoundIdx.Sound_ButtonClick);
        Object.Active = false;
    }
}
