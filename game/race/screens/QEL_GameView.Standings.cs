using System.Globalization;
using Engine;

namespace Game;

// Shows the order of the racers, during the race and in the result. Each racer has a line with name and score. The order is updated every four
// seconds, and the lines then move past each other to their new positions.
public sealed partial class QEL_GameView
{
    internal const float RaceLineX = 70, ResultTopY = 40;

    private const float LineMoveSeconds = 1, ScoreBarOffset = 15;

    // Lines that pass others first move aside into another column, and return at the end. The scores are hidden meanwhile.
    private const float MoveAsideSeconds = 0.22f, LaneWidth = 70;

    private static List<playerInfo> Racers => QEL_MP_NetworkManager.players;

    private static bool IsGameScreen => CurrentScreen == ScreenModes.Screen_GameScreen;

    internal static bool IsRaceResultShown => CurrentScreen == ScreenModes.Screen_MultiPlayerGameOver;

    /// <summary>
    /// Updates the ranks of all racers and the positions to which their lines move. Racers with the same score form a group. During a chase, scores
    /// in the same range count as the same.
    /// </summary>
    public static void MP_playerGroupSwapLogic()
    {
        int band = IsGameScreen && Race.bEndlessRunMode ? pMultiplayerManager.nMP_EndlessScoreGap : 0;
        List<ScoreGroup> ties = Game.Standings.Group([.. Racers.Select(static racer => racer.score)], band);
        pMultiplayerManager.PlayerGroupList = [.. ties.Select(static tie => new MP_RaceGroups
        {
            nGroupScore = tie.Score, strPlayerName = tie.Indices.ToDictionary(static index => index + 1, static index => Racers[index].name),
        })];
        Standing[] order = Game.Standings.Order(ties);
        for (int i = 0; i < Racers.Count; i++)
        {
            Racers[i].nPlayerRank = order[i].Place;
            Racers[i].playerGroupRank = order[i].Rank;
        }
        MP_setPlayerAnimData(ties);
        if (IsGameScreen) MP_setGroupRankDataLogic(ties);
        MP_setPlayerGroupRank(order);
    }

    // Lets the lines of all racers move to their new positions. During the race, a line that is already moving first finishes its old move.
    private static void MP_setPlayerAnimData(List<ScoreGroup> ties)
    {
        int[] heights = Game.Standings.GroupHeights([.. ties.Select(static scoreGroup => scoreGroup.Indices.Count)]);
        for (int group = 0; group < ties.Count; group++)
            for (int line = 0; line < ties[group].Indices.Count; line++)
            {
                playerInfo racer = Racers[ties[group].Indices[line]];
                if (IsRaceResultShown) moveLine(racer, ResultTopY - pMultiplayerManager.fGameOverGapVal * racer.nPlayerRank);
                else if (IsGameScreen && !racer.bChangeAnim) moveLine(racer, heights[group] - 10 * line);
            }
        if (!IsGameScreen) return;

        int[] lanes = Game.Standings.AssignLanes([.. Racers.Select(static racer => racer.Player_CurrPos.Y)], [.. Racers.Select(static racer => racer.Player_NextPos.Y)]);
        for (int row = 0; row < lanes.Length; row++)
            if (Racers[row].fMoveAnimTime == 0) Racers[row].Lane = lanes[row];
    }

    private static void moveLine(playerInfo racer, float to)
    {
        if (IsRaceResultShown && racer.bChangeAnim && racer.Player_NextPos.Y == to) return;
        if (IsRaceResultShown) racer.Player_PrevPos.Y = racer.Player_CurrPos.Y;
        racer.Player_NextPos.Y = to;
        racer.bChangeAnim = true;
        racer.fMoveAnimTime = Math.Min(racer.fMoveAnimTime, 0); // a negative time is kept: it is the remaining delay before the line drops into the result
        racer.fMoveAnimTotTime = LineMoveSeconds;
    }

    // Lets the score above each group move with the first line of the group, and hides the scores that aren't needed any more.
    private static void MP_setGroupRankDataLogic(List<ScoreGroup> ties)
    {
        for (int i = 0; i < pMultiplayerManager.GroupRankImage.Count; i++)
        {
            MP_PlayerGroupRank bar = pMultiplayerManager.GroupRankImage[i];
            if (i >= ties.Count)
            {
                if (!bar.bMoveAnim)
                {
                    bar.bDisableBar = true;
                    bar.bEnableBar = false;
                }
                continue;
            }
            playerInfo first = Racers[ties[i].Indices[0]];
            bar.nScore = Race.bEndlessRunMode && first.nNextScore < pMultiplayerManager.nMP_EndlessScoreGap ? 0 : first.nNextScore;
            if (bar.bMoveAnim || !first.bChangeAnim) continue;
            bar.vRank_PrevPos.Y = first.Player_PrevPos.Y + ScoreBarOffset;
            bar.vRank_CurrPos.Y = first.Player_NextPos.Y + ScoreBarOffset;
            bar.fMoveAnimTime = 0;
            bar.bMoveAnim = bar.bEnableBar = true;
            bar.bDisableBar = false;
        }
    }

    // Updates the position of each racer in the list, and plays a sound if the player has overtaken somebody or has been overtaken.
    private static void MP_setPlayerGroupRank(Standing[] order)
    {
        for (int row = 0; row < Racers.Count; row++)
        {
            playerInfo racer = Racers[row];
            racer.nPlayerTempRank = order[row].LinePosition;
            if (racer is { isLocalPlayer: true, bChangeAnim: true } && racer.nPlayerTempRank != racer.nPlayer_PreRank)
                pHero.playSound(racer.nPlayerTempRank < racer.nPlayer_PreRank ? SoundIdx.Sound_MP_PlayerUp : SoundIdx.Sound_MP_PlayerDown);
            racer.nPlayer_PreRank = racer.nPlayerTempRank;
        }
    }

    // ---- Each frame

    private void updateRace()
    {
        if (IsGameScreen && Race.bMultiPlayerMode)
        {
            MP_draw_GameScreen();
            MP_Player_MoveAnim();
        }
        else if (IsRaceResultShown) updateRaceResult();
        else if (CurrentScreen == ScreenModes.Screen_MultiPlayer && bDecreaseCoinAnim) DecreaseCoinAnim();
    }

    /// <summary>Updates the state of all racers every four seconds, and moves their lines in the frames between.</summary>
    public static void MP_Player_MoveAnim()
    {
        fPlayerMoveAnimTime += Clock.DeltaTime;
        bUpdateInterval = fPlayerMoveAnimTime > fPlayerMoveAnimTotTime;
        if (bUpdateInterval)
        {
            fPlayerMoveAnimTime = 0;
            QEL_MP_NetworkManager.UpdateGamePlayerData();
        }
        else if (!IsRaceResultShown)
        {
            MP_playerGame_SwapAnim();
            MP_PlayerRankAnim();
        }
        if (IsRaceResultShown) MP_playerGame_SwapAnim();
    }

    /// <summary>Continues the move of each line by one frame.</summary>
    public static void MP_playerGame_SwapAnim()
    {
        foreach (playerInfo racer in Racers)
        {
            if (racer.bChangeAnim) updateLine(racer);
            if (IsRaceResultShown) pMultiplayerManager.pMP_GameOverScript.UpdateRow(racer);
        }
    }

    private static void updateLine(playerInfo racer)
    {
        racer.fMoveAnimTime += Clock.DeltaTime;
        float x = RaceLineX;
        if (racer.fMoveAnimTime >= racer.fMoveAnimTotTime)
        {
            racer.Player_CurrPos.Y = racer.Player_PrevPos.Y = racer.Player_NextPos.Y;
            racer.bChangeAnim = false;
            racer.fMoveAnimTime = 0;
            racer.score = racer.nNextScore;
        }
        else
        {
            // During the race, the line moves up or down only between moving aside and returning.
            float delay = IsRaceResultShown ? 0 : MoveAsideSeconds;
            float duration = LineMoveSeconds - 2 * delay;
            float time = Math.Clamp(racer.fMoveAnimTime - delay, 0, duration);
            racer.Player_CurrPos.Y = QEL_EaseFunction.Linear_ease(time, racer.Player_PrevPos.Y, racer.Player_NextPos.Y, duration);
            x += racer.Lane * LaneWidth * SidewaysFraction(racer.fMoveAnimTime);
        }
        if (IsRaceResultShown) return;

        Text line = RaceDisplay.obj_GameCanvas_playerlist.GetWidget<Text>(racer.nPlayerIndex.ToString(CultureInfo.InvariantCulture));
        line.AnchoredPosition = new(x, racer.Player_CurrPos.Y);
    }

    // Returns how far a line has moved aside at this time of its move: it rises from 0 to 1, and returns to 0 at the end.
    private static float SidewaysFraction(float time) => Math.Clamp(Math.Min(time, LineMoveSeconds - time) / MoveAsideSeconds, 0, 1);

    /// <summary>Moves the score above each group of racers. The score disappears at its old position and appears at the new one.</summary>
    public static void MP_PlayerRankAnim()
    {
        for (int i = 0; i < pMultiplayerManager.GroupRankImage.Count; i++)
        {
            MP_PlayerGroupRank bar = pMultiplayerManager.GroupRankImage[i];
            SceneObject shown = getGroupScoreWidget(i);
            if (bar.bEnableBar || bar.bMoveAnim) shown.GetWidget<Text>("score").Value = Race.bEndlessRunMode ? $"{bar.nScore}+" : $"{bar.nScore}";
            if (bar.bEnableBar)
            {
                bar.bAfterAnim = !shown.IsActive;
                shown.IsActive = true;
            }
            if (bar.bDisableBar) shown.IsActive = false;
            bar.bEnableBar = bar.bDisableBar = false;
            if (!bar.bMoveAnim) continue;

            bar.fMoveAnimTime = Math.Min(bar.fMoveAnimTime + Clock.DeltaTime, LineMoveSeconds);
            bool isFirstHalf = bar.fMoveAnimTime < LineMoveSeconds / 2;
            bar.vRank_NextPos.Y = isFirstHalf ? bar.vRank_PrevPos.Y : bar.vRank_CurrPos.Y;
            Widget widget = shown.Get<Widget>()!;
            widget.AnchoredPosition = new(0, bar.vRank_NextPos.Y);
            if (!bar.bAfterAnim && bar.vRank_PrevPos.Y == bar.vRank_CurrPos.Y) widget.Alpha = 1;
            else if (bar.bAfterAnim && isFirstHalf) widget.Alpha = 0;
            else widget.Alpha = 1 - SidewaysFraction(bar.fMoveAnimTime);

            if (bar.fMoveAnimTime < LineMoveSeconds) continue;
            bar.vRank_PrevPos.Y = bar.vRank_NextPos.Y;
            bar.fMoveAnimTime = 0;
            bar.bMoveAnim = false;
        }
    }

    /// <summary>Returns the animated dashes that are shown while the player waits.</summary>
    public static string QEL_MP_DrawConnectionDots() => new('-', (int)(QEL_Hero.Now * 3 % 4));
}
