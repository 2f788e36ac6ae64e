using System.Numerics;
using Engine;
using Game;
using Tests.Characters;
using static Game.Human_Animation_Types;
using Arrow = Engine.Key;

namespace Tests.Rules;

/// <summary>Checks that every input near a bottle takes effect, and only once.</summary>
public sealed class ThrowTests : ChaseGame
{
    private static Human_Animation_Types State => (Human_Animation_Types)QEL_AnimStatesCntrler.nHeroAnimState;

    private static void MeetBottle()
    {
        BeginChase();
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false); // otherwise the keys would control the home screen
        Hero.PlaceHeroOnStreet(Street, false);
        QEL_AIPlayer.PlaceOnStreet(Street, 12, false, 0);
        Hero.PartialObjPlacement_curStep = QEL_Constants.PartialObjPlacement_MaxStep;
        PlaceObject(Bottle, 0);
    }

    private static void Hold()
    {
        MeetBottle();
        while (!QEL_Hero.bThrwObjPicked) Step();
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(0.5f)]
    public void Hero_who_jumps_over_a_bottle_jumps_once_and_does_not_pick_it_up(float before)
    {
        MeetBottle();
        QEL_PathInfo p = Hero.PlayerObj;
        while (p.pObj.ObjListInCurPathOfHero[0].fDistFrmStrtPnt - p.fDistFrmStrtPnt > before) Step();
        Key(Arrow.Up);
        int jumps = 0;
        for (int frame = 0; frame < 180; frame++)
        {
            Human_Animation_Types was = State;
            Step();
            if (State == Human_Anim_Jumping && was != State) jumps++;
        }
        Assert.Equal((0, false), (jumps, QEL_Hero.bThrwObjPicked)); // the jump that the key has begun isn't counted
    }

    [Theory]
    [InlineData(Arrow.Up, 1)]
    [InlineData(Arrow.Down, 10)]
    [InlineData(Arrow.Left, 1)]
    [InlineData(Arrow.Right, 10)]
    public void Requested_throw_happens_whatever_the_player_does_next(Arrow key, int framesLater)
    {
        Hold();
        Key(Arrow.Space);
        Step(framesLater);
        Key(key);
        int frames = 0;
        while (!QEL_Hero.bPickdObjCanThrow && frames++ < 60) Step();
        Assert.InRange(frames, 0, 25);
    }

    [Fact]
    public void Held_bottle_keeps_its_size_when_a_new_street_is_filled()
    {
        Hold();
        StepSeconds(0.5);
        float size = QEL_Hero.HeldObject!.LocalScale.X;
        for (int frame = 0, streets = 0, street = Hero.PlayerObj.currentPathIndex; streets < 3; frame++)
        {
            Follow(FrameSeconds);
            Assert.Equal(size, QEL_Hero.HeldObject!.LocalScale.X);
            if (street != Hero.PlayerObj.currentPathIndex) (street, streets) = (Hero.PlayerObj.currentPathIndex, streets + 1);
        }
    }

    [Fact]
    public void Thrown_bottle_stops_in_the_air_during_a_pause()
    {
        Hold();
        SceneObject bottle = QEL_Hero.HeldObject!;
        Key(Arrow.Space);
        while (bottle.Get<Body>() is not { IsKinematic: false }) Step();
        QEL_GameView.inst.HS_Pause();
        Vector3 place = bottle.Position;
        StepSeconds(2);
        Assert.Equal(place, bottle.Position);
        QEL_GameView.ResumeButtonEvents();
        StepSeconds(3.1);
        Assert.NotEqual(place, bottle.Position);
    }
}
