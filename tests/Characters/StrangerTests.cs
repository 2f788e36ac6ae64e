/*
 * Lets the hero meet strangers who wait, throw or come running, and checks when they strike, where
 * they end up and what they leave in the scene. Meet draws strangers until one of the wanted kind
 * stands on street 23, and RunUnharmed then brings the hero nearer frame by frame while the tests
 * watch Away and Does. The last two tests need no run: they call Stranger.Plan and Stranger.Room
 * with prepared numbers and objects.
 */
using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using static Game.Human_Animation_Types;
using static Game.SurpriseAIplayerActions;

namespace Tests.Characters;

/// <summary>Passers-by who turn out to be robbers.</summary>
public sealed class StrangerTests : TownGame
{
    /// <summary>
    /// Read from the animator's own parameter, so the tests see the movement that is really
    /// requested of the model.
    /// </summary>
    private static Human_Animation_Types Does => (Human_Animation_Types)QEL_SurpriseAIplayer.surpriseAIAnimController!.Int("SurpriseAIstate");

    private static float Away => Vector3.Distance(Hero.player.Position, QEL_SurpriseAIplayer.SurpriseAI!.Position);

    /// <summary>The hero runs towards street 23, where a stranger of that kind waits.</summary>
    private static void Meet(SurpriseAIplayerActions wanted)
    {
        ComeHome();
        SetOff();
        RunTo(25, false, 12);
        QEL_Constants.nSurpriseAI_SelProb = 100;
        // Kind and street are drawn by the game, so unsuitable strangers are removed and drawn
        // again until both fit.
        do
        {
            Hero.destroy_SurprisePlayer();
            Hero.After(0, Hero.SurpriseAIPlayerDataSelection); // he comes within a frame, which shows him
            Step();
        }
        while (QEL_SurpriseAIplayer.playerAction != (int)wanted || QEL_SurpriseAIplayer.nCurPathID != 23);
    }

    private static void RunUnharmed()
    {
        // Renewed before each frame so that the protection of the hero doesn't run out on his way.
        QEL_Constants.useKeyLifeStartTime = (float)Clock.Now;
        Step();
    }

    [Theory]
    [InlineData(Idle_Distraction, Human_Anim_Distraction, 1.5f)]
    [InlineData(stand_Throw, Human_Anim_Peek, 6)]
    public void One_who_waits_strikes_when_the_hero_is_near(SurpriseAIplayerActions plan, Human_Animation_Types waiting, float distance)
    {
        Meet(plan);
        QEL_SurpriseAIplayer stranger = QEL_SurpriseAIplayer.SurpriseAI!.Get<QEL_SurpriseAIplayer>()!;
        Assert.Equal(1.4f, stranger.Object.LocalScale.X); // from his first frame on he looms
        // He must still wait until 0.1 before the given distance and have changed by 0.2 past it.
        // This margin allows for the length of a step.
        while (Away > distance + 0.1f)
        {
            RunUnharmed();
            Assert.Equal(waiting, Does);
        }
        while (Away > distance - 0.2f) RunUnharmed();
        Assert.NotEqual(waiting, Does);
        if (plan == Idle_Distraction) return;

        // Follows the bottle for 90 frames and keeps its smallest distance from a point 0.25 above
        // the hero's position. If none is thrown, the huge starting value remains and the check
        // fails.
        float nearest = float.MaxValue;
        for (int frame = 0; frame < 90; frame++)
        {
            RunUnharmed();
            if (stranger.ThrwObj is { Gone: false } bottle && bottle.Get<Body>() is not null)
                nearest = Math.Min(nearest, Vector3.Distance(bottle.Position, Hero.player.Position + 0.25f * Space.Up));
        }
        Assert.InRange(nearest, 0, 0.35f);
    }

    [Fact]
    public void Who_is_struck_down_falls_before_him_and_not_within_him()
    {
        Meet(Idle_Distraction);
        while (Away > 0.2f)
        {
            // The two face each other, so the same lane has the opposite sign for the hero. His
            // present, temporary and intended offsets are set together, otherwise he would move
            // back to another lane.
            Hero.offset_Laneoffset = Hero.fLaneTempOffset = Hero.fDestinationLaneOffset = -QEL_SurpriseAIplayer.offset_Laneoffset;
            RunUnharmed();
        }
        (QEL_Constants.useKeyLifeStartTime, Hero.bInvisibleMode) = (-100, false);
        // Reports the collision directly instead of waiting for the two to touch. The line before
        // has ended the hero's protection, so the hit counts.
        Hero._OnTriggerEnter(QEL_SurpriseAIplayer.SurpriseAI!.Get<Collider>()!);
        Assert.True(QEL_Hero.bGameOver);
        StepSeconds(0.3);
        // They were at most 0.2 apart when he was struck, so the fall must have moved them away
        // from each other.
        Assert.InRange(Away, 0.4f, 0.6f);
    }

    [Fact]
    public void One_who_runs_takes_the_heros_lane_and_slides_at_his_legs()
    {
        Meet(Run_Slide);
        Hero.offset_Laneoffset = Hero.fLaneTempOffset = Hero.fDestinationLaneOffset = 0.4f;
        while (Does != Human_Anim_Sliding) RunUnharmed();
        Assert.InRange(Away, 1.5f, 2.1f);
        Assert.Equal(-0.4f, QEL_SurpriseAIplayer.offset_Laneoffset);
        while (Away > 0.3f) RunUnharmed();
    }

    // Balls, coins and the like are kept for the next run, so a few more of them are no leak.
    [Fact]
    public void Robbers_and_strangers_leave_nothing_behind()
    {
        const int Chases = 40, MoreToKeep = 30;
        ComeHome();
        int known = 0;
        for (int chase = 0; chase < Chases; chase++)
        {
            // Counts the objects after ten chases, when those kept for reuse exist already. The
            // remaining thirty chases bring 150 more strangers but may add no more than 30
            // objects.
            if (chase == Chases / 4) known = Scene.Top.Count;
            QEL_GameView.Chase_ButtonEvents();
            for (int stranger = 0; stranger < 5; stranger++)
            {
                Hero.destroy_SurprisePlayer();
                Hero.SurpriseAIPlayerDataSelection();
                Step();
            }
            QEL_GameView.homeScreenButtonEvents();
        }
        Assert.InRange(Scene.Top.Count, 0, known + MoreToKeep);
    }

    [Fact]
    public void He_knows_the_way_past_things_though_no_robber_has_run_yet()
    {
        ComeHome();
        SetOff();
        Assert.Equal(0.4f, QEL_AIPlayer.FindDestinationOffset(0, 0, 0.2f, false));
    }

    [Theory]
    [InlineData("61", true, Run_Slide, 1)]
    [InlineData("99 70 60", false, Idle_Distraction, 3)]    // nobody can come running: drawn again
    [InlineData("30", false, stand_Throw, 1)]
    public void All_racers_draw_the_same_plan(string drawn, bool straightOn, SurpriseAIplayerActions plan, int draws)
    {
        // Stands in for the random numbers. A draw too many fails because the queue is empty, and
        // one too few is found by the count.
        var left = new Queue<int>(drawn.Split(' ').Select(int.Parse));
        int count = 0;
        Assert.Equal(plan, Stranger.Plan(straightOn, (_, _) => { count++; return left.Dequeue(); }));
        Assert.Equal(draws, count);
    }

    [Theory]
    [InlineData(10, null, 6f)]
    [InlineData(9.5f, null, null)]
    [InlineData(20, 6.5f, 9.25f)]    // behind what lies there
    [InlineData(20, 12f, 6f)]
    public void He_stands_where_there_is_room(float length, float? thing, float? place)
    {
        // Without a thing, the comparison with null is false and the street counts as empty. In
        // the third case, 9.25 is 6.5 plus half the width of 1.5 and half the minimum distance of
        // 4.
        var lies = new QEL_ObjInfo(1, 0, thing ?? 0, 0) { fWidth = 1.5f, fMinDstBwObj = 4 };
        Assert.Equal(place, Stranger.Room(length, from => thing > from ? lies : null, static _ => true));
    }
}
