using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The result of a race: a line for each racer, the player's reward, and a button to play again.</summary>
public sealed partial class MP_GameOverCanvasScript : Component
{
    private const string SideOdds = "30~10~60";
    private const float BadgeStays = 2, RanksDelay = 6, SweepsPerSecond = 0.04f, StripStart = 310, StripEnd = -690;

    // Layout: the board with its lines is measured from the top, the Play button and the character beside it from the bottom.
    // The reward is shown between them. The highest jump includes the crown, and is a multiple of the character's height.
    private const float BoardTop = 38, FirstLine = 33, BoardEnd = 12, PlayTop = 92, FeetHeight = 50;
    private const float LowestLine = 20, HighestLine = 34, LineGap = 2, FigureShare = 0.42f, TallestFigure = 235, HighestJump = 1.29f;
    private const float FigureAt = -80, WordsAt = 62, BannerAt = 50, WordsApart = 34, CoinsAt = 126;

    // In a wide window the list is on the left of the character, and the reward and the buttons are on his right, where the panel's file places them.
    private const float WideBoardEnd = 60, WideHighestLine = 42;

    private const int StripEntries = 8;

    private static readonly Color others = new(0.98f, 1, 0.427f);

    public SceneObject MP_ReqSignInBtn = null!, MP_LeaderBoardBtn = null!;
    public float scrollMoveTime;

    /// <summary>Where the counter is to which the coins of the reward fly, in a layout that is 320 wide.</summary>
    internal float CoinCounterX => 320 * Object.Widget<Widget>("TopBar/Image_coin/coinimg").GetScreenPosition().X / Screen.Width;

    public QEL_CollectionAnim? pCollectionAnim => Object.Get<QEL_CollectionAnim>();

    /// <summary>The texts of the leaderboard that scrolls across the screen.</summary>
    public Text[] LbName = [], LbRank = [], LbScore = [];

    private readonly SeededRandom random = SeededRandom.CreateUnpredictable;
    private readonly Dictionary<int, ResultRow> rows = [];
    private SceneObject banner = null!, added = null!, strip = null!, notEnough = null!, list = null!, confetti = null!;
    private Text state = null!, rewarded = null!;
    private Widget board = null!, figure = null!, crown = null!;
    private float listTop, crownRest;
    private (Widget Widget, Vector2 Place)[] messages = []; // the banner and the reward, with their places in the panel's file

    private static QEL_MultiplayerManager Manager => QEL_GameView.pMultiplayerManager;
    private static QEL_MultiplayerData Race => QEL_GameView.Race;
    private static QEL_LeaderboardAchievements Leaderboard => QEL_LeaderboardAchievements.getInstance();

    public override void OnCreated()
    {
        (state, rewarded) = (Object.Widget<Text>("Text_waitTime"), Object.Widget<Text>("Rewarded"));
        (banner, added, strip, notEnough) = (Object.Widget("WinnerBg"), Object.Widget("AddReward"), Object.Widget("Scroll View"), Object.Widget("NotEnoughAlert"));
        (LbName, LbRank, LbScore) = (column("Name"), column("Rank"), column("Score"));
        (MP_ReqSignInBtn, MP_LeaderBoardBtn) = (Object.Widget("MP_ReqSignInBtn"), Object.Widget("MP_LeaderBoardBtn"));
        list = Object.Widget("MasterObj/playerscorelist_Gameover");
        (board, figure) = (Object.Widget<Widget>("MasterObj/Board"), Object.Widget<Widget>("Figure"));
        confetti = Object.Widget("Confetti");
        listTop = list.Get<Widget>()!.Place.Y;
        crown = figure.Object.Widget<Widget>("Crown");
        crownRest = crown.Place.Y;
        messages = [.. new[] { banner.Get<Widget>()!, added.Get<Widget>()!, state, rewarded }.Select(static widget => (widget, widget.Place))];
    }

    private Text[] column(string name) => [.. Enumerable.Range(0, StripEntries).Select(entry => strip.Widget<Text>($"Viewport/Content/{entry}/{name}"))];

    public override void OnShown()
    {
        if (!QEL_GameView.Ready) return;

        banner.IsActive = added.IsActive = notEnough.IsActive = MP_LeaderBoardBtn.IsActive = MP_ReqSignInBtn.IsActive = rewarded.Object.IsActive = false;
        isFirst = confetti.IsActive = crown.Object.IsActive = banner.Widget("Crown").IsActive = false; // resets what the last race has left
        SceneObject header = Object.Widget("MasterObj/Panel/Header");
        (header.Widget<Text>("Name").Value, header.Widget<Text>("Score").Value, header.Widget<Text>("Points").Value) =
            (Capitals(QEL_Constants.MP_Name), Capitals(QEL_Constants.Score), Capitals(QEL_Constants.MP_Points));
        state.Object.IsActive = true;
        showState();
        showPrice();
        MP_BtnPlacementPercentage(true);
        LeaderBoardAssigningDatas();
        QEL_GameView.openRaceFigurePanel(Object);
    }

    private static string Capitals(string title) => title.ToUpper(CultureInfo.CurrentCulture);

    public void MP_BtnPlacementPercentage(bool bPlaceIt) => SideButtons.Place(Object, SideOdds, [30, 10, 60], bPlaceIt, random.Next);

    public override void OnHidden()
    {
        pCollectionAnim?.HideCanvas();
        (isFigureShown, shownMood) = (false, null);
        if (QEL_GameView.Ready) QEL_GameView.closeRaceFigurePanel(Object);
    }

    public override void FrameStep()
    {
        putAway(banner, DisableWineerAlert);
        putAway(added, DisableAddReward);
        if (rows.Count > 0 && layoutWindow != Object.Get<Canvas>()!.Window) fitToWindow();
        showMood();
        showState();
        if (strip.IsActive) AutoMaticScrollMovement();
        bool final = Manager.bCanExitAlert, signedIn = Leaderboard.isLogInSucess();
        (MP_LeaderBoardBtn.IsActive, MP_ReqSignInBtn.IsActive) = (final && signedIn, final && !signedIn);

        void putAway(SceneObject badge, Action hide)
        {
            if (badge.IsActive && !badge.Get<ClipPlayer>()!.Playing && !IsScheduled(hide.Method.Name)) CallAfter(BadgeStays, hide);
        }
    }

    // Moves the crown with the head of the character, who can jump.
    public override void AfterStep()
    {
        if (!crown.Object.IsActive || QEL_GameView.RaceFigureHead is not { } head) return;
        Vector2 rest = figure.Object.Widget<Widget>("Head").GetScreenPosition(), feet = figure.Object.Widget<Widget>("Feet").GetScreenPosition();
        crown.Place = new Vector2(0, crownRest) + (head - rest) * figure.Size.Y / (rest.Y - feet.Y);
    }

    // ---- State of the race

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

    // Shows the price of the next race.
    private void showPrice()
    {
        int trials = Manager.pMP_LeaderboardScript.nFreeTrialCnt;
        Object.Widget("Pay_Coin").IsActive = trials == 0;
        Object.Widget<Text>("Pay_Coin/Count").Value = QEL_GameView.FeeText;
        Object.Widget("FreeTrialCount").IsActive = trials > 0;
        Object.Widget<Text>("FreeTrialCount").Value = QEL_Constants.Freetrial;
        Object.Widget<Text>("FreeTrialCount/Count").Value = $"{trials}";
    }

    internal void ShowReward(bool added)
    {
        string coins = Race.nLocalPlayerCoincount.ToString(CultureInfo.InvariantCulture);
        bool won = Race.nLocalPlayerCoincount != 0;
        bool flies = won && added && !banner.IsActive;
        rewarded.Object.IsActive = won && !flies; // otherwise it appears after the badge
        state.Object.IsActive = !won;
        rewarded.Value = $"{coins} {QEL_Constants.Rewarded}";
        showPrice();
        if (!flies) return;
        this.added.Widget<Text>("Coins").Value = $"+{coins}";
        this.added.IsActive = true;
    }

    /// <summary>Shows a banner, and a crown for the first two places.</summary>
    internal void ShowBanner(string words, int place)
    {
        banner.Widget<Text>("WinnerTxt").Value = words;
        SceneObject mark = isFigureShown ? crown.Object : banner.Widget("Crown");
        mark.IsActive = place > 0;
        if (place > 0) mark.Get<Image>()!.Picture = Content.Picture($"UI/rank_{place}");
        banner.IsActive = true;
        isFirst = confetti.IsActive = place == 1;
    }

    public void DisableWineerAlert() => banner.IsActive = false;

    public void DisableAddReward()
    {
        added.IsActive = false;
        rewarded.Object.IsActive = true;
    }

    // ---- Lines

    /// <summary>Creates the line of a racer, named after his seat. It stays hidden until the list is animated.</summary>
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
        rows[index].Write(player, Manager);
    }

    // With more racers or in a lower window, the lines are lower, so that there is enough room for the character.
    private void updateLayout(int racers)
    {
        float height = Object.Get<Widget>()!.Size.Y, above = BoardTop + FirstLine;
        float line = Object.Get<Canvas>()!.HasSideRoom
            ? Math.Clamp((height - above - BoardEnd - WideBoardEnd) / racers, LowestLine, WideHighestLine)
            : Math.Clamp((height * (1 - FigureShare) - above - BoardEnd - FeetHeight) / racers, LowestLine, HighestLine);
        (Manager.fSizeDeltaY, Manager.fGameOverGapVal) = (line - LineGap, line);
        board.Size = board.Size with { Y = FirstLine + racers * line + BoardEnd };
        list.Get<Widget>()!.Place = new(0, listTop - (HighestLine - line) / 2);
        float coins = 320 * (0.5f + (CoinsAt + Object.Widget("MasterObj").LocalPosition.X) / Object.Get<Widget>()!.Size.X);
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
            (player.Player_PrevPos.Y, player.Player_CurrPos.Y, player.Player_NextPos.Y) =
                (moved(player.Player_PrevPos.Y), moved(player.Player_CurrPos.Y), moved(player.Player_NextPos.Y));
            Fill(player);
        }
        ShowFigure();

        float moved(float place) => QEL_GameView.ResultTop - (QEL_GameView.ResultTop - place) * Manager.fGameOverGapVal / before;
    }

    // ---- The player's character

    private bool isFigureShown, isFirst;
    private RacerMood? shownMood;
    private Vector2 layoutWindow;

    /// <summary>Places the character between the list and the Play button, and the reward beside him.</summary>
    internal void ShowFigure()
    {
        Canvas ground = Object.Get<Canvas>()!;
        layoutWindow = ground.Window;
        bool wide = ground.HasSideRoom;
        float height = ground.Size.Y, from = BoardTop + (wide ? 0 : board.Size.Y), to = height - PlayTop, middle = (from + to) / 2;
        float tall = Math.Min(wide ? height : TallestFigure, (height - FeetHeight - from) / HighestJump);
        isFigureShown = QEL_GameView.is3dObjNeeded;
        figure.Object.IsActive = isFigureShown;
        figure.Object.LocalScale = new(tall / figure.Size.Y);
        figure.Place = new(wide ? BetweenBoardAndButtons : FigureAt, tall + FeetHeight - height);
        float apart = Math.Min(WordsApart, (to - from) / 5);
        Vector2 bannerPlace = new(isFigureShown ? BannerAt : 0, apart - middle), messagePlace = new(isFigureShown ? WordsAt : 0, -apart - middle);
        foreach ((Widget widget, Vector2 place) in messages) widget.Place = wide ? place : widget.Object == banner ? bannerPlace : messagePlace;
        showMood();
    }

    private float BetweenBoardAndButtons
    {
        get
        {
            Widget button = Object.Widget<Widget>("AgainBtn");
            return (Object.Widget("MasterObj").LocalPosition.X + board.Size.X / 2 + button.Object.LocalPosition.X - button.Size.X / 2) / 2;
        }
    }

    private void showMood()
    {
        if (!isFigureShown || Mood == shownMood) return;
        shownMood = Mood;
        QEL_GameView.showRaceFigure(Object, Mood);
    }

    // The character is proud if the player is in the first half.
    private RacerMood Mood => isFirst ? RacerMood.Cheers
        : QEL_MP_NetworkManager.players.Find(static player => player.isLocalPlayer)?.playerGroupRank > (QEL_MP_NetworkManager.players.Count + 1) / 2 ? RacerMood.Tired : RacerMood.Proud;

    internal void Fill(playerInfo player)
    {
        if (!rows.TryGetValue(player.nPlayerIndex, out ResultRow? row)) return;
        row.Write(player, Manager);
        row.Move(player.Player_CurrPos.Y);
    }

    internal void FillRows()
    {
        foreach (playerInfo player in QEL_MP_NetworkManager.players)
            if (rows.TryGetValue(player.nPlayerIndex, out ResultRow? row))
            {
                row.Write(player, Manager);
                row.Move(player.Player_CurrPos.Y = player.Player_NextPos.Y);
            }
    }

    internal void Show(playerInfo player, float alpha)
    {
        if (rows.TryGetValue(player.nPlayerIndex, out ResultRow? row)) row.Show(alpha);
    }

    // ---- The scrolling leaderboard

    /// <summary>
    /// Requests the leaderboard again after some seconds. All racers send their new points at the end of a race, so an earlier answer
    /// may contain old ranks.
    /// </summary>
    internal void AskForRanksAgain() => CallAfter(RanksDelay, askForRanks);

    private void askForRanks()
    {
        if (Object.IsVisible) QEL_GameView.Leaderboard_FetchData();
    }

    public void LeaderBoardAssigningDatas()
    {
        QEL_MP_LeaderUserData[] entries = [.. Leaderboard.pUsersInfoData.Values.Take(StripEntries)];
        int own = Leaderboard.pMeUsersInfoData.userRank;
        strip.IsActive = Leaderboard.isLogInSucess() && own >= 1 && entries.Length > 0;
        if (!strip.IsActive) return;

        strip.Widget("Viewport/Content/D1").IsActive = own >= 7 && entries.ElementAtOrDefault(3)?.userRank != 4;
        for (int i = 0; i < StripEntries; i++)
        {
            LbName[i].Object.Parent!.IsActive = i < entries.Length;
            if (i < entries.Length) writeEntry(LbName[i], LbRank[i], LbScore[i], entries[i], entries[i].userID == Leaderboard.pMeUsersInfoData.userID);
        }
        QEL_MP_NetworkManager.UpdateGameLocalPlayerRank();

        static void writeEntry(Text name, Text rank, Text score, QEL_MP_LeaderUserData user, bool own)
        {
            name.Value = user.userName.Length == 0 ? "Player" : user.userName == QEL_Constants.str_YouName ? QEL_GameView.You : user.userName;
            rank.Value = user.userRank <= 3 ? $"{user.userRank}" : $"#{user.userRank}";
            score.Value = $"{user.userScore}";
            name.Color = own ? new(0, 1, 1) : others;
            score.Color = own ? new(0, 1, 0) : others;
            rank.Color = own ? new(0.957f, 0.482f, 0.059f) : Color.White;
        }
    }

    public void AutoMaticScrollMovement()
    {
        scrollMoveTime += Clock.SmoothDelta * SweepsPerSecond;
        SceneObject content = strip.Widget("Viewport/Content");
        content.LocalPosition = content.LocalPosition with { X = float.Lerp(StripStart, StripEnd, Math.Min(scrollMoveTime, 1)) };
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

    public void setGameOver_NotEnoughCoinAlert(int nCoin) => NotEnough.Show(notEnough, nCoin);

    public void setNotEnough_Later(bool sound)
    {
        if (NotEnough.Close(notEnough, sound) is { } seconds) CallAfter(seconds, CloseAlertAfterTime);
    }

    public void CloseAlertAfterTime() => notEnough.IsActive = false;
}

/// <summary>Shows the player's coins without a reward whose animation the lobby still has to show.</summary>
public sealed class RacerCoinCounter : CurrencyCounter
{
    protected override int Amount => QEL_GameView.Race.DisplayedCoins;
}

/// <summary>A racer's line on the result.</summary>
internal sealed class ResultRow
{
    private const float FullHeight = 30, HighLine = 32, TwoLines = 24, SmallestLetters = 0.82f, LargestLetters = 1.1f;
    private const float NameWidth = 92, NameBesideRank = 66, NameAboveRank = 4;

    private readonly SceneObject row;
    private readonly Widget place;
    private readonly Text position, name, world, score, status, points, coins;
    private readonly (Text Text, float Size)[] letters;
    private readonly Vector2 worldBelow;
    private readonly float worldSize;
    private float stretch = 1; // how much further apart the name and the rank below it are in a high line
    private bool low; // too low to show the rank on the leaderboard below the name, so it is beside it

    private (int, int, int, float, float, int, bool, bool, bool) last;

    public ResultRow(SceneObject row)
    {
        (this.row, place) = (row, row.Get<Widget>()!);
        place.Alpha = 0;
        (position, name, world) = (row.Widget<Text>("Position"), row.Widget<Text>("PlayerName"), row.Widget<Text>("GlobalRank"));
        (score, status, points, coins) = (row.Widget<Text>("Score"), row.Widget<Text>("Status"), row.Widget<Text>("Points"), row.Widget<Text>("coin_count"));
        letters = [.. new[] { position, name, score, status, points, coins }.Select(static text => (text, text.FontSize))];
        (worldBelow, worldSize) = (world.Place, world.FontSize);
    }

    /// <summary>Sets the height of the line. Its letters are smaller in a low line and larger in a high one.</summary>
    public void SetHeight(float height)
    {
        place.Size = place.Size with { Y = height };
        (low, stretch) = (height < TwoLines, Math.Max(1, height / HighLine));
        float scale = Math.Clamp(height / FullHeight, SmallestLetters, 1) * Math.Min(stretch, LargestLetters);
        foreach ((Text text, float size) in letters) text.FontSize = size * scale;
        world.Place = low ? new(name.Place.X + NameBesideRank, 0) : worldBelow with { Y = worldBelow.Y * stretch };
        world.FontSize = worldSize * stretch;
        (name.Place, name.Size) = (name.Place with { Y = 0 }, name.Size with { X = NameWidth });
        last = default; // the name has another place
    }

    public void Move(float height) => place.Place = new(0, height);

    /// <summary>Fades the line in. It never becomes more transparent again, so a racer who is overtaken during the animation stays visible.</summary>
    public void Show(float alpha)
    {
        row.IsActive |= alpha > 0;
        place.Alpha = Math.Clamp(alpha, place.Alpha, 1);
    }

    /// <summary>Updates the texts of the line if the state of the racer has changed.</summary>
    public void Write(playerInfo racer, QEL_MultiplayerManager race)
    {
        var now = (racer.nNextScore, racer.playerGroupRank, racer.nPlayerRank, racer.reward_Points, racer.coinCount, racer.nGlobalRank, racer.bIsPlaying, racer.bIsGameCompleted, racer.HasLeft);
        if (now == last) return;
        last = now;
        bool plays = racer.bIsPlaying, stayed = plays && !racer.HasLeft;
        position.Value = stayed ? $"{racer.playerGroupRank}" : "#";
        score.Value = plays ? $"{racer.nNextScore}" : QEL_Constants.MP_Left;
        status.Value = racer.HasLeft ? QEL_Constants.MP_Left : plays && !racer.bIsGameCompleted && !racer.isLocalPlayer ? QEL_Constants.Playing : "";
        points.Value = stayed ? racer.reward_Points.ToString(CultureInfo.InvariantCulture) : "0";
        coins.Value = stayed ? racer.coinCount.ToString(CultureInfo.InvariantCulture) : "0";
        name.Value = racer.name.ToUpper(CultureInfo.CurrentCulture);
        name.Bold = racer is { isLocalPlayer: true, nPlayerRank: 1 };
        world.Value = racer.nGlobalRank > 0 ? $"#{racer.nGlobalRank}" : "";
        if (low) name.Size = name.Size with { X = racer.nGlobalRank > 0 ? NameBesideRank - 2 : NameWidth };
        else name.Place = name.Place with { Y = racer.nGlobalRank > 0 ? NameAboveRank * stretch : 0 };
        points.IsEnabled = coins.IsEnabled = status.Value.Length == 0;
        row.Widget("Mine").IsActive = racer.isLocalPlayer;
        foreach (Text text in (ReadOnlySpan<Text>)[position, name, score, status, points, coins]) text.Color = racer.isLocalPlayer ? race.Col_MeColor : race.Col_DefaulrColor;
        if (racer.isLocalPlayer) world.Color = Color.White;
    }
}
