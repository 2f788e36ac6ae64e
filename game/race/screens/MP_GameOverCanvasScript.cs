using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The result screen of a race. It shows a line for each racer, the player's character and reward, and a button to play again.</summary>
public sealed partial class MP_GameOverCanvasScript : Component
{
    private const string SideButtonOdds = "30~10~60";
    private const float BadgeSeconds = 2, RankRequestDelay = 6, StripSweepsPerSecond = 0.04f, StripStartX = 310, StripEndX = -690;

    // The board with the racers' lines is at the top. BoardTop is measured from the upper edge of the screen.
    private const float BoardTop = 38, BoardHeaderHeight = 33, BoardBottomMargin = 12, MinLineHeight = 20, MaxLineHeight = 34, LineGap = 2;

    // The Play button and the character are below the board. PlayButtonTop and FeetHeight are measured from the lower edge of the screen.
    private const float PlayButtonTop = 92, FeetHeight = 50, FigureHeightFraction = 0.42f, MaxFigureHeight = 235;

    // How high the character with its crown reaches when it jumps, as a multiple of its height.
    private const float JumpHeightFactor = 1.29f;

    // Horizontal positions, measured from the centre of the screen. The texts about the reward are beside the character.
    private const float FigureX = -80, RewardTextX = 62, BannerX = 50, CoinsX = 126;

    // The maximum distance of the banner and of the texts from the middle between the board and the Play button.
    private const float MaxTextDistance = 34;

    // In a wide window, the board is on the left of the character. The reward and the buttons are on its right, where the panel's file places them.
    private const float WideBoardEnd = 60, WideHighestLine = 42;

    // The number of players on the leaderboard that scrolls across the screen.
    private const int StripEntryCount = 8;

    private static readonly Color otherPlayerColor = new(0.98f, 1, 0.427f);

    public SceneObject MP_ReqSignInBtn = null!, MP_LeaderBoardBtn = null!;
    public float scrollMoveTime;

    /// <summary>The x position of the coin counter, to which the coins of the reward fly, in a layout that is 320 wide.</summary>
    internal float CoinCounterX => 320 * Object.GetWidget<Widget>("TopBar/Image_coin/coinimg").GetScreenPosition().X / Screen.Width;

    public QEL_CollectionAnim? pCollectionAnim => Object.Get<QEL_CollectionAnim>();

    /// <summary>The texts of the leaderboard that scrolls across the screen.</summary>
    public Text[] LbName = [], LbRank = [], LbScore = [];

    private readonly SeededRandom random = SeededRandom.Unpredictable;
    private readonly Dictionary<int, ResultRow> rows = [];
    private SceneObject banner = null!, addedReward = null!, leaderboardStrip = null!, notEnoughDialog = null!, list = null!, confetti = null!;
    private Text state = null!, rewarded = null!;
    private Widget board = null!, figure = null!, crown = null!;
    private float listTop, crownRestY;

    // The banner and the texts about state and reward, with their positions in the panel's file. These are used in wide windows.
    private (Widget Widget, Vector2 WidePosition)[] messages = [];

    private static QEL_MultiplayerManager Manager => QEL_GameView.pMultiplayerManager;
    private static QEL_MultiplayerData Race => QEL_GameView.Race;
    private static QEL_LeaderboardAchievements Leaderboard => QEL_LeaderboardAchievements.getInstance();

    public override void OnCreated()
    {
        state = Object.GetWidget<Text>("Text_waitTime");
        rewarded = Object.GetWidget<Text>("Rewarded");
        banner = Object.GetWidget("WinnerBg");
        addedReward = Object.GetWidget("AddReward");
        leaderboardStrip = Object.GetWidget("Scroll View");
        notEnoughDialog = Object.GetWidget("NotEnoughAlert");
        LbName = findColumn("Name");
        LbRank = findColumn("Rank");
        LbScore = findColumn("Score");
        MP_ReqSignInBtn = Object.GetWidget("MP_ReqSignInBtn");
        MP_LeaderBoardBtn = Object.GetWidget("MP_LeaderBoardBtn");
        list = Object.GetWidget("MasterObj/playerscorelist_Gameover");
        board = Object.GetWidget<Widget>("MasterObj/Board");
        figure = Object.GetWidget<Widget>("Figure");
        confetti = Object.GetWidget("Confetti");
        listTop = list.Get<Widget>()!.AnchoredPosition.Y;
        crown = figure.Object.GetWidget<Widget>("Crown");
        crownRestY = crown.AnchoredPosition.Y;
        messages = [.. new[] { banner.Get<Widget>()!, addedReward.Get<Widget>()!, state, rewarded }.Select(static widget => (widget, widget.AnchoredPosition))];
    }

    private Text[] findColumn(string name) => [.. Enumerable.Range(0, StripEntryCount).Select(entry => leaderboardStrip.GetWidget<Text>($"Viewport/Content/{entry}/{name}"))];

    public override void OnShown()
    {
        if (!QEL_GameView.Ready) return;

        // Hide what the result of the last race has shown.
        isFirst = false;
        foreach (SceneObject widget in (ReadOnlySpan<SceneObject>)[banner, banner.GetWidget("Crown"), crown.Object, confetti, addedReward, rewarded.Object,
            notEnoughDialog, MP_LeaderBoardBtn, MP_ReqSignInBtn]) widget.IsActive = false;

        SceneObject header = Object.GetWidget("MasterObj/Panel/Header");
        header.GetWidget<Text>("Name").Value = ToCapitals(QEL_Constants.MP_Name);
        header.GetWidget<Text>("Score").Value = ToCapitals(QEL_Constants.Score);
        header.GetWidget<Text>("Points").Value = ToCapitals(QEL_Constants.MP_Points);
        state.Object.IsActive = true;
        showState();
        showPrice();
        MP_BtnPlacementPercentage(true);
        LeaderBoardAssigningDatas();
        QEL_GameView.openRaceFigurePanel(Object);
    }

    private static string ToCapitals(string title) => title.ToUpper(CultureInfo.CurrentCulture);

    public void MP_BtnPlacementPercentage(bool bPlaceIt) => SideButtons.Place(Object, SideButtonOdds, [30, 10, 60], bPlaceIt, random.Next);

    public override void OnHidden()
    {
        pCollectionAnim?.HideCanvas();
        isFigureShown = false;
        shownMood = null;
        if (QEL_GameView.Ready) QEL_GameView.closeRaceFigurePanel(Object);
    }

    public override void FrameStep()
    {
        putAway(banner, DisableWineerAlert);
        putAway(addedReward, DisableAddReward);
        if (rows.Count > 0 && layoutWindow != Object.Get<Canvas>()!.WindowSize) fitToWindow();
        showMood();
        showState();
        if (leaderboardStrip.IsActive) AutoMaticScrollMovement();
        bool final = Manager.bCanExitAlert, signedIn = Leaderboard.isLogInSucess();
        MP_LeaderBoardBtn.IsActive = final && signedIn;
        MP_ReqSignInBtn.IsActive = final && !signedIn;

        void putAway(SceneObject badge, Action hide)
        {
            if (badge.IsActive && !badge.Get<ClipPlayer>()!.Playing && !IsScheduled(hide.Method.Name)) CallAfter(BadgeSeconds, hide);
        }
    }

    // Keeps the crown on the character's head, which moves during the animations.
    public override void AfterStep()
    {
        if (!crown.Object.IsActive || QEL_GameView.RaceFigureHead is not { } head) return;
        Vector2 rest = figure.Object.GetWidget<Widget>("Head").GetScreenPosition(), feet = figure.Object.GetWidget<Widget>("Feet").GetScreenPosition();
        crown.AnchoredPosition = new Vector2(0, crownRestY) + (head - rest) * figure.Size.Y / (rest.Y - feet.Y);
    }

    // ---- The text about the state of the race: the remaining seconds, or that it has finished

    private const int RaceIsFinished = -1;

    private readonly CachedText<int> stateReadout = new(static seconds => seconds switch
    {
        RaceIsFinished => QEL_Constants.GameFinished,
        0 => QEL_Constants.MP_FetchingResults,
        _ => $"{QEL_Constants.GameEndsIn} {seconds}",
    });

    private void showState()
    {
        if (QEL_GameView.pMP_timer is { IsRemoved: false } clock) stateReadout.Show(state, Manager.Result.HaveAllFinished ? RaceIsFinished : (int)clock.dSecondsUntilItsGameTime);
    }

    // ---- The reward

    // Shows the entry fee of the next race, or the number of free trials.
    private void showPrice()
    {
        int trials = Manager.pMP_LeaderboardScript.nFreeTrialCnt;
        Object.GetWidget("Pay_Coin").IsActive = trials == 0;
        Object.GetWidget<Text>("Pay_Coin/Count").Value = QEL_GameView.FeeText;
        Object.GetWidget("FreeTrialCount").IsActive = trials > 0;
        Object.GetWidget<Text>("FreeTrialCount").Value = QEL_Constants.Freetrial;
        Object.GetWidget<Text>("FreeTrialCount/Count").Value = $"{trials}";
    }

    /// <summary>Shows the coins that the player has won.</summary>
    /// <param name="added">Whether the player has just received them. A badge then shows them first.</param>
    internal void ShowReward(bool added)
    {
        string coins = Race.nLocalPlayerCoincount.ToString(CultureInfo.InvariantCulture);
        bool won = Race.nLocalPlayerCoincount != 0;
        bool flies = won && added && !banner.IsActive;
        rewarded.Object.IsActive = won && !flies; // if there is a badge, the text appears after it
        state.Object.IsActive = !won;
        rewarded.Value = $"{coins} {QEL_Constants.Rewarded}";
        showPrice();
        if (!flies) return;
        addedReward.GetWidget<Text>("Coins").Value = $"+{coins}";
        addedReward.IsActive = true;
    }

    /// <summary>Shows a banner with this text. For rank 1 or 2, also shows a crown. Rank 0 means a draw.</summary>
    internal void ShowBanner(string words, int place)
    {
        banner.GetWidget<Text>("WinnerTxt").Value = words;
        SceneObject mark = isFigureShown ? crown.Object : banner.GetWidget("Crown");
        mark.IsActive = place > 0;
        if (place > 0) mark.Get<Image>()!.Picture = Content.LoadPicture($"UI/rank_{place}");
        banner.IsActive = true;
        isFirst = confetti.IsActive = place == 1;
    }

    public void DisableWineerAlert() => banner.IsActive = false;

    public void DisableAddReward()
    {
        addedReward.IsActive = false;
        rewarded.Object.IsActive = true;
    }

    // ---- The racers' lines

    /// <summary>Creates the line of a racer. It stays hidden until the animation of the list begins.</summary>
    public void Canvas_GameOver_CreatePlayer(playerInfo player, int index)
    {
        if (list.Children.Count == 0)
        {
            rows.Clear();
            updateLayout(QEL_MP_NetworkManager.players.Count);
        }
        SceneObject row = Panel.Load("MP_CanvasPrefabs/playerscoreentry_gameover", list);
        row.Name = index.ToString(CultureInfo.InvariantCulture);
        row.IsActive = false;
        rows[index] = new(row);
        rows[index].SetHeight(Manager.fSizeDeltaY);
        rows[index].Update(player, Manager);
    }

    // Sets the height of the lines and of the board. With more racers or in a lower window, the lines are lower, so that the character has enough
    // room.
    private void updateLayout(int racers)
    {
        float height = Object.Get<Widget>()!.Size.Y, above = BoardTop + BoardHeaderHeight;
        float line = Object.Get<Canvas>()!.HasSideRoom
            ? Math.Clamp((height - above - BoardBottomMargin - WideBoardEnd) / racers, MinLineHeight, WideHighestLine)
            : Math.Clamp((height * (1 - FigureHeightFraction) - above - BoardBottomMargin - FeetHeight) / racers, MinLineHeight, MaxLineHeight);
        Manager.fSizeDeltaY = line - LineGap;
        Manager.fGameOverGapVal = line;
        board.Size = board.Size with { Y = BoardHeaderHeight + racers * line + BoardBottomMargin };
        list.Get<Widget>()!.AnchoredPosition = new(0, listTop - (MaxLineHeight - line) / 2);
        float coins = 320 * (0.5f + (CoinsX + Object.GetWidget("MasterObj").LocalPosition.X) / Object.Get<Widget>()!.Size.X);
        for (int place = 0; place < Race.vectCoinSrcPos.Count; place++)
            Race.vectCoinSrcPos[place] = new(coins, 480 * (1 - (above + (place + 0.5f) * line) / height), 0);
    }

    // Adapts the lines and the character after the window has changed its shape.
    private void fitToWindow()
    {
        float before = Manager.fGameOverGapVal;
        updateLayout(rows.Count);
        foreach (ResultRow row in rows.Values) row.SetHeight(Manager.fSizeDeltaY);
        foreach (playerInfo player in QEL_MP_NetworkManager.players)
        {
            player.Player_PrevPos.Y = moved(player.Player_PrevPos.Y);
            player.Player_CurrPos.Y = moved(player.Player_CurrPos.Y);
            player.Player_NextPos.Y = moved(player.Player_NextPos.Y);
            UpdateRow(player);
        }
        ShowFigure();

        float moved(float place) => QEL_GameView.ResultTopY - (QEL_GameView.ResultTopY - place) * Manager.fGameOverGapVal / before;
    }

    // ---- The player's character

    private bool isFigureShown, isFirst;
    private RacerMood? shownMood;
    private Vector2 layoutWindow;

    /// <summary>Places the character between the board and the Play button, and the banner and the reward beside it.</summary>
    internal void ShowFigure()
    {
        Canvas ground = Object.Get<Canvas>()!;
        layoutWindow = ground.WindowSize;
        bool wide = ground.HasSideRoom;
        float height = ground.Size.Y;
        float from = BoardTop + (wide ? 0 : board.Size.Y), to = height - PlayButtonTop, middle = (from + to) / 2;
        float tall = Math.Min(wide ? height : MaxFigureHeight, (height - FeetHeight - from) / JumpHeightFactor);
        isFigureShown = QEL_GameView.is3dObjNeeded;
        figure.Object.IsActive = isFigureShown;
        figure.Object.LocalScale = new(tall / figure.Size.Y);
        figure.AnchoredPosition = new(wide ? BetweenBoardAndButtons : FigureX, tall + FeetHeight - height);
        float apart = Math.Min(MaxTextDistance, (to - from) / 5);
        Vector2 bannerPosition = new(isFigureShown ? BannerX : 0, apart - middle), textPosition = new(isFigureShown ? RewardTextX : 0, -apart - middle);
        foreach ((Widget widget, Vector2 widePosition) in messages)
        {
            if (wide) widget.AnchoredPosition = widePosition;
            else widget.AnchoredPosition = widget.Object == banner ? bannerPosition : textPosition;
        }
        showMood();
    }

    // The middle between the board on the left and the buttons on the right.
    private float BetweenBoardAndButtons
    {
        get
        {
            Widget button = Object.GetWidget<Widget>("AgainBtn");
            return (Object.GetWidget("MasterObj").LocalPosition.X + board.Size.X / 2 + button.Object.LocalPosition.X - button.Size.X / 2) / 2;
        }
    }

    private void showMood()
    {
        if (!isFigureShown || Mood == shownMood) return;
        shownMood = Mood;
        QEL_GameView.showRaceFigure(Object, Mood);
    }

    // The character cheers if the player has won, is proud if the player is in the better half of the racers, and tired otherwise.
    private RacerMood Mood
    {
        get
        {
            if (isFirst) return RacerMood.Cheers;
            List<playerInfo> racers = QEL_MP_NetworkManager.players;
            return racers.Find(static racer => racer.isLocalPlayer)?.playerGroupRank > (racers.Count + 1) / 2 ? RacerMood.Tired : RacerMood.Proud;
        }
    }

    internal void UpdateRow(playerInfo player)
    {
        if (!rows.TryGetValue(player.nPlayerIndex, out ResultRow? row)) return;
        row.Update(player, Manager);
        row.Move(player.Player_CurrPos.Y);
    }

    /// <summary>Updates all lines and moves them to their final positions at once.</summary>
    internal void UpdateRows()
    {
        foreach (playerInfo player in QEL_MP_NetworkManager.players)
            if (rows.TryGetValue(player.nPlayerIndex, out ResultRow? row))
            {
                row.Update(player, Manager);
                row.Move(player.Player_CurrPos.Y = player.Player_NextPos.Y);
            }
    }

    internal void FadeInRow(playerInfo player, float alpha)
    {
        if (rows.TryGetValue(player.nPlayerIndex, out ResultRow? row)) row.FadeIn(alpha);
    }

    // ---- The leaderboard that scrolls across the screen

    /// <summary>
    /// Requests the leaderboard after some seconds. The games of all racers report new points at the end of a race, so an earlier reply may
    /// contain old ranks.
    /// </summary>
    internal void AskForRanksAgain() => CallAfter(RankRequestDelay, askForRanks);

    private void askForRanks()
    {
        if (Object.IsVisible) QEL_GameView.Leaderboard_FetchData();
    }

    /// <summary>Shows the latest leaderboard if the player is signed in and has a rank.</summary>
    public void LeaderBoardAssigningDatas()
    {
        QEL_MP_LeaderUserData[] entries = [.. Leaderboard.pUsersInfoData.Values.Take(StripEntryCount)];
        int own = Leaderboard.pMeUsersInfoData.userRank;
        leaderboardStrip.IsActive = Leaderboard.isLogInSucess() && own >= 1 && entries.Length > 0;
        if (!leaderboardStrip.IsActive) return;

        leaderboardStrip.GetWidget("Viewport/Content/D1").IsActive = own >= 7 && entries.ElementAtOrDefault(3)?.userRank != 4;
        for (int i = 0; i < StripEntryCount; i++)
        {
            LbName[i].Object.Parent!.IsActive = i < entries.Length;
            if (i < entries.Length) writeEntry(LbName[i], LbRank[i], LbScore[i], entries[i], entries[i].userID == Leaderboard.pMeUsersInfoData.userID);
        }
        QEL_MP_NetworkManager.UpdateGameLocalPlayerRank();

        static void writeEntry(Text name, Text rank, Text score, QEL_MP_LeaderUserData user, bool isPlayer)
        {
            if (user.userName.Length == 0) name.Value = "Player";
            else name.Value = user.userName == QEL_Constants.str_YouName ? QEL_GameView.YouText : user.userName;
            rank.Value = user.userRank <= 3 ? $"{user.userRank}" : $"#{user.userRank}";
            score.Value = $"{user.userScore}";
            name.Color = isPlayer ? new(0, 1, 1) : otherPlayerColor;
            score.Color = isPlayer ? new(0, 1, 0) : otherPlayerColor;
            rank.Color = isPlayer ? new(0.957f, 0.482f, 0.059f) : Color.White;
        }
    }

    public void AutoMaticScrollMovement()
    {
        scrollMoveTime += Clock.SmoothDeltaTime * StripSweepsPerSecond;
        SceneObject content = leaderboardStrip.GetWidget("Viewport/Content");
        content.LocalPosition = content.LocalPosition with { X = float.Lerp(StripStartX, StripEndX, Math.Min(scrollMoveTime, 1)) };
        if (scrollMoveTime > 1) scrollMoveTime = 0;
    }

    // ---- Buttons

    public void MpGameOver_AllShare() => Manager.pMP_LeaderboardScript.MpHome_AllShare();

    public void canvas_MultiplayerGameoverBackButtonEvent() => QEL_GameView.canvas_MultiplayerGameoverBackButtonEvent();

    public void GameOverLeaderBoardBtn()
    {
        QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        if (!Manager.bCanExitAlert) QEL_GameView.show(Manager.MP_ExitAlert_canvas, true);
        else QEL_GameView.showRaceLeaderboard();
    }

    public void setGameOver_NotEnoughCoinAlert(int nCoin) => NotEnoughDialog.Show(notEnoughDialog, nCoin);

    public void setNotEnough_Later(bool sound)
    {
        if (NotEnoughDialog.Close(notEnoughDialog, sound) is { } seconds) CallAfter(seconds, CloseAlertAfterTime);
    }

    public void CloseAlertAfterTime() => notEnoughDialog.IsActive = false;
}

/// <summary>The coin counter of the race screens. It leaves out a reward for a new league until the lobby has shown its animation.</summary>
public sealed class RacerCoinCounter : CurrencyCounter
{
    protected override int Amount => QEL_GameView.Race.DisplayedCoins;
}

/// <summary>The line of a racer in the result of a race.</summary>
internal sealed class ResultRow
{
    private const float FullFontHeight = 30, HighLine = 32, MinTwoLineHeight = 24, MinFontScale = 0.82f, LargestLetters = 1.1f;
    private const float NameWidth = 92, RankOffset = 66, NameAboveRank = 4;

    private readonly SceneObject row;
    private readonly Widget place;
    private readonly Text position, name, globalRank, score, status, points, coins;
    private readonly (Text Text, float FontSize)[] letters;

    // The normal position and font size of the rank on the leaderboard, which is shown below the name.
    private readonly Vector2 worldBelow;
    private readonly float worldSize;

    // The factor by which the distance between the name and the leaderboard rank is larger in a high line.
    private float stretch = 1;

    // Whether the line is too low to show the leaderboard rank below the name. It is then shown beside the name.
    private bool isLow;

    // The state of the racer that the texts show.
    private (int, int, int, float, float, int, bool, bool, bool) lastState;

    public ResultRow(SceneObject row)
    {
        this.row = row;
        place = row.Get<Widget>()!;
        place.Alpha = 0;
        position = row.GetWidget<Text>("Position");
        name = row.GetWidget<Text>("PlayerName");
        globalRank = row.GetWidget<Text>("GlobalRank");
        score = row.GetWidget<Text>("Score");
        status = row.GetWidget<Text>("Status");
        points = row.GetWidget<Text>("Points");
        coins = row.GetWidget<Text>("coin_count");
        letters = [.. new[] { position, name, score, status, points, coins }.Select(static text => (text, text.FontSize))];
        worldBelow = globalRank.AnchoredPosition;
        worldSize = globalRank.FontSize;
    }

    /// <summary>Sets the height of the line and adapts the font sizes to it.</summary>
    public void SetHeight(float height)
    {
        place.Size = place.Size with { Y = height };
        isLow = height < MinTwoLineHeight;
        stretch = Math.Max(1, height / HighLine);
        float scale = Math.Clamp(height / FullFontHeight, MinFontScale, 1) * Math.Min(stretch, LargestLetters);
        foreach ((Text text, float size) in letters) text.FontSize = size * scale;
        globalRank.AnchoredPosition = isLow ? new(name.AnchoredPosition.X + RankOffset, 0) : worldBelow with { Y = worldBelow.Y * stretch };
        globalRank.FontSize = worldSize * stretch;
        name.AnchoredPosition = name.AnchoredPosition with { Y = 0 };
        name.Size = name.Size with { X = NameWidth };
        lastState = default; // so that the next update also places the name again
    }

    public void Move(float height) => place.AnchoredPosition = new(0, height);

    /// <summary>
    /// Makes the line as opaque as this alpha value, but never more transparent than before. So a racer who is overtaken during the animation stays
    /// visible.
    /// </summary>
    public void FadeIn(float alpha)
    {
        row.IsActive |= alpha > 0;
        place.Alpha = Math.Clamp(alpha, place.Alpha, 1);
    }

    /// <summary>Updates the texts of the line if the state of the racer has changed.</summary>
    public void Update(playerInfo racer, QEL_MultiplayerManager race)
    {
        var now = (racer.nNextScore, racer.playerGroupRank, racer.nPlayerRank, racer.reward_Points, racer.coinCount, racer.nGlobalRank, racer.bIsPlaying, racer.bIsGameCompleted, racer.HasLeft);
        if (now == lastState) return;
        lastState = now;
        bool plays = racer.bIsPlaying, stayed = plays && !racer.HasLeft;
        position.Value = stayed ? $"{racer.playerGroupRank}" : "#";
        score.Value = plays ? $"{racer.nNextScore}" : QEL_Constants.MP_Left;
        if (racer.HasLeft) status.Value = QEL_Constants.MP_Left;
        else status.Value = plays && !racer.bIsGameCompleted && !racer.isLocalPlayer ? QEL_Constants.Playing : "";
        points.Value = stayed ? racer.reward_Points.ToString(CultureInfo.InvariantCulture) : "0";
        coins.Value = stayed ? racer.coinCount.ToString(CultureInfo.InvariantCulture) : "0";
        name.Value = racer.name.ToUpper(CultureInfo.CurrentCulture);
        name.IsBold = racer is { isLocalPlayer: true, nPlayerRank: 1 };
        globalRank.Value = racer.nGlobalRank > 0 ? $"#{racer.nGlobalRank}" : "";
        if (isLow) name.Size = name.Size with { X = racer.nGlobalRank > 0 ? RankOffset - 2 : NameWidth };
        else name.AnchoredPosition = name.AnchoredPosition with { Y = racer.nGlobalRank > 0 ? NameAboveRank * stretch : 0 };
        points.IsEnabled = coins.IsEnabled = status.Value.Length == 0;
        row.GetWidget("Mine").IsActive = racer.isLocalPlayer;
        foreach (Text text in (ReadOnlySpan<Text>)[position, name, score, status, points, coins]) text.Color = racer.isLocalPlayer ? race.Col_MeColor : race.Col_DefaulrColor;
        if (racer.isLocalPlayer) globalRank.Color = Color.White;
    }
}
