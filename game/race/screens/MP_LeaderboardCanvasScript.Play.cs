using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// The lower half of the lobby: Play and its price, or who is in the room.
public sealed partial class MP_LeaderboardCanvasScript
{
    private const int MostLines = 25, RowWidth = 60, RowGap = 10;
    private const float Leaving = 1, SweepsPerSecond = 0.08f, RoomStart = 310;

    private static readonly Color ownName = new(0, 0.55f, 0.65f);

    /// <summary>Races that cost nothing; only beginners have some.</summary>
    public int nFreeTrialCnt;

    public float fScr_ContentSource = RoomStart, fScr_ContentDest = -380, scrollMoveTime;
    public List<SceneObject> PlayerListInScroll = [];

    private readonly List<(Widget Line, float Age)> log = [];

    private void countFreeTrials()
    {
        if (Race.nCurrLeague > 0 || Race.nCurrLevel > 1) return;
        nFreeTrialCnt = Store._Get(QEL_Constants.playerPref_MP_FreeTrialCount, QEL_GameView.nMP_FreeTrialcount);
        setFreeTrials(nFreeTrialCnt);
    }

    internal void setFreeTrials(int left) => Store._Set(QEL_Constants.playerPref_MP_FreeTrialCount, nFreeTrialCnt = left);

    /// <summary>He looks for a race, or he doesn't.</summary>
    public void setMP_PlayCanvasData(bool bAnim)
    {
        play.Active = !bAnim;
        pPlayersCount.Active = pLoadingImage.Active = pWaitingPlayerText.Object.Active = bAnim;
        foreach (string text in (ReadOnlySpan<string>)["Text_curr_players", "justSlash", "Text_tot_players"]) pPlayersCount.Widget<Text>(text).Words = "";
        Object.Widget("BackBtn").Active = LeaderBoardBtn.Active = !bAnim;
        MP_BtnPlacementPercentage(!bAnim);
        FreeTrialOrCoin(!bAnim);
        updateCoinValue();
    }

    public void FreeTrialOrCoin(bool val)
    {
        Object.Widget("Pay_Coin").Active = val && nFreeTrialCnt == 0;
        Go_FreeTrial.Active = val && nFreeTrialCnt != 0;
        Go_FreeTrial.Get<Text>()!.Words = QEL_Constants.Freetrial;
        Go_FreeTrial.Widget<Text>("Count").Words = $"{nFreeTrialCnt}";
    }

    /// <summary>Coins that are still to fly there aren't shown yet.</summary>
    public static void updateCoinValue()
    {
        if (txtCoinCount is { Gone: false } counter) counter.Words = $"{QEL_Constants.nTotNoOfCoins - (Race.bLeagueUP ? Race.nReward_LeagueCompleted : 0)}";
    }

    // ---- Who is in the room

    /// <summary>He is in: how many have come, and how long it will take.</summary>
    public void MP_OnJoinedCanvasData(int nRoomLength, byte nRoomCurrentLength)
    {
        pTextTimeVal.Object.Parent!.Active = nRoomLength > 1;
        pLoadingImage.Active = MP_RankObj.Active = MP_PointsObj.Active = false;
        pPlayersCount.Active = true;
        pPlayersCount.Widget<Text>("Text_curr_players").Words = $"{nRoomCurrentLength}";
        pPlayersCount.Widget<Text>("justSlash").Words = "/";
        pPlayersCount.Widget<Text>("Text_tot_players").Words = $"{nRoomLength}";
    }

    public void MP_Set_CurrentPlayerCount(int nCurrentPlayersLength, int nRoomLength) =>
        pWaitingPlayerText.Object.Active = nCurrentPlayersLength != nRoomLength;

    public void CreateScrollViewOfJoinedPlayers()
    {
        room.Active = true;
        SceneObject content = room.Widget("Viewport/Content"), template = content.Widget("0");
        foreach (SceneObject row in PlayerListInScroll) row.Destroy();
        PlayerListInScroll.Clear();
        IReadOnlyList<RoomPlayer> players = QEL_MP_NetworkManager.Rooms.Players;
        for (int i = 0; i < players.Count; i++)
        {
            SceneObject row = template.Copy();
            row.Name = $"Player{i}";
            row.SetParent(content, keepPlace: false);
            int league = players[i].League() ?? Race.nCurrLeague;
            Text name = row.Widget<Text>("Name");
            name.Words = players[i].Get_MP_PlayerName();
            if (players[i].IsLocal) name.Color = ownName;
            row.Widget<Text>("Stage").Words = league == 0 ? QEL_Constants.OnTrial : QEL_Constants.sLeagueName[league - 1].ToUpper(CultureInfo.CurrentCulture);
            row.Get<Widget>()!.Place = new(RowWidth / 2 + i * (RowWidth + RowGap), 0);
            row.Active = true;
            PlayerListInScroll.Add(row);
        }
        int seats = Math.Max(QEL_MP_NetworkManager.nRoomLength, 1);
        (fScr_ContentSource, fScr_ContentDest) = (RoomStart, -(seats * RowWidth + (seats - 1) * RowGap));
    }

    /// <summary>The row passes by, again and again.</summary>
    public void AutoMaticScrollMovement()
    {
        scrollMoveTime += Clock.SmoothFrame * SweepsPerSecond;
        SceneObject content = room.Widget("Viewport/Content");
        content.LocalPosition = content.LocalPosition with { X = float.Lerp(fScr_ContentSource, fScr_ContentDest, Math.Min(scrollMoveTime, 1)) };
        if (scrollMoveTime > 1) scrollMoveTime = 0;
    }

    // ---- "Ana joined"

    public void setPlayerCanvasData(string status)
    {
        if (log.Count >= MostLines) return;
        SceneObject line = Panel.Load("MP_CanvasPrefabs/Text_playerStatus", playerStatus);
        line.Widget<Text>("Line").Words = status.ToLower(CultureInfo.CurrentCulture);
        line.LocalScale = Vector3.Zero;
        line.Active = true;
        log.Add((line.Get<Widget>()!, 0));
    }

    private void clearLog()
    {
        foreach ((Widget line, _) in log) line.Object.Destroy();
        log.Clear();
    }

    // It grows for a second, then rises and fades for another.
    private void drawLogLines()
    {
        for (int i = log.Count - 1; i >= 0; i--)
        {
            (Widget line, float age) = log[i];
            age += Clock.Frame;
            log[i] = (line, age);
            line.Object.LocalScale = new(Math.Min(1, 2.5f * age));
            line.Place = new(0, 18 * i + 10 * Math.Max(0, age - 1));
            line.Alpha = Math.Clamp(2 - age, 0, 1);
            if (age < 2) continue;
            line.Object.Destroy();
            log.RemoveAt(i);
        }
    }

    // ---- The last seconds

    internal void Tick()
    {
        Hero.playSound(SoundIdx.Sound_Countdown, 0.5f);
        pTextTimeVal.Object.Get<ClipPlayer>()?.Play();
    }

    // ---- Alerts

    public void setMP_NotEnoughCoinAlert(int nCoin) => NotEnough.Show(pNotEnoughAlert, nCoin);

    public void setNotEnough_Later(bool sound)
    {
        if (!NotEnough.Leave(pNotEnoughAlert, sound)) return;
        After(Leaving, CloseAlertAfterTime);
    }

    public void CloseAlertAfterTime() => pNotEnoughAlert.Active = false;

    public static bool isAnimPlaying() => pNotEnoughAlert.Get<ClipPlayer>()!.Playing;

    public void UpdateAlertOk()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        Hero.bCanShowAdOnForeGround = false;
        Go_UpdateAlert.Active = false;
        if (Server.Address is { } server) Services.Links.Open(server + "/install");
    }

    public void UpdateAlertClose() => Go_UpdateAlert.Active = false;
}

/// <summary>The card for who hasn't the fee, in the lobby and on the result.</summary>
internal static class NotEnough
{
    public static void Show(SceneObject card, int missing)
    {
        card.Widget<Text>("Heading").Words = $"{QEL_Constants.Need} <color=\"yellow\"><b> {missing} </b></color> {QEL_Constants.Coins}";
        card.Widget<Text>("Description").Words = QEL_Constants.GetMore + "?";
        card.Active = true;
    }

    /// <summary>False while it still comes or goes.</summary>
    public static bool Leave(SceneObject card, bool sound)
    {
        if (card.Get<ClipPlayer>() is not { Playing: false } clips) return false;
        if (sound) QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        clips.Play("AlertDisappearToRight");
        return true;
    }
}
