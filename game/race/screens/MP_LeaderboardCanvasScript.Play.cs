using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Race lobby: the Play button with its price, and the players who are waiting in the room.
public sealed partial class MP_LeaderboardCanvasScript
{
    private const int MaxMessageCount = 25, PlayerCardsPerRow = 4;
    private const float PlayerCardWidth = 77, PlayerCardHeight = 44;
    private const float CardSwaysPerSecond = 0.5f;

    private static readonly Color ownNameColor = new(0, 0.55f, 0.65f);

    /// <summary>How many races the player can still join without an entry fee.</summary>
    public int nFreeTrialCnt;

    // The angles between which the cards of the waiting players swing, in degrees.
    public float fScr_ContentSource = -1.5f, fScr_ContentDest = 1.5f;

    public float scrollMoveTime;
    public List<SceneObject> PlayerListInScroll = [];

    // The messages in the lobby, such as "Ana joined". Row 0 is the lowest one.
    private readonly List<(Widget Line, int RowIndex, float AgeSeconds)> messageLines = [];

    internal void LoadFreeTrialCount()
    {
        bool isBeginner = RaceData is { nCurrLeague: 0, nCurrLevel: <= 1 };
        nFreeTrialCnt = isBeginner ? PreferenceStore._Get(QEL_Constants.playerPref_MP_FreeTrialCount, QEL_GameView.nMP_FreeTrialcount) : 0;
    }

    internal void SaveFreeTrialCount(int trialCount)
    {
        PreferenceStore._Set(QEL_Constants.playerPref_MP_FreeTrialCount, nFreeTrialCnt = trialCount);
        PreferenceStore._SaveAll();
    }

    /// <summary>Switches the lobby between the search for a race (true) and the Play button (false).</summary>
    public void setMP_PlayCanvasData(bool bAnim)
    {
        pPlayersCount.IsActive = pLoadingImage.IsActive = pWaitingPlayerText.Object.IsActive = bAnim;
        foreach (string widgetName in (ReadOnlySpan<string>)["Text_curr_players", "justSlash", "Text_tot_players"])
            pPlayersCount.GetWidget<Text>(widgetName).Value = "";
        LeaderBoardBtn.IsActive = !bAnim;
        foreach (string widgetName in (ReadOnlySpan<string>)["PLAY_Btn", "BackBtn", "Races", "AttemptCount", "Text_League", "Text_LeagueName"])
            Object.GetWidget(widgetName).IsActive = !bAnim;
        MP_BtnPlacementPercentage(!bAnim);
        FreeTrialOrCoin(!bAnim);
        updateCoinValue();
    }

    public void FreeTrialOrCoin(bool val)
    {
        Object.GetWidget("Pay_Coin").IsActive = val && nFreeTrialCnt == 0;
        Go_FreeTrial.IsActive = val && nFreeTrialCnt != 0;
        Go_FreeTrial.GetWidget<Text>("Count").Value = $"{nFreeTrialCnt}";
    }

    public static void updateCoinValue()
    {
        if (txtCoinCount is { IsRemoved: false } counter) counter.Value = $"{RaceData.DisplayedCoinCount}";
    }

    // ---- Players in the room

    /// <summary>Shows how many seats of the room are taken, and the time until the start.</summary>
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
        roomPlayerPanel.IsActive = true;
        SceneObject content = roomPlayerPanel.GetWidget("Viewport/Content"), template = content.GetWidget("0");
        RemovePlayerCards();
        IReadOnlyList<RoomPlayer> players = QEL_MP_NetworkManager.Rooms.Players;
        for (int i = 0; i < players.Count; i++)
        {
            SceneObject card = template.Copy();
            card.Name = $"Player{i}";
            card.SetParent(content, keepWorldPlace: false);
            int league = players[i].GetLeague() ?? RaceData.nCurrLeague;
            Text name = card.GetWidget<Text>("Name");
            name.Value = players[i].Get_MP_PlayerName();
            if (players[i].IsLocal) name.Color = ownNameColor;
            Text leagueTitle = card.GetWidget<Text>("Stage");
            leagueTitle.Value = League.GetTitle(league).ToUpper(CultureInfo.CurrentCulture);
            card.Get<Widget>()!.AnchoredPosition = GetCardPosition(i, players.Count);
            card.IsActive = true;
            PlayerListInScroll.Add(card);
        }
    }

    // Centres the cards of the waiting players in one or two rows.
    private static Vector2 GetCardPosition(int playerIndex, int playerCount)
    {
        bool isUpperRow = playerIndex < PlayerCardsPerRow;
        int upperCount = Math.Min(playerCount, PlayerCardsPerRow), lowerCount = playerCount - upperCount;
        float x = (playerIndex % PlayerCardsPerRow - ((isUpperRow ? upperCount : lowerCount) - 1) / 2f) * PlayerCardWidth;
        if (lowerCount == 0) return new(x, 0);
        return new(x, isUpperRow ? PlayerCardHeight / 2 : -PlayerCardHeight / 2);
    }

    internal void RemovePlayerCards()
    {
        foreach (SceneObject card in PlayerListInScroll) card.Destroy();
        PlayerListInScroll.Clear();
    }

    /// <summary>Rotates the cards of the waiting players slightly back and forth.</summary>
    public void AutoMaticScrollMovement()
    {
        scrollMoveTime = (scrollMoveTime + Clock.SmoothDeltaTime * CardSwaysPerSecond) % 1;
        for (int i = 0; i < PlayerListInScroll.Count; i++)
        {
            float swayFraction = 0.5f + 0.5f * MathF.Sin(MathF.Tau * scrollMoveTime + i);
            PlayerListInScroll[i].LocalAngles = new(0, 0, float.Lerp(fScr_ContentSource, fScr_ContentDest, swayFraction));
        }
    }

    // ---- Messages such as "Ana joined"

    public void setPlayerCanvasData(string status)
    {
        pPlayersCount.GetWidget<Text>("Text_curr_players").Value = $"{QEL_MP_NetworkManager.Rooms.Players.Count}";
        if (messageLines.Count >= MaxMessageCount) return;
        SceneObject line = Panel.Load("MP_CanvasPrefabs/Text_playerStatus", playerStatus);
        line.GetWidget<Text>("Line").Value = status.ToLower(CultureInfo.CurrentCulture);
        line.LocalScale = Vector3.Zero;
        line.IsActive = true;
        int rowIndex = 0;
        while (messageLines.Exists(message => message.RowIndex == rowIndex)) rowIndex++;
        messageLines.Add((line.Get<Widget>()!, rowIndex, 0));
    }

    private void RemoveMessages()
    {
        foreach ((Widget line, _, _) in messageLines) line.Object.Destroy();
        messageLines.Clear();
    }

    // Each message is shown for a second, then it rises and fades out for another second.
    private void UpdateMessages()
    {
        for (int i = messageLines.Count - 1; i >= 0; i--)
        {
            (Widget line, int rowIndex, float age) = messageLines[i];
            age += Clock.DeltaTime;
            messageLines[i] = (line, rowIndex, age);
            line.Object.LocalScale = new(Math.Min(1, 2.5f * age));
            line.AnchoredPosition = new(0, 18 * rowIndex + 10 * Math.Max(0, age - 1));
            line.Alpha = Math.Clamp(2 - age, 0, 1);
            if (age < 2) continue;
            line.Object.Destroy();
            messageLines.RemoveAt(i);
        }
    }

    // ---- The last seconds

    internal void PlayCountdownBeep()
    {
        Hero.playSound("beep", 0.5f);
        pTextTimeVal.Object.Get<ClipPlayer>()?.Play();
    }

    // ---- Alerts

    public void setMP_NotEnoughCoinAlert(int nCoin) => NotEnoughDialog.ShowMissingCoins(pNotEnoughAlert, nCoin);

    public void setNotEnough_Later(bool sound) => DialogAnimation.Close(this, pNotEnoughAlert, CloseAlertAfterTime, sound);
    public void CloseAlertAfterTime() => pNotEnoughAlert.IsActive = false;

    public void UpdateAlertOk()
    {
        Hero.PlayClickSound();
        Go_UpdateAlert.IsActive = false;
        QEL_GameView.OpenInstallPage();
    }

    public void UpdateAlertClose() => Go_UpdateAlert.IsActive = false;
}
