using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The result of a race: a line for each racer, the player's reward, and a button to play again.</summary>
public sealed partial class MP_GameOverCanvasScript : Component
{
    private const string SideOdds = "30~10~60";
    private const float BadgeStays = 2, AllHavePosted = 6, SweepsPerSecond = 0.04f, StripStart = 310, StripEnd = -690;

    // Layout: the board with its lines is measured from the top, the Play button and the character beside it from the bottom.
    // The reward is shown between them. The highest jump includes the crown, and is a multiple of the character's height.
    private const float BoardTop = 38, FirstLine = 33, BoardEnd = 12, PlayTop = 92, HisFeet = 50;
    private const float LowestLine = 20, HighestLine = 34, LineGap = 2, HisShare = 0.42f, TallestFigure = 235, HighestJump = 1.29f;
    private const float FigureAt = -80, FigureFree = 13, WordsAt = 62, BannerAt = 50, WordsApart = 34, CoinsAt = 126;
    private const float WonWidth = 140, FreeWonWidth = 156; // fits "60 coins won" in one line, and "1250 coins won" in a wide window

    private const int StripEntries = 8;

    private static readonly Color others = new(0.98f, 1, 0.427f);

    public SceneObject MP_ReqSignInBtn = null!, MP_LeaderBoardBtn = null!;
    public float scrollMoveTime;

    public QEL_CollectionAnim? pCollectionAnim => Object.Get<QEL_CollectionAnim>();

    /// <summary>The texts of the leaderboard that scrolls across the screen.</summary>
    public Text[] LbName = [], LbRank = [], LbScore = [];

    private readonly Dice dice = Dice.OfThisMoment;
    private readonly Dictionary<int, ResultRow> rows = [];
    private SceneObject banner = null!, added = null!, strip = null!, notEnough = null!, list = null!, confetti = null!;
    private Text state = null!, rewarded = null!;
    private Widget board = null!, figure = null!, crown = null!;
    private float listTop, crownRest;

    private static QEL_MultiplayerManager Manager => QEL_GameView.pMultiplayerManager;
    private static QEL_MultiplayerData Race => QEL_GameView.Race;
    private static QEL_LeaderboardAchievements WorldBoard => QEL_LeaderboardAchievements.getInstance();

    public override void Created()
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
    }

    private Text[] column(string name) => [.. Enumerable.Range(0, StripEntries).Select(entry => strip.Widget<Text>($"Viewport/Content/{entry}/{name}"))];

    public override void Shown()
    {
        if (!QEL_GameView.Ready) return;

        banner.Active = added.Active = notEnough.Active = MP_LeaderBoardBtn.Active = MP_ReqSignInBtn.Active = rewarded.Object.Active = false;
        isFirst = confetti.Active = crown.Object.Active = banner.Widget("Crown").Active = false; // resets what the last race has left
        SceneObject header = Object.Widget("MasterObj/Panel/Header");
        (header.Widget<Text>("Name").Words, header.Widget<Text>("Score").Words, header.Widget<Text>("Points").Words) =
            (Capitals(QEL_Constants.MP_Name), Capitals(QEL_Constants.Score), Capitals(QEL_Constants.MP_Points));
        state.Object.Active = true;
        showState();
        showPrice();
        MP_BtnPlacementPercentage(true);
        LeaderBoardAssigningDatas();
        QEL_GameView.openRacersStage(Object);
    }

    private static string Capitals(string title) => title.ToUpper(CultureInfo.CurrentCulture);

    public void MP_BtnPlacementPercentage(bool bPlaceIt) => SideButtons.Place(Object, SideOdds, [30, 10, 60], bPlaceIt, dice.Next);

    public override void Hidden()
    {
        pCollectionAnim?.HideCanvas();
        (figureIsUp, seen) = (false, null);
        if (QEL_GameView.Ready) QEL_GameView.closeRacersStage(Object);
    }

    public override void FrameStep()
    {
        putAway(banner, DisableWineerAlert);
        putAway(added, DisableAddReward);
        if (figureIsUp && laidIn != Object.Get<Canvas>()!.Window) ShowFigure();
        showMood();
        showState();
        if (strip.Active) AutoMaticScrollMovement();
        bool final = Manager.bCanExitAlert, signedIn = WorldBoard.isLogInSucess();
        (MP_LeaderBoardBtn.Active, MP_ReqSignInBtn.Active) = (final && signedIn, final && !signedIn);

        void putAway(SceneObject badge, Action hide)
        {
            if (badge.Active && !badge.Get<ClipPlayer>()!.Playing && !Waiting(hide.Method.Name)) After(BadgeStays, hide);
        }
    }

    // Moves the crown with the head of the character, who can jump.
    public override void AfterStep()
    {
        if (!crown.Object.Active || QEL_GameView.RacersHead is not { } head) return;
        Vector2 rest = figure.Object.Widget<Widget>("Head").OnScreen(), feet = figure.Object.Widget<Widget>("Feet").OnScreen();
        crown.Place = new Vector2(0, crownRest) + (head - rest) * figure.Size.Y / (rest.Y - feet.Y);
    }

    // ---- State of the race

    private const int ForNobody = -1;

    private readonly Readout<int> waits = new(static seconds => seconds switch
    {
        ForNobody => QEL_Constants.GameFinished,
        0 => QEL_Constants.MP_FetchingResults,
        _ => $"{QEL_Constants.GameEndsIn} {seconds}",
    });

    private void showState()
    {
        if (QEL_GameView.pMP_timer is { Gone: false } clock) waits.Write(state, Manager.Result.AllIn ? ForNobody : (int)clock.dSecondsUntilItsGameTime);
    }

    // ---- The reward

    // Shows the price of the next race.
    private void showPrice()
    {
        int trials = Manager.pMP_LeaderboardScript.nFreeTrialCnt;
        Object.Widget("Pay_Coin").Active = trials == 0;
        Object.Widget<Text>("Pay_Coin/Count").Words = QEL_GameView.FeeText;
        Object.Widget("FreeTrialCount").Active = trials > 0;
        Object.Widget<Text>("FreeTrialCount").Words = QEL_Constants.Freetrial;
        Object.Widget<Text>("FreeTrialCount/Count").Words = $"{trials}";
    }

    internal void ShowReward(bool added)
    {
        string coins = Race.nLocalPlayerCoincount.ToString(CultureInfo.InvariantCulture);
        bool won = Race.nLocalPlayerCoincount != 0;
        bool flies = won && added && !banner.Active;
        rewarded.Object.Active = won && !flies; // otherwise it appears after the badge
        state.Object.Active = !won;
        rewarded.Words = $"{coins} {QEL_Constants.Rewarded}";
        showPrice();
        if (!flies) return;
        this.added.Widget<Text>("Coins").Words = $"+{coins}";
        this.added.Active = true;
    }

    /// <summary>Shows a banner, and a crown for the first two places.</summary>
    internal void ShowBanner(string words, int place)
    {
        banner.Widget<Text>("WinnerTxt").Words = words;
        SceneObject mark = figureIsUp ? crown.Object : banner.Widget("Crown");
        mark.Active = place > 0;
        if (place > 0) mark.Get<Image>()!.Picture = Content.Picture($"UI/rank_{place}");
        banner.Active = true;
        isFirst = confetti.Active = place == 1;
    }

    public void DisableWineerAlert() => banner.Active = false;

    public void DisableAddReward()
    {
        added.Active = false;
        rewarded.Object.Active = true;
    }

    // ---- Lines

    /// <summary>Creates the line of a racer, named after his seat. It stays hidden until the list is animated.</summary>
    public void Canvas_GameOver_CreatePlayer(playerInfo player, int index)
    {
        if (list.Children.Count == 0)
        {
            rows.Clear();
            layOut(QEL_MP_NetworkManager.players.Count);
        }
        SceneObject row = Panel.Load("MP_CanvasPrefabs/playerscoreentry_gameover", list);
        row.Name = index.ToString(CultureInfo.InvariantCulture);
        Widget widget = row.Get<Widget>()!;
        widget.Size = widget.Size with { Y = Manager.fSizeDeltaY };
        row.Active = false;
        rows[index] = new(row);
        rows[index].Write(player, Manager);
    }

    // With more racers or in a lower window, the lines are lower, so that there is enough room for the character.
    private void layOut(int racers)
    {
        float height = Object.Get<Widget>()!.Size.Y, above = BoardTop + FirstLine;
        float line = Math.Clamp((height * (1 - HisShare) - above - BoardEnd - HisFeet) / racers, LowestLine, HighestLine);
        (Manager.fSizeDeltaY, Manager.fGameOverGapVal) = (line - LineGap, line);
        board.Size = board.Size with { Y = FirstLine + racers * line + BoardEnd };
        list.Get<Widget>()!.Place = new(0, listTop - (HighestLine - line) / 2);
        float coins = 320 * (0.5f + (CoinsAt + Object.Widget("MasterObj").LocalPosition.X) / Object.Get<Widget>()!.Size.X);
        for (int place = 0; place < Race.vectCoinSrcPos.Count; place++)
            Race.vectCoinSrcPos[place] = new(coins, 480 * (1 - (above + (place + 0.5f) * line) / height), 0);
    }

    // ---- The player's character

    private bool figureIsUp, isFirst;
    private RacerMood? seen;
    private Vector2 laidIn;

    /// <summary>Places the character between the list and the Play button, and the reward beside him.</summary>
    internal void ShowFigure()
    {
        Canvas ground = Object.Get<Canvas>()!; // in a wide window the list is beside the character
        laidIn = ground.Window;
        float height = ground.Size.Y, from = BoardTop + (ground.HasRoom ? 0 : board.Size.Y), to = height - PlayTop, middle = (from + to) / 2;
        float tall = Math.Min(TallestFigure, (height - HisFeet - from) / HighestJump);
        figureIsUp = QEL_GameView.is3dObjNeeded;
        figure.Object.Active = figureIsUp;
        figure.Object.LocalScale = new(tall / figure.Size.Y);
        figure.Place = new(ground.HasRoom ? FigureFree : FigureAt, tall + HisFeet - height);
        float apart = Math.Min(WordsApart, (to - from) / 5);
        banner.Get<Widget>()!.Place = new(figureIsUp ? BannerAt : 0, apart - middle);
        rewarded.Size = rewarded.Size with { X = ground.HasRoom ? FreeWonWidth : WonWidth };
        foreach (Widget line in (ReadOnlySpan<Widget>)[state, rewarded, added.Get<Widget>()!]) line.Place = new(figureIsUp ? WordsAt : 0, -apart - middle);
        showMood();
    }

    private void showMood()
    {
        if (!figureIsUp || Mood == seen) return;
        seen = Mood;
        QEL_GameView.showRacer(Object, Mood);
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
    internal void AskForRanksAgain() => After(AllHavePosted, askForRanks);

    private void askForRanks()
    {
        if (Object.Visible) QEL_GameView.Leaderboard_FetchData();
    }

    public void LeaderBoardAssigningDatas()
    {
        QEL_MP_LeaderUserData[] entries = [.. WorldBoard.pUsersInfoData.Values.Take(StripEntries)];
        int own = WorldBoard.pMeUsersInfoData.userRank;
        strip.Active = WorldBoard.isLogInSucess() && own >= 1 && entries.Length > 0;
        if (!strip.Active) return;

        strip.Widget("Viewport/Content/D1").Active = own >= 7 && entries.ElementAtOrDefault(3)?.userRank != 4;
        for (int i = 0; i < StripEntries; i++)
        {
            LbName[i].Object.Parent!.Active = i < entries.Length;
            if (i < entries.Length) writeEntry(LbName[i], LbRank[i], LbScore[i], entries[i], entries[i].userID == WorldBoard.pMeUsersInfoData.userID);
        }
        QEL_MP_NetworkManager.UpdateGameLocalPlayerRank();

        static void writeEntry(Text name, Text rank, Text score, QEL_MP_LeaderUserData user, bool own)
        {
            name.Words = user.userName.Length == 0 ? "Player" : user.userName == QEL_Constants.str_YouName ? QEL_GameView.You : user.userName;
            rank.Words = user.userRank <= 3 ? $"{user.userRank}" : $"#{user.userRank}";
            score.Words = $"{user.userScore}";
            name.Color = own ? new(0, 1, 1) : others;
            score.Color = own ? new(0, 1, 0) : others;
            rank.Color = own ? new(0.957f, 0.482f, 0.059f) : Color.White;
        }
    }

    public void AutoMaticScrollMovement()
    {
        scrollMoveTime += Clock.SmoothFrame * SweepsPerSecond;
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
        else QEL_GameView.showRaceBoard();
    }

    public void setGameOver_NotEnoughCoinAlert(int nCoin) => NotEnough.Show(notEnough, nCoin);

    public void setNotEnough_Later(bool sound)
    {
        if (NotEnough.Leave(notEnough, sound) is { } seconds) After(seconds, CloseAlertAfterTime);
    }

    public void CloseAlertAfterTime() => notEnough.Active = false;
}

/// <summary>Shows the player's coins without a reward whose animation the lobby still has to show.</summary>
public sealed class RacerCoinCounter : Counter
{
    protected override int Held => QEL_GameView.Race.CoinsSeen;
}

/// <summary>A racer's line on the result.</summary>
internal sealed class ResultRow
{
    private const float FullHeight = 30, TwoLines = 24, SmallestLetters = 0.82f, NameBesideRank = 66;

    private readonly SceneObject row;
    private readonly Widget place;
    private readonly Text position, name, world, score, status, points, coins;
    private readonly bool low; // too low to show the rank on the leaderboard below the name, so it is beside it

    private (int, int, int, float, float, int, bool, bool, bool) last;

    public ResultRow(SceneObject row)
    {
        (this.row, place) = (row, row.Get<Widget>()!);
        place.Alpha = 0;
        (position, name, world) = (row.Widget<Text>("Position"), row.Widget<Text>("PlayerName"), row.Widget<Text>("GlobalRank"));
        (score, status, points, coins) = (row.Widget<Text>("Score"), row.Widget<Text>("Status"), row.Widget<Text>("Points"), row.Widget<Text>("coin_count"));
        float letters = Math.Clamp(place.Size.Y / FullHeight, SmallestLetters, 1);
        foreach (Text text in (ReadOnlySpan<Text>)[position, name, score, status, points, coins]) text.FontSize *= letters;
        low = place.Size.Y < TwoLines;
        if (low) world.Place = new(name.Place.X + NameBesideRank, 0);
    }

    public void Move(float height) => place.Place = new(0, height);

    /// <summary>Fades the line in. It never becomes more transparent again, so a racer who is overtaken during the animation stays visible.</summary>
    public void Show(float alpha)
    {
        row.Active |= alpha > 0;
        place.Alpha = Math.Clamp(alpha, place.Alpha, 1);
    }

    /// <summary>Updates the texts of the line if the state of the racer has changed.</summary>
    public void Write(playerInfo racer, QEL_MultiplayerManager race)
    {
        var now = (racer.nNextScore, racer.playerGroupRank, racer.nPlayerRank, racer.reward_Points, racer.coinCount, racer.nGlobalRank, racer.bIsPlaying, racer.bIsGameCompleted, racer.Left);
        if (now == last) return;
        last = now;
        bool plays = racer.bIsPlaying, stayed = plays && !racer.Left;
        position.Words = stayed ? $"{racer.playerGroupRank}" : "#";
        score.Words = plays ? $"{racer.nNextScore}" : QEL_Constants.MP_Left;
        status.Words = racer.Left ? QEL_Constants.MP_Left : plays && !racer.bIsGameCompleted && !racer.isLocalPlayer ? QEL_Constants.Playing : "";
        points.Words = stayed ? racer.reward_Points.ToString(CultureInfo.InvariantCulture) : "0";
        coins.Words = stayed ? racer.coinCount.ToString(CultureInfo.InvariantCulture) : "0";
        name.Words = racer.name.ToUpper(CultureInfo.CurrentCulture);
        name.Bold = racer is { isLocalPlayer: true, nPlayerRank: 1 };
        world.Words = racer.nGlobalRank > 0 ? $"#{racer.nGlobalRank}" : "";
        if (low) name.Size = name.Size with { X = racer.nGlobalRank > 0 ? NameBesideRank - 2 : 92 };
        else name.Place = name.Place with { Y = racer.nGlobalRank > 0 ? 4 : 0 };
        points.On = coins.On = status.Words.Length == 0;
        row.Widget("Mine").Active = racer.isLocalPlayer;
        foreach (Text text in (ReadOnlySpan<Text>)[position, name, score, status, points, coins]) text.Color = racer.isLocalPlayer ? race.Col_MeColor : race.Col_DefaulrColor;
        if (racer.isLocalPlayer) world.Color = Color.White;
    }
}
