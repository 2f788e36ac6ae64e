using System.Globalization;
using Engine;

namespace Game;

// The order of the racers. It is updated every four seconds. The lines with their names then move past each other.
public sealed partial class QEL_GameView
{
    internal const float RaceLineAt = 70;

    private const float MoveSeconds = 1, BarAbove = 15, ResultTop = 40;

    // Lines that pass each other first move aside, and back at the end. The scores are hidden meanwhile.
    private const float SwingSeconds = 0.22f, LaneWidth = 70;

    private static List<playerInfo> Racers => QEL_MP_NetworkManager.players;

    private static bool RacesOn => OnScreen == ScreenModes.Screen_GameScreen;

    internal static bool OnRaceResult => OnScreen == ScreenModes.Screen_MultiPlayerGameOver;

    /// <summary>Groups racers with the same score (in a running chase, with a similar one), and sets the new place of each line.</summary>
    public static void MP_playerGroupSwapLogic()
    {
        int band = RacesOn && Race.bEndlessRunMode ? pMultiplayerManager.nMP_EndlessScoreGap : 0;
        List<Tie> ties = Game.Standings.Group([.. Racers.Select(static racer => racer.score)], band);
        pMultiplayerManager.PlayerGroupList = [.. ties.Select(static tie => new MP_RaceGroups
        {
            nGroupScore = tie.Score, strPlayerName = tie.Rows.ToDictionary(static row => row + 1, static row => Racers[row].name),
        })];
        Standing[] order = Game.Standings.Order(ties);
        for (int row = 0; row < Racers.Count; row++) (Racers[row].nPlayerRank, Racers[row].playerGroupRank) = (order[row].FromBottom, order[row].Rank);
        MP_setPlayerAnimData(ties);
        if (RacesOn) MP_setGroupRankDataLogic(ties);
        MP_setPlayerGroupRank(order);
    }

    // During the race, a line that already moves keeps its destination.
    private static void MP_setPlayerAnimData(List<Tie> ties)
    {
        int[] heights = Game.Standings.Heights([.. ties.Select(static tie => tie.Rows.Count)]);
        for (int group = 0; group < ties.Count; group++)
            for (int line = 0; line < ties[group].Rows.Count; line++)
            {
                playerInfo racer = Racers[ties[group].Rows[line]];
                if (OnRaceResult) moveLine(racer, ResultTop - pMultiplayerManager.fGameOverGapVal * racer.nPlayerRank);
                else if (RacesOn && !racer.bChangeAnim) moveLine(racer, heights[group] - 10 * line);
            }
        if (!RacesOn) return;

        int[] lanes = Game.Standings.Lanes([.. Racers.Select(static racer => racer.Player_CurrPos.Y)], [.. Racers.Select(static racer => racer.Player_NextPos.Y)]);
        for (int row = 0; row < lanes.Length; row++)
            if (Racers[row].fMoveAnimTime == 0) Racers[row].Lane = lanes[row];
    }

    private static void moveLine(playerInfo racer, float to)
    {
        if (OnRaceResult && racer.bChangeAnim && racer.Player_NextPos.Y == to) return;
        if (OnRaceResult) racer.Player_PrevPos.Y = racer.Player_CurrPos.Y;
        racer.Player_NextPos.Y = to;
        // A negative time is the rest of the delay before a line drops onto the list. It is kept.
        (racer.bChangeAnim, racer.fMoveAnimTime, racer.fMoveAnimTotTime) = (true, Math.Min(racer.fMoveAnimTime, 0), MoveSeconds);
    }

    private static void MP_setGroupRankDataLogic(List<Tie> ties)
    {
        for (int i = 0; i < pMultiplayerManager.GroupRankImage.Count; i++)
        {
            MP_PlayerGroupRank bar = pMultiplayerManager.GroupRankImage[i];
            if (i >= ties.Count)
            {
                if (!bar.bMoveAnim) (bar.bDisableBar, bar.bEnableBar) = (true, false);
                continue;
            }
            playerInfo first = Racers[ties[i].Rows[0]];
            bar.nScore = Race.bEndlessRunMode && first.nNextScore < pMultiplayerManager.nMP_EndlessScoreGap ? 0 : first.nNextScore;
            if (bar.bMoveAnim || !first.bChangeAnim) continue;
            (bar.vRank_PrevPos.Y, bar.vRank_CurrPos.Y) = (first.Player_PrevPos.Y + BarAbove, first.Player_NextPos.Y + BarAbove);
            (bar.fMoveAnimTime, bar.bMoveAnim, bar.bEnableBar, bar.bDisableBar) = (0, true, true, false);
        }
    }

    private static void MP_setPlayerGroupRank(Standing[] order)
    {
        for (int row = 0; row < Racers.Count; row++)
        {
            playerInfo racer = Racers[row];
            racer.nPlayerTempRank = order[row].FromTop;
            if (racer is { isLocalPlayer: true, bChangeAnim: true } && racer.nPlayerTempRank != racer.nPlayer_PreRank)
                pHero.playSound(racer.nPlayerTempRank < racer.nPlayer_PreRank ? SoundIdx.Sound_MP_PlayerUp : SoundIdx.Sound_MP_PlayerDown);
            racer.nPlayer_PreRank = racer.nPlayerTempRank;
        }
    }

    // ---- Each frame

    private void drawRace()
    {
        if (RacesOn && Race.bMultiPlayerMode)
        {
            MP_draw_GameScreen();
            MP_Player_MoveAnim();
        }
        else if (OnRaceResult) drawRaceResult();
        else if (OnScreen == ScreenModes.Screen_MultiPlayer && bDecreaseCoinAnim) DecreaseCoinAnim();
    }

    /// <summary>Updates the state of all racers every four seconds, and moves the lines in between.</summary>
    public static void MP_Player_MoveAnim()
    {
        fPlayerMoveAnimTime += Clock.Frame;
        bUpdateInterval = fPlayerMoveAnimTime > fPlayerMoveAnimTotTime;
        if (bUpdateInterval)
        {
            fPlayerMoveAnimTime = 0;
            QEL_MP_NetworkManager.UpdateGamePlayerData();
        }
        else if (!OnRaceResult)
        {
            MP_playerGame_SwapAnim();
            MP_PlayerRankAnim();
        }
        if (OnRaceResult) MP_playerGame_SwapAnim();
    }

    /// <summary>Moves each line a little towards its place. Its score is updated when it has arrived.</summary>
    public static void MP_playerGame_SwapAnim()
    {
        foreach (playerInfo racer in Racers)
        {
            if (racer.bChangeAnim) moveOn(racer);
            if (OnRaceResult) pMultiplayerManager.pMP_GameOverScript.Fill(racer);
        }
    }

    private static void moveOn(playerInfo racer)
    {
        racer.fMoveAnimTime += Clock.Frame;
        bool there = racer.fMoveAnimTime >= racer.fMoveAnimTotTime;
        float swing = OnRaceResult ? 0 : SwingSeconds;
        racer.Player_CurrPos.Y = there ? racer.Player_NextPos.Y
            : QEL_EaseFunction.Linear_ease(Math.Clamp(racer.fMoveAnimTime - swing, 0, MoveSeconds - 2 * swing), racer.Player_PrevPos.Y, racer.Player_NextPos.Y, MoveSeconds - 2 * swing);
        if (there)
        {
            racer.Player_PrevPos.Y = racer.Player_CurrPos.Y;
            (racer.bChangeAnim, racer.fMoveAnimTime, racer.score) = (false, 0, racer.nNextScore);
        }
        if (OnRaceResult) return;
        Text line = RaceDisplay.obj_GameCanvas_playerlist.Widget<Text>(racer.nPlayerIndex.ToString(CultureInfo.InvariantCulture));
        line.Place = new(RaceLineAt + (there ? 0 : racer.Lane * LaneWidth * Aside(racer.fMoveAnimTime)), racer.Player_CurrPos.Y);
    }

    // Returns how far a line is aside at this time of its move: from 0 to 1, and back to 0.
    private static float Aside(float time) => Math.Clamp(Math.Min(time, MoveSeconds - time) / SwingSeconds, 0, 1);

    /// <summary>Moves the scores with their groups.</summary>
    public static void MP_PlayerRankAnim()
    {
        for (int i = 0; i < pMultiplayerManager.GroupRankImage.Count; i++)
        {
            MP_PlayerGroupRank bar = pMultiplayerManager.GroupRankImage[i];
            SceneObject shown = rankBar(i);
            if (bar.bEnableBar || bar.bMoveAnim) shown.Widget<Text>("score").Words = Race.bEndlessRunMode ? $"{bar.nScore}+" : $"{bar.nScore}";
            if (bar.bEnableBar) (bar.bAfterAnim, shown.Active) = (!shown.Active, true);
            if (bar.bDisableBar) shown.Active = false;
            bar.bEnableBar = bar.bDisableBar = false;
            if (!bar.bMoveAnim) continue;

            bar.fMoveAnimTime = Math.Min(bar.fMoveAnimTime + Clock.Frame, MoveSeconds);
            bar.vRank_NextPos.Y = bar.fMoveAnimTime < MoveSeconds / 2 ? bar.vRank_PrevPos.Y : bar.vRank_CurrPos.Y;
            Widget widget = shown.Get<Widget>()!;
            widget.Place = new(0, bar.vRank_NextPos.Y);
            bool stays = !bar.bAfterAnim && bar.vRank_PrevPos.Y == bar.vRank_CurrPos.Y, toCome = bar.bAfterAnim && bar.fMoveAnimTime < MoveSeconds / 2;
            widget.Alpha = stays ? 1 : toCome ? 0 : 1 - Aside(bar.fMoveAnimTime);
            if (bar.fMoveAnimTime < MoveSeconds) continue;
            (bar.vRank_PrevPos.Y, bar.fMoveAnimTime, bar.bMoveAnim) = (bar.vRank_NextPos.Y, 0, false);
        }
    }

    /// <summary>Returns the animated dashes that are shown while the player waits.</summary>
    public static string QEL_MP_DrawConnectionDots() => new('-', (int)(QEL_Hero.Now * 3 % 4));
}
