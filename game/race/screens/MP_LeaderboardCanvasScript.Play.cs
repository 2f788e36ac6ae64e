using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// The lower half of the lobby: the Play button with its price, or the players in the room.
public sealed partial class MP_LeaderboardCanvasScript
{
    private const int MaxLogLines = 25, CardsInRow = 4;
    private const float CardWidth = 77, CardHeight = 44;
    private const float SwaysPerSecond = 0.5f;

    private static readonly Color ownName = new(0, 0.55f, 0.65f);

    /// <summary>The number of races that the player can still join without an entry fee. Only beginners have some.</summary>
    public int nFreeTrialCnt;

    // The cards of the waiting players swing between these two angles, in degrees.
    public float fScr_ContentSource = -1.5f, fScr_ContentDest = 1.5f;

    public float scrollMoveTime;
    public List<SceneObject> PlayerListInScroll = [];

    // Messages such as "Ana joined", with their row on the screen and their age in seconds.
    private readonly List<(Widget Line, int Row, float Age)> logLines = [];

    private void countFreeTrials()
    {
        if (Race.nCurrLeague > 0 || Race.nCurrLevel > 1) return;
        nFreeTrialCnt = Store._Get(QEL_Constants.playerPref_MP_FreeTrialCount, QEL_GameView.nMP_FreeTrialcount);
    }

    internal void setFreeTrials(int left)
    {
        Store._Set(QEL_Constants.playerPref_MP_FreeTrialCount, nFreeTrialCnt = left);
        Store._SaveAll();
    }

    /// <summary>Shows the search for a race (true), or the Play button (false).</summary>
    public void setMP_PlayCanvasData(bool bAnim)
    {
        playButton.IsActive = !bAnim;
        pPlayersCount.IsActive = pLoadingImage.IsActive = pWaitingPlayerText.Object.IsActive = bAnim;
        foreach (string widgetName in (ReadOnlySpan<string>)["Text_curr_players", "justSlash", "Text_tot_players"]) pPlayersCount.GetWidget<Text>(widgetName).Value = "";
        Object.GetWidget("BackBtn").IsActive = LeaderBoardBtn.IsActive = !bAnim;
        foreach (string widgetName in (ReadOnlySpan<string>)["Races", "AttemptCount", "Text_League", "Text_LeagueName"]) Object.GetWidget(widgetName).IsActive = !bAnim;
        MP_BtnPlacementPercentage(!bAnim);
        FreeTrialOrCoin(!bAnim);
        updateCoinValue();
    }

    public void FreeTrialOrCoin(bool val)
    {
        Object.GetWidget("Pay_Coin").IsActive = val && nFreeTrialCnt == 0;
        Go_FreeTrial.IsActive = val && nFreeTrialCnt != 0;
        Go_FreeTrial.Get<Text>()!.Value = QEL_Constants.Freetrial;
        Go_FreeTrial.GetWidget<Text>("Count").Value = $"{nFreeTrialCnt}";
    }

    public static void updateCoinValue()
    {
        if (txtCoinCount is { IsRemoved: false } counter) counter.Value = $"{Race.DisplayedCoins}";
    }

    // ---- Players in the room

    /// <summary>Shows how many players are in the room and how many fit into it, and the time until the start.</summary>
    public void MP_OnJoinedCanvasData(int nRoomLength, byte nRoomCurrentLength)
    {
        pTextTimeVal.Object.Parent!.IsActive = nRoomLength > 1;
        pLoadingImage.IsActive = MP_RankObj.IsActive = MP_PointsObj.IsActive = false;
        pPlayersCount.IsActive = true;
        pPlayersCount.GetWidget<Text>("Text_curr_players").Value = $"{nRoomCurrentLength}";
        pPlayersCount.GetWidget<Text>("justSlash").Value = "/";
        pPlayersCount.GetWidget<Text>("Text_tot_players").Value = $"{nRoomLength}";
    }

    public void MP_Set_CurrentPlayerCount(int nCurrentPlayersLength, int nRoomLength) =>
        pWaitingPlayerText.Object.IsActive = nCurrentPlayersLength != nRoomLength;

    /// <summary>Shows a card with name and league for each player in the room.</summary>
    public void CreateScrollViewOfJoinedPlayers()
    {
        roomPlayers.IsActive = true;
        SceneObject content = roomPlayers.GetWidget("Viewport/Content"), template = content.GetWidget("0");
        ClearPlayers();
        IReadOnlyList<RoomPlayer> players = QEL_MP_NetworkManager.Rooms.Players;
        for (int i = 0; i < players.Count; i++)
        {
            SceneObject row = template.Copy();
            row.Name = $"Player{i}";
            row.SetParent(content, keepPlace: false);
            int league = players[i].League() ?? Race.nCurrLeague;
            Text name = row.GetWidget<Text>("Name");
            name.Value = players[i].Get_MP_PlayerName();
            if (players[i].IsLocal) name.Color = ownName;
            row.GetWidget<Text>("Stage").Value = league == 0 ? QEL_Constants.OnTrial : QEL_Constants.sLeagueName[league - 1].ToUpper(CultureInfo.CurrentCulture);
            row.Get<Widget>()!.AnchoredPosition = getCardPosition(i, players.Count);
            row.IsActive = true;
            PlayerListInScroll.Add(row);
        }
    }

    // Returns the position of a player's card. The cards are centred in one or two rows.
    private static Vector2 getCardPosition(int playerIndex, int playerCount)
    {
        bool isUpperRow = playerIndex < CardsInRow;
        int upperCount = Math.Min(playerCount, CardsInRow), lowerCount = playerCount - upperCount;
        float x = (playerIndex % CardsInRow - ((isUpperRow ? upperCount : lowerCount) - 1) / 2f) * CardWidth;
        if (lowerCount == 0) return new(x, 0);
        return new(x, isUpperRow ? CardHeight / 2 : -CardHeight / 2);
    }

    internal void ClearPlayers()
    {
        foreach (SceneObject row in PlayerListInScroll) row.Destroy();
        PlayerListInScroll.Clear();
    }

    /// <summary>Lets the cards of the waiting players swing a little.</summary>
    public void AutoMaticScrollMovement()
    {
        scrollMoveTime = (scrollMoveTime + Clock.SmoothDeltaTime * SwaysPerSecond) % 1;
        for (int i = 0; i < PlayerListInScroll.Count; i++)
            PlayerListInScroll[i].LocalAngles = new(0, 0, float.Lerp(fScr_ContentSource, fScr_ContentDest, 0.5f + 0.5f * MathF.Sin(MathF.Tau * scrollMoveTime + i)));
    }

    // ---- Messages such as "Ana joined"

    public void setPlayerCanvasData(string status)
    {
        pPlayersCount.GetWidget<Text>("Text_curr_players").Value = $"{QEL_MP_NetworkManager.Rooms.Players.Count}";
        if (logLines.Count >= MaxLogLines) return;
        SceneObject line = Panel.Load("MP_CanvasPrefabs/Text_playerStatus", playerStatus);
        line.GetWidget<Text>("Line").Value = status.ToLower(CultureInfo.CurrentCulture);
        line.LocalScale = Vector3.Zero;
        line.IsActive = true;
        int row = 0;
        while (logLines.Exists(shown => shown.Row == row)) row++;
        logLines.Add((line.Get<Widget>()!, row, 0));
    }

    private void clearLog()
    {
        foreach ((Widget line, _, _) in logLines) line.Object.Destroy();
        logLines.Clear();
    }

    // A message grows and stays for a second, then it rises and fades for another second.
    private void updateLogLines()
    {
        for (int i = logLines.Count - 1; i >= 0; i--)
        {
            (Widget line, int row, float age) = logLines[i];
            age += Clock.DeltaTime;
            logLines[i] = (line, row, age);
            line.Object.LocalScale = new(Math.Min(1, 2.5f * age));
            line.AnchoredPosition = new(0, 18 * row + 10 * Math.Max(0, age - 1));
            line.Alpha = Math.Clamp(2 - age, 0, 1);
            if (age < 2) continue;
            line.Object.Destroy();
            logLines.RemoveAt(i);
        }
    }

    // ---- The last seconds

    internal void PlayCountdownBeep()
    {
        Hero.playSound("beep", 0.5f);
        pTextTimeVal.Object.Get<ClipPlayer>()?.Play();
    }

    // ---- Alerts

    public void setMP_NotEnoughCoinAlert(int nCoin) => NotEnoughDialog.Show(pNotEnoughAlert, nCoin);

    public void setNotEnough_Later(bool sound)
    {
        if (NotEnoughDialog.Close(pNotEnoughAlert, sound) is { } seconds) CallAfter(seconds, CloseAlertAfterTime);
    }

    public void CloseAlertAfterTime() => pNotEnoughAlert.IsActive = false;

    public void UpdateAlertOk()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        Go_UpdateAlert.IsActive = false;
        QEL_GameView.showInstallPage();
    }

    public void UpdateAlertClose() => Go_UpdateAlert.IsActive = false;
}
