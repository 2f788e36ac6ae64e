using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Race lobby: the Play button with its price, and the players who are waiting in the room.
public sealed partial class RaceLobbyScreen
{
    private const int MaxMessageCount = 25, PlayerCardsPerRow = 4;
    private const float PlayerCardWidth = 77, PlayerCardHeight = 44;
    private const float CardSwaysPerSecond = 0.5f, MaxCardAngle = 1.5f;

    private static readonly Color ownNameColor = new(0, 0.55f, 0.65f);

    /// <summary>How many races the player can still join without an entry fee.</summary>
    public int FreeTrialsLeft;

    // The cards of the waiting players. They swing slightly back and forth.
    private List<SceneObject> playerCards = [];
    private float cardSwingPhase;

    // The messages in the lobby, such as "Ana joined". Row 0 is the lowest one.
    private readonly List<(Widget Line, int RowIndex, float AgeSeconds)> messageLines = [];

    internal void LoadFreeTrialCount()
    {
        bool isBeginner = RaceData is { CurrentLeague: 0, CurrentLevel: <= 1 };
        FreeTrialsLeft = isBeginner ? PreferenceStore.Get(Constants.FreeRaceCountKey, GameView.InitialFreeTrialCount) : 0;
    }

    internal void SaveFreeTrialCount(int trialCount)
    {
        PreferenceStore.Set(Constants.FreeRaceCountKey, FreeTrialsLeft = trialCount);
        PreferenceStore.Save();
    }

    /// <summary>Switches the lobby between the search for a race (true) and the Play button (false).</summary>
    internal void SetSearchMode(bool isSearching)
    {
        playerCountPanel.IsActive = loadingIcon.IsActive = waitingText.Object.IsActive = isSearching;
        foreach (string widgetName in (ReadOnlySpan<string>)["Text_curr_players", "justSlash", "Text_tot_players"])
            playerCountPanel.GetWidget<Text>(widgetName).Value = "";
        leaderboardButton.IsActive = !isSearching;
        foreach (string widgetName in (ReadOnlySpan<string>)["PLAY_Btn", "BackBtn", "Races", "AttemptCount", "Text_League", "Text_LeagueName"])
            Object.GetWidget(widgetName).IsActive = !isSearching;
        SetSideButtonsVisible(!isSearching);
        SetPriceVisible(!isSearching);
        UpdateCoinCounter();
    }

    private void SetPriceVisible(bool isVisible)
    {
        Object.GetWidget("Pay_Coin").IsActive = isVisible && FreeTrialsLeft == 0;
        freeTrialDisplay.IsActive = isVisible && FreeTrialsLeft != 0;
        freeTrialDisplay.GetWidget<Text>("Count").Value = $"{FreeTrialsLeft}";
    }

    internal static void UpdateCoinCounter()
    {
        if (CoinCounterText is { IsRemoved: false } counter) counter.Value = $"{RaceData.DisplayedCoinCount}";
    }

    // ---- Players in the room

    /// <summary>Shows how many seats of the room are taken, and the time until the start.</summary>
    internal void ShowPlayerCount(int playerCount, int seatCount)
    {
        StartCountdownText.Object.Parent!.IsActive = seatCount > 1;
        loadingIcon.IsActive = RankCard.IsActive = pointsCard.IsActive = false;
        playerCountPanel.IsActive = true;
        playerCountPanel.GetWidget<Text>("Text_curr_players").Value = $"{playerCount}";
        playerCountPanel.GetWidget<Text>("justSlash").Value = "/";
        playerCountPanel.GetWidget<Text>("Text_tot_players").Value = $"{seatCount}";
    }

    internal void UpdateWaitingText(int playerCount, int seatCount) => waitingText.Object.IsActive = playerCount != seatCount;

    /// <summary>Shows a card with name and league for each player in the room.</summary>
    internal void CreatePlayerCards()
    {
        roomPlayerPanel.IsActive = true;
        SceneObject content = roomPlayerPanel.GetWidget("Viewport/Content"), template = content.GetWidget("0");
        RemovePlayerCards();
        IReadOnlyList<RoomPlayer> players = RaceConnection.Rooms.Players;
        for (int i = 0; i < players.Count; i++)
        {
            SceneObject card = template.Copy();
            card.Name = $"Player{i}";
            card.SetParent(content, keepWorldPlace: false);
            int league = players[i].GetLeague() ?? RaceData.CurrentLeague;
            Text name = card.GetWidget<Text>("Name");
            name.Value = players[i].GetName();
            if (players[i].IsLocal) name.Color = ownNameColor;
            Text leagueTitle = card.GetWidget<Text>("Stage");
            leagueTitle.Value = League.GetTitle(league).ToUpper(CultureInfo.CurrentCulture);
            card.Get<Widget>()!.AnchoredPosition = GetCardPosition(i, players.Count);
            card.IsActive = true;
            playerCards.Add(card);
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
        foreach (SceneObject card in playerCards) card.Destroy();
        playerCards.Clear();
    }

    private void SwingPlayerCards()
    {
        cardSwingPhase = (cardSwingPhase + Clock.SmoothDeltaTime * CardSwaysPerSecond) % 1;
        for (int i = 0; i < playerCards.Count; i++)
        {
            playerCards[i].LocalAngles = new(0, 0, MaxCardAngle * MathF.Sin(MathF.Tau * cardSwingPhase + i));
        }
    }

    // ---- Messages such as "Ana joined"

    internal void AddMessage(string status)
    {
        playerCountPanel.GetWidget<Text>("Text_curr_players").Value = $"{RaceConnection.Rooms.Players.Count}";
        if (messageLines.Count >= MaxMessageCount) return;
        SceneObject line = Panel.Load("MP_CanvasPrefabs/Text_playerStatus", MessageContainer);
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
        Hero.PlaySound("beep", 0.5f);
        StartCountdownText.Object.Get<ClipPlayer>()?.Play();
    }

    // ---- Alerts

    internal void ShowMissingCoins(int missingCoins) => NotEnoughDialog.ShowMissingCoins(notEnoughCoinsDialog, missingCoins);

    public void CloseNotEnoughCoinsDialog(bool sound) => DialogAnimation.Close(this, notEnoughCoinsDialog, HideNotEnoughCoinsDialog, sound);
    private void HideNotEnoughCoinsDialog() => notEnoughCoinsDialog.IsActive = false;

    public void OpenInstallPage()
    {
        Hero.PlayClickSound();
        NewVersionDialog.IsActive = false;
        ExternalLinks.OpenInstallPage();
    }

    public void CloseNewVersionDialog() => NewVersionDialog.IsActive = false;
}
