using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Shows the players who wait in a room for the start of the race, the time until the start, and messages such as "Ana joined".</summary>
internal sealed class WaitingRoomDisplay(Sounds sounds, PlayerLeague playerLeague)
{
    private const int MaxMessageCount = 25, MaxVisibleMessageCount = 4, PlayerCardsPerRow = 4;
    private const float PlayerCardWidth = 77, PlayerCardHeight = 44, MessageHeight = 21, MessageMargin = 10;
    internal const float CardSwingsPerSecond = 0.5f, MaxCardSwingDegrees = 1.5f;

    private static readonly Color ownNameColor = new(0, 0.55f, 0.65f);

    private SceneObject playerCardPanel = null!, playerCountPanel = null!, loadingIcon = null!, messageContainer = null!;
    private Text waitingText = null!, countdownText = null!;

    // The cards of the waiting players. The cards swing slightly back and forth.
    private readonly List<SceneObject> playerCards = [];
    private float cardSwingPhase;

    // The newest message is the last one, and the lowest on the screen.
    private readonly List<(Widget Line, float AgeSeconds)> messageLines = [];

    private CachedText<int> secondsUntilStartText = new();

    private static RaceRoomClient RoomClient => RaceConnection.RoomClient;

    public void FindWidgets(SceneObject lobby)
    {
        playerCardPanel = lobby.GetWidget("Scroll View");
        playerCountPanel = lobby.GetWidget("Image_TotPlayers");
        loadingIcon = lobby.GetWidget("Loading_Img");
        messageContainer = lobby.GetWidget("PlayerStatus");
        waitingText = lobby.GetWidget<Text>("Text_Time");
        countdownText = lobby.GetWidget<Text>("Text_Time_Val/Text_Time");
    }

    /// <summary>Whether the player is in a room.</summary>
    public bool IsPlayerInRoom => playerCardPanel.IsActive;

    /// <summary>Shows or hides the message that the game is searching for a room.</summary>
    public void SetSearchMessageVisible(bool isSearching)
    {
        playerCountPanel.IsActive = loadingIcon.IsActive = waitingText.Object.IsActive = isSearching;
        ShowPlayerCount("", "", "");
        secondsUntilStartText = new();
    }

    public void Close()
    {
        foreach ((Widget line, _) in messageLines) line.Object.Destroy();
        messageLines.Clear();
        playerCardPanel.IsActive = false;
        SetCountdownVisible(false);
    }

    public void Update()
    {
        AnimateMessages();
        if (IsPlayerInRoom) SwingPlayerCards();
    }

    // ---- Players

    /// <summary>Shows all players in the room, and a message about the player who has entered or left it.</summary>
    public void ShowPlayersAndMessage(string message)
    {
        AddMessage(message);
        CreatePlayerCards();
        ShowOccupiedSeats(RoomClient.Players.Count, RoomClient.MaxPlayerCount);
        SetWaitingTextVisible(RoomClient.Players.Count != RoomClient.MaxPlayerCount);
    }

    // Shows how many seats of the room are taken, and the time until the start.
    private void ShowOccupiedSeats(int playerCount, int seatCount)
    {
        SetCountdownVisible(seatCount > 1);
        loadingIcon.IsActive = false;
        playerCountPanel.IsActive = true;
        ShowPlayerCount($"{playerCount}", "/", $"{seatCount}");
    }

    private void ShowPlayerCount(string playerCount, string slash, string seatCount)
    {
        playerCountPanel.GetWidget<Text>("Text_curr_players").Value = playerCount;
        playerCountPanel.GetWidget<Text>("justSlash").Value = slash;
        playerCountPanel.GetWidget<Text>("Text_tot_players").Value = seatCount;
    }

    private void SetWaitingTextVisible(bool isVisible) => waitingText.Object.IsActive = isVisible;

    private void SetCountdownVisible(bool isVisible) => countdownText.Object.Parent!.IsActive = isVisible;

    // Shows a card with name and league for each player in the room.
    private void CreatePlayerCards()
    {
        playerCardPanel.IsActive = true;
        SceneObject content = playerCardPanel.GetWidget("Viewport/Content"), template = content.GetWidget("0");
        RemovePlayerCards();
        IReadOnlyList<RoomPlayer> players = RoomClient.Players;
        for (int i = 0; i < players.Count; i++)
        {
            SceneObject card = template.Copy();
            card.Name = $"Player{i}";
            card.SetParent(content, keepWorldTransform: false);
            int league = players[i].GetLeagueIndex() ?? playerLeague.CurrentLeagueIndex;
            Text name = card.GetWidget<Text>("Name");
            name.Value = players[i].GetName();
            if (players[i].IsLocal) name.Color = ownNameColor;
            Text leagueTitle = card.GetWidget<Text>("Stage");
            leagueTitle.Value = League.GetPlayerTitle(league).ToUpper(CultureInfo.CurrentCulture);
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

    private void RemovePlayerCards()
    {
        foreach (SceneObject card in playerCards) card.Destroy();
        playerCards.Clear();
    }

    private void SwingPlayerCards()
    {
        cardSwingPhase = (cardSwingPhase + Clock.DeltaTime * CardSwingsPerSecond) % 1;
        for (int i = 0; i < playerCards.Count; i++)
            playerCards[i].LocalEulerAngles = new(0, 0, MaxCardSwingDegrees * MathF.Sin(MathF.Tau * cardSwingPhase + i));
    }

    // ---- Messages

    private void AddMessage(string message)
    {
        playerCountPanel.GetWidget<Text>("Text_curr_players").Value = $"{RoomClient.Players.Count}";
        if (messageLines.Count >= MaxMessageCount) return;
        SceneObject line = Panel.Load("MP_CanvasPrefabs/Text_playerStatus", messageContainer);
        Text text = line.GetWidget<Text>("Line");
        text.Value = message.ToLower(CultureInfo.CurrentCulture);
        Widget plate = line.GetWidget<Widget>("Plate");
        plate.Size = plate.Size with { X = text.TextSize.X + 2 * MessageMargin };
        line.LocalScale = Vector3.Zero;
        line.IsActive = true;
        messageLines.Add((line.Get<Widget>()!, 0));
    }

    // Each message is shown for a second, then it rises and fades out for another second. It moves up when a newer message appears below it, so that
    // messages never cover each other. If many players join at once, the upper messages disappear earlier, because they would cover the picture of the
    // leagues.
    private void AnimateMessages()
    {
        float y = 0;
        for (int i = messageLines.Count - 1; i >= 0; i--)
        {
            (Widget line, float age) = messageLines[i];
            age += Clock.DeltaTime;
            messageLines[i] = (line, age);
            line.Object.LocalScale = new(Math.Min(1, 2.5f * age));
            line.AnchoredPosition = new(0, y + 10 * Math.Max(0, age - 1));
            line.Alpha = Math.Clamp(Math.Min(2 - age, MaxVisibleMessageCount - y / MessageHeight), 0, 1);
            y += MessageHeight * Math.Min(1, 5 * age);
            if (age < 2) continue;
            line.Object.Destroy();
            messageLines.RemoveAt(i);
        }
    }

    // ---- The time until the start

    /// <summary>Shows a text of zero to three dashes, which is animated while nobody else is in the room.</summary>
    public void ShowWaitingDashes() => countdownText.Value = GetWaitingDashes();

    private static string GetWaitingDashes() => new('-', (int)(Clock.SceneSeconds * 3 % 4));

    /// <summary>Shows the seconds until the start. A sound accompanies the last ones.</summary>
    public void ShowSecondsUntilStart(int seconds)
    {
        if (!secondsUntilStartText.ShowIfChanged(countdownText, seconds) || seconds > RaceController.FinalCountdownSeconds) return;
        sounds.Play("beep", 0.5f);
        countdownText.Object.Get<ClipPlayer>()?.Play();
    }
}
