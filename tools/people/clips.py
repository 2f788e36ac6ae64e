"""All animations of people, as key poses. The format of the poses is described in `motion`."""
from motion import _, leaning, loop, mirror_pose, once, run, stand, walk

CLIPS = {}
feet = dict(step_L=(0, 0, 0), step_R=(0, 0, 0))
rest = stand(**feet, up=-.012)

# ---- everyday ----

CLIPS['run'] = loop(.60, (0, run()), (.30, run()))

# Waiting: breathes, shifts the weight from one leg to the other, looks around, and rocks on the toes.
wait = rest.but(step_L=(.02, 0, -.03), step_R=(-.03, 0, .05))
left_leg = wait.but(side=.045, up=-.020, hip=(0, 7, 4), spine=(0, -4, 0), chest=(2, -5, -4), upper_arm_L=(4, -14, 0),
    upper_arm_R=(6, 18, 0), forearm_R=-24)
right_leg = mirror_pose(left_leg) | {foot: wait.parts[foot] for foot in feet}
full = dict(chest=(-6, 0, 0), stretch=.012)
CLIPS['idle'] = loop(7.2,
    (0, left_leg.but(head=(2, -3, 8))),
    (.8, left_leg.but(**full, head=(-3, -3, 14))),
    (1.6, left_leg.but(head=(2, -4, 38))),
    (2.3, left_leg.but(**full, head=(-4, -3, 34))),
    (2.8, wait.but(up=-.045, head=(6, 0, 0), chest=5, upper_arm_L=(-12, -16, 0), upper_arm_R=(-12, 16, 0), forearm_L=-40, forearm_R=-40)),
    (3.3, right_leg.but(head=(0, 3, -12))),
    (4.1, right_leg.but(**full, head=(-3, 4, -40))),
    (4.8, right_leg.but(head=(3, 4, -34))),
    (5.3, wait.but(head=(10, 0, -4), chest=4, up=-.03)),
    (5.6, wait.but(step_L=(.02, 0, -.03, 24), step_R=(-.03, 0, .05, 24), up=.022, chest=-7, head=(-8, 0, 4), upper_arm_L=(20, -22, 0), upper_arm_R=(20, 22, 0),
        forearm_L=-30, forearm_R=-30)),
    (5.95, wait.but(up=-.035, head=(4, 0, 6), chest=3)),
    (6.5, left_leg.but(**full, head=(-4, -3, 2))))

explain = rest.but(upper_arm_R=(-35, 6, 0), forearm_R=(-85, 0, 25), head=(4, 0, 8), chest=(0, 0, 4))
offer = rest.but(upper_arm_R=(-25, 22, 0), forearm_R=(-60, 0, -25), upper_arm_L=(-25, -15, 0), forearm_L=(-75, 0, 10), head=(-5, 0, -8),
    chest=(-3, 0, -4))
CLIPS['talk'] = loop(1.7,
    (0, explain),
    (.45, offer),
    (.85, explain.but(head=(8, 0, 4), forearm_R=(-100, 0, 10))),
    (1.25, offer.but(head=(-2, 5, -4), up=-.02)))

CLIPS['start_run'] = once(.90,
    (0, rest),
    (.20, stand(hip=12, spine=8, chest=8, head=-14, up=-.09, forward=.03, step_L=(0, 0, .04), step_R=(0, .06, -.30, 35), upper_arm_L=(-45, -12, 0),
        forearm_L=-80, upper_arm_R=(45, 12, 0), forearm_R=-70)),
    (.45, run(hip=(18, _, _), spine=10, chest=(10, _, _), head=-22, up=-.03)),
    (.68, run(hip=(11, _, _), chest=(10, _, _))),
    (.90, run()),
    meets=.90)

# Gets into the starting position before a mission begins. `start_run` follows.
on_mark = stand(hip=34, spine=8, chest=8, head=-40, up=-.26, forward=.03, step_L=(.04, 0, .16), step_R=(-.06, .08, -.42, 46), upper_arm_L=(-50, -66, 0),
    forearm_L=-64, upper_arm_R=(66, 62, 0), forearm_R=-50)
CLIPS['get_ready'] = once(1.0,
    (0, rest),
    (.22, rest.but(up=.03, stretch=.04, chest=-8, head=-4, upper_arm_L=(-30, -84, 0), upper_arm_R=(-30, 84, 0), forearm_L=-60, forearm_R=-60,
        step_R=(-.03, .10, -.12, 20))),
    (.46, on_mark.but(up=-.31, stretch=-.05)),
    (.62, on_mark),
    (.88, on_mark.but(up=-.32, hip=(38, 0, 8), chest=(8, 0, 10), upper_arm_R=(78, 66, 0), stretch=-.04)),
    (1.0, on_mark.but(up=-.32, hip=(38, 0, 8), chest=(8, 0, 10), upper_arm_R=(78, 66, 0), stretch=-.04)))

# Reacts to the robbery: starts back, shouts after the robber, and gets ready to run.
hey = rest.but(step_L=(.03, 0, .16), step_R=(-.03, .02, -.16, 20), hip=8, chest=(10, 0, 22), head=(-14, 0, -12), up=-.05, forward=.05)
CLIPS['startled'] = once(1.15,
    (0, rest),
    (.10, rest.but(up=.05, stretch=.04, hip=-8, chest=(-14, 0, 12), head=(-8, 0, 26), step_L=(.04, .05, -.04, 20), step_R=(-.08, .04, -.10, 20),
        upper_arm_L=(-40, -78, 0), upper_arm_R=(-40, 78, 0), forearm_L=-50, forearm_R=-50)),
    (.26, rest.but(up=-.05, stretch=-.03, hip=-2, chest=(-4, 0, 12), head=(0, 0, 30), step_L=(.05, 0, -.04), step_R=(-.09, 0, -.12),
        upper_arm_L=(-50, -56, 0), upper_arm_R=(-50, 56, 0), forearm_L=-80, forearm_R=-80)),
    (.46, hey.but(upper_arm_R=(-150, 20, 0), forearm_R=-20, upper_arm_L=(20, -34, 0), forearm_L=-70)),
    (.60, hey.but(upper_arm_R=(-118, 16, 0), forearm_R=-46, upper_arm_L=(24, -34, 0), forearm_L=-60, up=-.07)),
    (.74, hey.but(upper_arm_R=(-152, 20, 0), forearm_R=-16, upper_arm_L=(20, -34, 0), forearm_L=-70)),
    (1.0, stand(hip=22, spine=8, chest=8, head=-26, up=-.17, forward=.02, step_L=(.02, 0, .14), step_R=(-.02, .07, -.30, 38), upper_arm_L=(-50, -16, 0),
        forearm_L=-85, upper_arm_R=(48, 18, 0), forearm_R=-75)),
    (1.15, stand(hip=24, spine=8, chest=8, head=-28, up=-.19, forward=.03, step_L=(.02, 0, .14), step_R=(-.02, .08, -.30, 40), upper_arm_L=(-54, -16, 0),
        forearm_L=-85, upper_arm_R=(52, 18, 0), forearm_R=-75)))

# ---- the runner ----

crouch = stand(thigh_L=-66, shin_L=100, foot_L=-30, thigh_R=-30, shin_R=96, foot_R=-10, hip=14, chest=8, head=-18, upper_arm_L=(20, -20, 0),
    upper_arm_R=(-10, 20, 0), forearm_L=-60, forearm_R=-60)
# The arms are thrown up at the start, spread at the top, and rise again on the way down, so that each part of the jump has its own outline.
leap = stand(thigh_L=-84, shin_L=78, foot_L=15, thigh_R=-48, shin_R=96, foot_R=38, hip=(6, 0, 6), chest=(2, 0, -8), head=-6, upper_arm_L=(-146, -52, 0),
    forearm_L=-24, upper_arm_R=(-160, 34, 0), forearm_R=-14)
tuck = leap.but(thigh_L=(-104, -10, 0), shin_L=100, thigh_R=(-84, 24, 0), shin_R=112, chest=(12, 0, -4), hip=(10, 0, 0), upper_arm_R=(-10, 104, 0),
    forearm_R=-22, upper_arm_L=(-10, -98, 0), forearm_L=-30, head=-12)
descent = leap.but(thigh_L=-92, shin_L=52, foot_L=-6, thigh_R=-72, shin_R=78, foot_R=5, hip=4, upper_arm_L=(-20, -128, 0), forearm_L=-24, upper_arm_R=(-20, 132, 0),
    forearm_R=-18, chest=8)
CLIPS['jump'] = once(1.25,
    (0, run(up=-.12, hip=18, upper_arm_L=(40, -14, 0), upper_arm_R=(40, 14, 0), stretch=-.06)),
    (.12, leap.but(up=.30, stretch=.10)),
    (.36, tuck.but(up=.66)),
    (.52, descent.but(up=.40, stretch=.05)),
    (.66, crouch.but(up=-.22, stretch=-.13, upper_arm_L=(24, -52, 0), upper_arm_R=(14, 52, 0))),
    (.80, run(up=-.01, stretch=.04)),
    (1.25, run()),
    meets=.70)

# Slides feet first on the hip, with one hand on the ground behind the body and the other one in the air. Seen from behind, the head is beside the
# stretched leg, so that both feet are visible.
sliding = stand(hip=(-65, 0, 6), spine=4, chest=(7, -6, 0), neck=8, head=(28, 4, -4), up=-.765, forward=-.05, side=.03, thigh_L=(-27, -8, 0), shin_L=3,
    foot_L=4, thigh_R=(-58, 58, 0), shin_R=92, foot_R=6, upper_arm_R=(50, 40, 0), forearm_R=-6, hand_R=(50, 0, 0), upper_arm_L=(-84, -64, 0), forearm_L=-24)
CLIPS['slide'] = once(1.25,
    (0, run(up=-.12, hip=(6, _, _))),
    (.12, sliding.but(up=-.755, thigh_L=(-40, -6, 0), thigh_R=(-58, 40, 0), shin_R=70)),
    (.24, sliding),
    (.36, sliding.but(hip=(-65, 3, 8), upper_arm_L=(-88, -72, 0))),
    (.48, sliding.but(hip=(-65, -2, 5), shin_R=88)),
    (.61, sliding.but(hip=(-64, 2, 6), thigh_L=(-56, -4, 0), shin_L=50, thigh_R=(-74, 16, 0), shin_R=112)),
    (.70, crouch.but(up=-.36, hip=4, thigh_L=-80, thigh_R=-66, upper_arm_L=(56, -34, 0), forearm_L=-50, upper_arm_R=(-76, 44, 0), forearm_R=-96)),
    (.80, run(up=-.03)),
    (1.25, run()),
    meets=.75)

CLIPS['lane'] = leaning(.30,
    (0, run()),
    (.10, run(hip=(_, 17, 12), chest=(_, 10, 10), head=(_, -18, 0), upper_arm_L=(_, -78, _), upper_arm_R=(_, 62, _), side=.045)),
    (.30, run()))

# The arm throws from the hip and around the outside, because the back would hide a movement in front of the body.
swing = run(thigh_R=(44, 46, 0), shin_R=74, foot_R=24, thigh_L=(-14, 0, 0), shin_L=24, foot_L=-6, hip=(-2, -12, -24), chest=(4, -8, 24),
    upper_arm_L=(-70, -50, 0), forearm_L=-40, upper_arm_R=(40, 50, 0), forearm_R=-50, up=-.03)
shot = swing.but(thigh_R=(-64, 70, 0), shin_R=4, foot_R=26, thigh_L=(12, 0, 0), shin_L=8, foot_L=-6, hip=(-8, -24, 16), chest=(8, -10, -24),
    head=(8, 14, 4), upper_arm_L=(10, -96, 0), forearm_L=-14, upper_arm_R=(30, 56, 0), forearm_R=-30, up=.04, stretch=.05)
at_ball = shot.but(thigh_R=(-24, 10, 0), shin_R=70, foot_R=0, hip=(-8, -12, 0), chest=(8, -6, -4), up=0, forward=-.10)
CLIPS['kick_run'] = once(1.75,
    (0, run()),
    (.76, run()),
    (.90, swing),
    (.957, at_ball),
    (1.0, at_ball.but(thigh_R=(-27, 10, 0))),
    (1.06, shot),
    (1.17, shot.but(thigh_R=(-78, 44, 0), shin_R=20, hip=(-8, -16, 24))),
    (1.37, run()),
    (1.75, run()),
    meets=1.66)

# Gestures of the robber while running: looks back, waves, and swings the bag.
CLIPS['mock'] = once(1.70,
    (0, run()),
    (.22, run(chest=(-2, 0, -40), spine=(0, 0, -22), head=(-6, 0, -70), upper_arm_L=(-60, -70, 0), forearm_L=-10, upper_arm_R=(-100, 60, 0), forearm_R=-70)),
    (.45, run(chest=(-2, 0, -42), spine=(0, 0, -24), head=(-12, 8, -72), upper_arm_L=(-150, -60, 0), forearm_L=-6, upper_arm_R=(-110, 80, 0), forearm_R=-20)),
    (.68, run(chest=(-2, 0, -40), spine=(0, 0, -22), head=(-2, -8, -70), upper_arm_L=(-70, -100, 0), forearm_L=-6, upper_arm_R=(-104, 62, 0), forearm_R=-74)),
    (.91, run(chest=(-2, 0, -42), spine=(0, 0, -24), head=(-12, 8, -72), upper_arm_L=(-155, -56, 0), forearm_L=-6, upper_arm_R=(-110, 80, 0), forearm_R=-20)),
    (1.14, run(chest=(-2, 0, -40), spine=(0, 0, -22), head=(-2, -8, -70), upper_arm_L=(-70, -96, 0), forearm_L=-6, upper_arm_R=(-104, 62, 0), forearm_R=-70)),
    (1.40, run()),
    (1.70, run()),
    meets=1.70)

wind = dict(chest=(-8, 0, -35), upper_arm_R=(-170, 16, 0), forearm_R=(-80, 0, 0), upper_arm_L=(-60, -14, 0), forearm_L=-30)
hurl = dict(chest=(18, 0, 30), upper_arm_R=(-80, 8, 0), forearm_R=(-10, 0, 0), hand_R=20, upper_arm_L=(30, -20, 0), forearm_L=-50)
# The arm swings to the side and over the head, because the back would hide a movement in front of the body.
CLIPS['throw_run'] = once(.70,
    (0, run()),
    (.14, run(hip=(_, 10, -12), chest=(-12, 14, -34), upper_arm_R=(34, 104, 0), forearm_R=(-34, 0, 0), upper_arm_L=(-60, -84, 0), forearm_L=-8, head=(-4, -8, 20), stretch=.03)),
    (.24, run(hip=(_, 6, 0), chest=(0, 12, 0), upper_arm_R=(-40, 150, 0), forearm_R=(-16, 0, 0), upper_arm_L=(0, -96, 0), forearm_L=-16, up=.04, stretch=.05)),
    (.33, run(hip=(_, -8, 10), chest=(20, -12, 30), upper_arm_R=(-96, 34, 0), forearm_R=-6, hand_R=20, upper_arm_L=(36, -70, 0), forearm_L=-30)),
    (.47, run(chest=(18, -8, 26), upper_arm_R=(-34, -26, 0), forearm_R=-20, upper_arm_L=(40, -44, 0))),
    (.70, run()),
    meets=.62)

lunge = dict(step_L=(0, 0, .30), step_R=(0, .12, -.42, 45))
CLIPS['pick_run'] = once(1.40,
    (0, run()),
    (.42, run(hip=(26, _, _), chest=(16, _, _), head=-24)),
    (.60, stand(**lunge, hip=52, chest=(22, -8, -12), head=-48, up=-.30, forward=-.02, upper_arm_R=(-62, 8, 0), forearm_R=-14,
        upper_arm_L=(50, -24, 0), forearm_L=-40)),
    (.72, stand(**lunge, hip=62, chest=(26, -10, -15), head=-50, up=-.36, upper_arm_R=(-74, 6, 0), forearm_R=-4, upper_arm_L=(62, -24, 0),
        forearm_L=-30)),
    # Holds up the collected thing beside the head, so that it is visible from behind.
    (.96, run(hip=(10, _, _), upper_arm_R=(-14, 74, 0), forearm_R=(-20, 104, 0), head=(2, 0, -26), chest=(2, 0, 0))),
    (1.04, run(hip=(8, _, _), upper_arm_R=(-14, 80, 0), forearm_R=(-20, 100, 0), head=(0, 0, -20))),
    (1.18, run()),
    (1.40, run()),
    meets=1.20)

# The hero jumps at the robber's collar, slightly from the side, so that his hand is visible. The legs play `tackle`, and so does the rest of the body,
# on the layer of the grab.
collar = dict(upper_arm_R=(-170, 44, 0), forearm_R=-4, hand_R=18)
flight = stand(hip=(34, 0, 6), spine=8, chest=(8, 0, 20), head=-40, up=.05, forward=.62, side=.36, thigh_L=(34, -8, 0), shin_L=52, foot_L=40,
    thigh_R=(-34, 6, 0), shin_R=62, foot_R=20, upper_arm_L=(40, -64, 0), forearm_L=-46, **collar)
CLIPS['tackle'] = once(.72,
    (0, run()),
    (.16, stand(hip=20, spine=8, chest=(10, 0, -18), head=-24, up=-.20, forward=.04, side=.08, step_L=(0, 0, .20), step_R=(0, .10, -.34, 40),
        upper_arm_L=(-60, -30, 0), forearm_L=-50, upper_arm_R=(56, 26, 0), forearm_R=-70)),
    (.34, flight.but(up=.18, forward=.36, side=.28, stretch=.06, upper_arm_R=(-186, 30, 0), forearm_R=-30)),
    (.48, flight),
    (.58, flight.but(up=0, forward=.70)),
    (.72, flight.but(up=-.06, forward=.66, hip=(20, 0, 6), head=-26, upper_arm_R=(-130, 48, 0))))

# ---- ends of a run ----

flat = stand(hip=88, spine=-4, chest=-2, thigh_L=(2, -9, 0), thigh_R=(4, 9, 0), shin_L=8, shin_R=14, foot_L=50, foot_R=50, upper_arm_L=(-152, -30, 0),
    upper_arm_R=(-142, 30, 0), forearm_L=-38, forearm_R=-48, head=(-24, 0, 26))
# Trips, turns in the air, and lands sitting with the face to the player. The obstacle is behind the hero.
seat = stand(hip=-22, up=-.75, thigh_L=(-84, -12, 0), thigh_R=(-80, 14, 0), shin_L=46, shin_R=58, foot_L=10, foot_R=8, upper_arm_L=(26, -30, 0),
    upper_arm_R=(26, 30, 0), forearm_L=-4, forearm_R=-4, chest=16, head=20)
# The legs are at the side, because the picture ends in front of the hero, and the obstacle is behind.
splat = seat.but(hip=(2, 0, 180), up=-.785, forward=-.19, thigh_L=(-86, 0, 80), thigh_R=(-78, 0, 58), shin_L=26, shin_R=52, foot_L=24, foot_R=24, chest=4, head=-22,
    upper_arm_L=(-14, -40, 0), upper_arm_R=(-14, 40, 0), forearm_L=-14, forearm_R=-14)
CLIPS['fall'] = once(1.2,
    (0, run()),
    (.09, stand(hip=(38, 0, 20), chest=14, thigh_L=-20, shin_L=30, thigh_R=34, shin_R=70, foot_R=40, upper_arm_L=(-118, -30, 0),
        upper_arm_R=(-134, 30, 0), forearm_L=-30, forearm_R=-20, head=-32, up=.06, forward=-.05, stretch=.06)),
    (.24, stand(hip=(62, 0, 76), chest=-8, thigh_L=(18, -26, 0), shin_L=50, thigh_R=(-12, 30, 0), shin_R=30, foot_L=30, foot_R=30,
        upper_arm_L=(-100, -50, 0), upper_arm_R=(-80, 60, 0), forearm_L=-20, forearm_R=-30, head=-20, up=.42, forward=-.10)),
    (.38, stand(hip=(0, 0, 150), chest=10, thigh_L=(-70, -44, 0), shin_L=40, thigh_R=(-60, 48, 0), shin_R=30, foot_L=20, foot_R=20,
        upper_arm_L=(-140, -40, 0), upper_arm_R=(-140, 40, 0), forearm_L=-20, forearm_R=-20, head=10, up=.16, forward=-.16, stretch=.05)),
    (.50, splat.but(up=-.78, stretch=-.2, head=12, upper_arm_L=(-60, -70, 0), upper_arm_R=(-60, 70, 0))),
    (.60, splat.but(up=-.66, stretch=.06, upper_arm_L=(-30, -70, 0), upper_arm_R=(-30, 70, 0))),
    (.71, splat.but(head=(-12, 12, 0), stretch=-.05)),
    (.88, splat.but(head=(-24, -16, 10))),
    (1.05, splat.but(head=(-20, 14, -8))),
    (1.2, splat.but(head=(-18, -6, 0))))

# Lies across the street, because otherwise the head would be below the edge of the picture.
back = stand(hip=(-88, 0, 64), spine=2, chest=2, head=(10, 0, 0), up=-.80, forward=-.12, side=.12, thigh_L=(-4, -12, 0), thigh_R=(-2, 12, 0), shin_L=6,
    shin_R=12, foot_L=30, foot_R=30, upper_arm_L=(-10, -72, 0), upper_arm_R=(-14, 70, 0), forearm_L=-20, forearm_R=-30)
CLIPS['fall_back'] = once(1.30,
    (0, run()),
    (.10, stand(hip=-14, chest=-35, head=-30, upper_arm_L=(-84, -14, 0), upper_arm_R=(-80, 14, 0), forearm_L=-10, forearm_R=-14, thigh_L=-34,
        shin_L=30, thigh_R=-10, shin_R=40, up=-.02)),
    (.30, stand(hip=(-60, 0, 28), chest=-14, head=24, up=.20, forward=-.10, side=.04, thigh_L=-54, shin_L=24, thigh_R=-44, shin_R=34, foot_L=20,
        foot_R=20, upper_arm_L=(-110, -50, 0), upper_arm_R=(-110, 50, 0), forearm_L=-20, forearm_R=-20)),
    (.55, back.but(thigh_L=-40, thigh_R=-30, head=26)),
    (.66, back.but(thigh_L=-62, thigh_R=-46, shin_L=40, shin_R=30, up=-.74)),
    (.82, back),
    (.92, back.but(thigh_L=-14, thigh_R=-9)),
    (1.04, back),
    (1.30, back.but(head=(8, 0, 22))))

dizzy = stand(shin_L=10, thigh_L=-6, thigh_R=-34, shin_R=74, foot_R=20, upper_arm_L=(0, -82, 0), upper_arm_R=(0, 82, 0), forearm_L=-12, forearm_R=-12,
    hip=(0, 6, 0))
knees = stand(up=-.43, thigh_L=(0, -5, 0), thigh_R=(0, 5, 0), shin_L=90, shin_R=90, foot_L=70, foot_R=70)
CLIPS['spin_fall'] = once(1.50,
    (0, run()),
    (.10, run(chest=(-6, 0, 40), head=(-8, 0, 40), upper_arm_L=(-20, -60, 0), upper_arm_R=(-20, 60, 0))),
    (.22, dizzy.but(hip=(0, 6, 50), chest=(0, 0, 18), up=-.03)),
    (.50, dizzy.but(hip=(4, 10, 215), chest=(0, 0, 10), up=-.10, thigh_L=-20, shin_L=40, foot_L=-20)),
    (.75, dizzy.but(hip=(10, -8, 360), up=-.20, thigh_L=-38, shin_L=70, foot_L=-32, head=20)),
    (.93, knees.but(hip=(6, 0, 392), forward=-.12, chest=14, head=18, upper_arm_L=(-8, -30, 0), upper_arm_R=(-8, 30, 0))),
    (1.15, flat.but(hip=(88, 0, 438), up=-.78, forward=-.24, shin_L=50, shin_R=40)),
    (1.28, flat.but(hip=(88, 0, 440), up=-.78, forward=-.26)),
    (1.50, flat.but(hip=(88, 0, 440), up=-.78, forward=-.26)))


def collide_with_obstacle(after, ahead, back):
    """Runs into something after some seconds, at a distance of `ahead` metres. The hero is thrown back and turned, so that the face is visible."""
    at = lambda p, part: p.but(forward=ahead - back * part - .19)
    hurt = splat.but(touch_R=('head', -36, 46, 36), elbow_R=(-1, .1, .2))
    steps = [
        (.08, at(stand(hip=-4, chest=-10, head=(-8, 0, 40), upper_arm_L=(-112, -34, 0), upper_arm_R=(-112, 34, 0), forearm_L=-50, forearm_R=-50, hand_L=-50,
            hand_R=-50, thigh_L=(-24, -16, 0), shin_L=40, thigh_R=(14, 16, 0), shin_R=30, up=-.02, stretch=-.08), 0)),
        (.20, at(stand(hip=(-16, 0, 30), chest=-16, head=(-20, 0, 10), upper_arm_L=(-135, -45, 0), upper_arm_R=(-135, 45, 0), forearm_L=-30, forearm_R=-30,
            up=.06, thigh_L=-26, shin_L=20, thigh_R=10, shin_R=12, stretch=.05), .45)),
        (.34, at(stand(hip=(-4, 8, 105), chest=-4, upper_arm_L=(-70, -75, 0), upper_arm_R=(-100, 70, 0), up=-.06, thigh_L=16, shin_L=44, thigh_R=-22, shin_R=24,
            head=(-4, 0, 24)), .8)),
        (.48, at(stand(hip=(-8, -8, 165), chest=4, upper_arm_L=(-100, -70, 0), upper_arm_R=(-70, 75, 0), up=-.14, thigh_L=-38, shin_L=52, thigh_R=-4, shin_R=52,
            head=(-4, 0, 12)), 1)),
        (.64, at(splat.but(up=-.78, stretch=-.16, head=14, upper_arm_L=(-60, -70, 0), upper_arm_R=(-60, 70, 0)), 1)),
        (.73, at(splat.but(up=-.69, stretch=.05, upper_arm_L=(-20, -60, 0), upper_arm_R=(-20, 60, 0)), 1)),
        (.82, at(hurt.but(head=(-8, 12, 0)), 1)),
        (1.0, at(hurt.but(head=(-18, -14, 8)), 1))]
    running = [(after, run(forward=ahead - .1))] if after else []
    return once(1.30, (0, run()), *running, *[(after + t, p) for t, p in steps if after + t < 1.28], (1.30, at(hurt.but(head=(-14, 10, -6)), 1)))


CLIPS['bump'] = collide_with_obstacle(0, .10, .10)
CLIPS['into_wall'] = collide_with_obstacle(.27, 3.8, 1.7)

tread = stand(chest=-6, head=-25, upper_arm_L=(-165, -25, 0), upper_arm_R=(-165, 25, 0), forearm_L=-10, forearm_R=-10, thigh_L=-45, shin_L=60,
    thigh_R=40, shin_R=60, foot_L=10, foot_R=40)
other = tread.but(thigh_L=40, thigh_R=-45, foot_L=40, foot_R=10, upper_arm_L=(-148, -14, 0), upper_arm_R=(-176, 34, 0), forearm_L=-34)
CLIPS['pit'] = once(1.00,
    (0, run()),
    (.12, tread.but(up=.03)),
    (.28, other),
    (.42, tread.but(upper_arm_L=(-176, -34, 0), upper_arm_R=(-148, 14, 0), forearm_R=-34)),
    (.56, other),
    (.70, tread.but(upper_arm_R=(-140, 14, 0))),
    (.85, other),
    (1.0, tread))

cheer = rest.but(chest=-10, head=-10, upper_arm_L=(-168, -22, 0), upper_arm_R=(-172, 22, 0), forearm_L=-8, forearm_R=-8)
# At the end of a run the hero turns to the player, also after a loss, so that the face is visible.
to_player = dict(Body=(0, 0, 180))
CLIPS['success'] = once(3.00,
    (0, run()),
    (.35, run(upper_arm_L=(-165, -40, 0), upper_arm_R=(-165, 40, 0), forearm_L=-8, forearm_R=-8, chest=(-6, 0, _), head=-8)),
    (.75, run(upper_arm_L=(-150, -56, 0), upper_arm_R=(-150, 56, 0), forearm_L=-50, forearm_R=-50, chest=(-2, 0, _), head=-4)),
    (1.1, walk(upper_arm_L=(-165, -40, 0), upper_arm_R=(-165, 40, 0), forearm_L=-8, forearm_R=-8, chest=-8, head=-8)),
    (1.42, walk(upper_arm_L=(-150, -56, 0), upper_arm_R=(-150, 56, 0), forearm_L=-50, forearm_R=-50)),
    (1.75, walk(upper_arm_L=(-165, -40, 0), upper_arm_R=(-165, 40, 0), forearm_L=-8, forearm_R=-8, chest=-8, head=-8)),
    (2.02, rest.but(up=-.26, hip=24, chest=10, head=-14, upper_arm_L=(36, -20, 0), upper_arm_R=(36, 20, 0), forearm_L=-50, forearm_R=-50)),
    (2.22, stand(Body=(0, 0, 100), stretch=.08, up=.40, hip=-4, chest=(-10, 0, 16), head=-14, thigh_L=6, shin_L=70, thigh_R=-30, shin_R=84, foot_L=40, foot_R=30,
        upper_arm_R=(-175, 6, 0), forearm_R=-4, upper_arm_L=(20, -28, 0), forearm_L=-90)),
    (2.46, rest.but(**to_player, stretch=-.12, up=-.20, hip=16, chest=6, head=-10, upper_arm_L=(-60, -50, 0), upper_arm_R=(-100, 30, 0), forearm_L=-60, forearm_R=-60)),
    (2.68, cheer.but(**to_player, stretch=.05)),
    (2.84, cheer.but(**to_player, up=-.05, forearm_L=-40, forearm_R=-40, stretch=-.04)),
    (3.00, cheer.but(**to_player)))

# hands on the knees, out of breath
spent = rest.but(hip=38, spine=8, chest=8, up=-.14, forward=-.13, head=4, touch_L=('thigh.L', 3, -92, 22), touch_R=('thigh.R', -3, -92, 22),
    elbow_L=(1, -.1, -.2), elbow_R=(-1, -.1, -.2))
CLIPS['loser'] = once(3.50,
    (0, run()),
    (1.2, run(upper_arm_L=(_, -8, 0), forearm_L=-40, forearm_R=-40, head=12, chest=(12, _, _), up=-.01)),
    (1.75, walk(hip=10, chest=(14, _, _), head=20, forearm_L=-8, forearm_R=-8, up=-.03)),
    (2.20, walk(Body=(0, 0, 50), hip=14, chest=(18, _, _), head=26, forearm_L=-5, forearm_R=-5, up=-.05)),
    (2.62, spent.but(**to_player)),
    (2.9, spent.but(**to_player, chest=10, head=(-50, 0, 18))),
    (3.2, spent.but(**to_player, chest=3, head=(-54, 0, -20))),
    (3.5, spent.but(**to_player, chest=8, head=(-46, 0, 0))))
wipe = spent.but(hip=26, up=-.10, forward=-.08, chest=2, head=(0, 0, 6))
CLIPS['tired'] = loop(2.4,
    (0, spent.but(head=-44)),
    (.3, spent.but(chest=16, head=-44, stretch=-.02)),
    (.6, spent.but(chest=3, head=-48, stretch=.02)),
    (.9, spent.but(chest=15, head=(-44, 0, 10), stretch=-.02)),
    (1.25, wipe.but(touch_R=('head', -12, 52, 86), elbow_R=(-1, -.5, 2), head=(-28, 0, 6))),
    (1.6, wipe.but(touch_R=('head', -44, 52, 60), elbow_R=(-1, -.5, 1.2), head=(-28, 0, 6))),
    (2.0, spent.but(chest=4, head=(-48, 0, -8))))

akimbo = dict(touch_L=('hip', 50, 24, 6), touch_R=('hip', -50, 24, 6), elbow_L=(1, .1, -.35), elbow_R=(-1, .1, -.35))
boast = rest.but(**akimbo, chest=-6, head=(-4, 0, 0), step_L=(.04, 0, 0), step_R=(-.04, 0, 0))
thumb = boast.but(touch_R=('chest', -34, 34, 74), elbow_R=(-.8, -1, -.2), head=(-4, 4, -8))
CLIPS['proud'] = loop(2.6,
    (0, boast),
    (.4, boast.but(head=8, up=-.02)),
    (.8, boast.but(head=(-6, 0, 6))),
    (1.15, boast.but(head=(4, 0, 4))),
    (1.45, thumb),
    (1.6, thumb.but(touch_R=('chest', -36, 42, 84))),
    (1.95, thumb),
    (2.3, boast.but(head=-6)))

# ---- the robber ----

# The robber kneels down with the face to the hero, and so to the player.
kneel = knees.but(hip=2, chest=2, **to_player)
heels = kneel.but(up=-.60, forward=-.32, thigh_L=(-54, -6, 0), thigh_R=(-54, 6, 0), shin_L=142, shin_R=142, foot_L=72, foot_R=72)
# The bag is in the left hand. The robber holds it up while he kneels, so that it is visible.
surrender = heels.but(forward=.30, head=-4, chest=4, upper_arm_L=(-138, -40, 0), forearm_L=-30, touch_R=('head', -18, 36, -44), elbow_R=(-1, .25, .15))
CLIPS['beaten'] = loop(2.0,
    (0, surrender),
    (.25, surrender.but(chest=-6, head=(-8, 0, 16), stretch=.03)),
    (.5, surrender.but(chest=12, head=(10, 0, 14), stretch=-.04, upper_arm_L=(-128, -30, 0))),
    (.9, surrender.but(chest=-4, head=(-8, 0, -8), stretch=.03)),
    (1.15, surrender.but(chest=12, head=(10, 0, -14), stretch=-.04, upper_arm_L=(-146, -36, 0))),
    (1.5, surrender.but(chest=0, head=(-20, 0, -18))))
CLIPS['toss_bag'] = once(.90,
    (0, surrender),
    (.25, kneel.but(forward=.56, chest=(25, 0, 20), head=-6, upper_arm_L=(-10, -20, 0), forearm_L=-8, touch_R=('head', -18, 36, -44), elbow_R=(-1, .25, .15))),
    (.55, kneel.but(forward=.56, chest=(-15, 0, -14), head=-24, upper_arm_L=(-165, -12, 0), forearm_L=-6, upper_arm_R=(-20, 40, 0), forearm_R=-40)),
    (.90, heels.but(forward=.30, hip=8, chest=22, head=35, upper_arm_L=(-18, -10, 0), upper_arm_R=(-18, 10, 0), forearm_L=-20, forearm_R=-20)))

# ---- the catch ----

# The robber is held by the collar: his feet run on while his head stays behind, until both have stopped. Then he turns around on his knees.
ploughs = stand(hip=-30, chest=-6, up=-.30, forward=-.36, step_L=(.06, 0, .34, -24), step_R=(-.06, 0, .28, -28), thigh_L=-60, thigh_R=-60)
paddles = lambda left, right, **more: ploughs.but(upper_arm_L=(left, -56, 0), upper_arm_R=(right, 56, 0), forearm_L=-20, forearm_R=-20, **more)
STANDS = .76                                                 # the second at which the game stops moving them
CLIPS['caught'] = once(1.60,
    (0, run()),
    (.07, stand(hip=-16, chest=-20, head=(-20, 0, 0), up=0, forward=-.14, thigh_L=(-56, -8, 0), shin_L=20, thigh_R=(-16, 10, 0), shin_R=40, foot_L=20,
        upper_arm_L=(-96, -50, 0), upper_arm_R=(-110, 56, 0), forearm_L=-16, forearm_R=-20)),
    (.17, stand(hip=-42, chest=-12, head=24, up=-.16, forward=-.34, thigh_L=(-62, -14, 0), shin_L=10, thigh_R=(-40, 16, 0), shin_R=26, foot_L=20, foot_R=20,
        upper_arm_L=(-140, -60, 0), upper_arm_R=(-130, 60, 0), forearm_L=-14, forearm_R=-14)),
    (.29, paddles(-60, -130, up=-.36, head=(16, 0, 20))),
    (.40, paddles(-140, -70, head=(6, 0, 34))),
    (.52, paddles(-70, -140, up=-.34, head=(6, 0, 20))),
    (.64, paddles(-130, -80, head=(4, 0, 40))),
    (STANDS, paddles(-80, -110, up=-.34, hip=-26, head=(6, 0, 34))),
    (.90, stand(Body=(0, 0, 40), up=-.54, forward=-.20, side=.20, hip=(10, 0, 0), chest=10, head=(-4, 0, 20), thigh_L=(-84, -8, 0), shin_L=112, thigh_R=(-60, 10, 0),
        shin_R=112, foot_L=40, foot_R=50, upper_arm_L=(-60, -60, 0), upper_arm_R=(-40, 40, 0), forearm_L=-20, forearm_R=-20)),
    (1.06, stand(Body=(0, 0, 110), up=-.50, forward=.10, side=.24, hip=(22, 0, 0), chest=10, head=(-14, 0, 30), thigh_L=(-50, -8, 0), shin_L=112, thigh_R=(-20, 6, 0),
        shin_R=100, foot_L=60, foot_R=50, upper_arm_L=(-60, -50, 0), upper_arm_R=(-20, 30, 0), forearm_L=-20, forearm_R=-10)),
    (1.24, kneel.but(forward=.30, hip=(10, 0, 0), chest=12, head=-16, stretch=-.06, upper_arm_L=(-70, -56, 0), upper_arm_R=(-50, 56, 0), forearm_L=-20, forearm_R=-20)),
    (1.60, surrender))

# The hero brakes with his heels, slightly behind and beside the robber, and keeps his hand on the collar.
RUNS_AHEAD = 400


def holds(t, p):
    chest, joint = CLIPS['caught'].placed(t)['chest']
    return p.but(touch_R=(None, *(joint + chest @ (0, 62, -22) + (0, 0, RUNS_AHEAD))), elbow_R=(-.5, -1, 0))


dug = stand(hip=(-20, 4, 6), spine=4, chest=(4, 0, 18), head=(0, 0, -22), up=-.20, forward=.44, side=.45, step_L=(.39, 0, .58, -10), step_R=(.47, 0, .80, -16),
    upper_arm_L=(30, -70, 0), forearm_L=-50)
strains = lambda turned, sunk: dug.but(hip=(-21, 2 + turned, 6), up=-.20 - sunk, upper_arm_L=(20, -80 - 3 * turned, 0), chest=(4, 0, 18 + turned))
CLIPS['brake'] = once(1.0, *[(t, holds(t, p)) for t, p in (
    (0, flight.but(up=0, forward=.70)),
    (.06, flight.but(up=-.04, forward=.62, hip=(26, 0, 6), head=-30)),
    (.12, flight.but(up=-.10, forward=.55, side=.40, hip=(10, 0, 6), head=-20)),
    (.20, dug.but(up=-.15, hip=(-8, 2, 6))),
    (.29, strains(4, .06)),
    (.40, strains(-5, 0)),
    (.52, strains(5, .05)),
    (.64, strains(-4, 0)),
    (STANDS, strains(3, .04)))], (1.0, holds(STANDS, dug)))

# Then the hero lets go, turns to the player with a jump, and raises his fists several times.
fists = rest.but(**to_player, up=-.06, hip=6, chest=8, head=-12, stretch=-.03, upper_arm_L=(10, -36, 0), upper_arm_R=(10, 36, 0), forearm_L=-120, forearm_R=-120)
hooray = cheer.but(**to_player, up=.17, stretch=.06, step_L=(.03, .14, -.05, 25), step_R=(-.03, .10, .03, 20), upper_arm_L=(-160, -36, 0), upper_arm_R=(-160, 36, 0))
CLIPS['triumph'] = loop(1.5,
    (0, fists),
    (.22, hooray),
    (.44, fists.but(hip=10, chest=12)),
    (.62, fists.but(side=.05, hip=(6, 10, 0), upper_arm_R=(-150, 26, 0), forearm_R=-50)),
    (.80, fists.but(side=.05, hip=(6, 10, 0), upper_arm_R=(-168, 20, 0), forearm_R=-8, up=-.02)),
    (.98, fists.but(side=-.04, hip=(6, -10, 0), upper_arm_L=(-150, -26, 0), forearm_L=-50)),
    (1.16, fists.but(side=-.04, hip=(6, -10, 0), upper_arm_L=(-168, -20, 0), forearm_L=-8, up=-.02)))
# People at the roadside cheer the hero on in the same way, but towards the side to which they have turned.
CLIPS['cheer_on'] = loop(1.5, *[(t, p.but(Body=(0, 0, 0))) for t, p in CLIPS['triumph'].keys[:-1]])
lets_go = [
    (0, holds(STANDS, dug)),
    (.10, holds(STANDS, dug)),
    (.30, rest.but(up=-.26, side=.22, forward=.14, hip=22, chest=(8, 0, 10), head=-14, upper_arm_L=(36, -24, 0), upper_arm_R=(36, 24, 0), forearm_L=-50, forearm_R=-50)),
    (.50, stand(Body=(0, 0, 100), stretch=.08, up=.42, side=.05, hip=-4, chest=(-10, 0, 16), head=-14, thigh_L=6, shin_L=70, thigh_R=-30, shin_R=84, foot_L=40,
        foot_R=30, upper_arm_R=(-175, 6, 0), forearm_R=-4, upper_arm_L=(20, -28, 0), forearm_L=-90)),
    (.72, rest.but(**to_player, stretch=-.12, up=-.20, hip=16, chest=6, head=-14, upper_arm_L=(-60, -50, 0), upper_arm_R=(-100, 30, 0), forearm_L=-60, forearm_R=-60)),
    (.88, hooray.but(up=.10))]
CLIPS['got_him'] = once(1.04, *lets_go, (1.04, fists))
CLIPS['won_catch'] = once(3.00, *lets_go, *[(1.04 + t, p) for t, p in CLIPS['triumph'].keys], (2.78, hooray), (3.00, cheer.but(**to_player)))

# ---- the run and the tricks of the robber ----

# The robber runs with the bag held up beside him, where the hero can see it, and rows with his other arm.
carries = run(upper_arm_L=(-16, -94, 0), forearm_L=(-24, -66, 0), hand_L=(-14, 0, 0))
drops = run(upper_arm_L=(-10, -84, 0), forearm_L=(-28, -58, 0), hand_L=(16, 0, 0))
CLIPS['flee'] = loop(.60, (0, carries), (.14, drops), (.30, carries), (.44, drops))

# The robber sneaks up to the victim: on tiptoe and with a hunched back, with a hand raised on each side of the body, so that both are visible from behind.
creeping = dict(hip=(16, _, _), spine=6, chest=(16, _, _), upper_arm_L=(-50, -58, 0), forearm_L=-84, hand_L=50, upper_arm_R=(-50, 58, 0), forearm_R=-84, hand_R=50)
tiptoe = walk(**creeping, head=(-30, 0, 0), up=-.01, stretch=.03)
CLIPS['sneak'] = loop(1.05,
    (0, walk(**creeping | dict(upper_arm_L=(-86, -66, 0)), head=(-30, 0, 24), up=-.10)),
    (.26, tiptoe),
    (.52, walk(**creeping | dict(upper_arm_R=(-86, 66, 0)), head=(-30, 0, -24), up=-.10)),
    (.78, tiptoe))

CLIPS['uturn'] = once(.90,
    (0, run(root=(0, 0, 0))),
    (.20, stand(root=(0, 0, .08), root_turn=(0, 0, 0), hip=(-22, 0, 12), chest=10, head=(6, 0, 20), thigh_L=-45, shin_L=18, foot_L=14, thigh_R=-14,
        shin_R=62, foot_R=10, up=-.10, upper_arm_L=(-20, -70, 0), upper_arm_R=(-30, 70, 0), forearm_L=-30, forearm_R=-30)),
    (.45, stand(root=(0, 0, .10), root_turn=(0, 0, 95), hip=(12, 14, 0), chest=14, head=(-10, 0, 40), step_L=(.10, 0, .10), step_R=(-.16, 0, -.10),
        up=-.25, upper_arm_L=(-30, -60, 0), upper_arm_R=(10, 60, 0), forearm_L=-50, forearm_R=-50)),
    (.68, run(root=(0, 0, .08), root_turn=(0, 0, 180), hip=(22, 0, 0), chest=(14, _, _), head=-24, up=-.08)),
    (.90, run(root=(0, 0, 0), root_turn=(0, 0, 180))),
    meets=.85)

ahead = dict(root=(0, 0, .24))
# Snatches the bag and swings it over the head. In front of the body it would be hidden by the back.
tears = stand(**ahead, hip=(16, 0, -14), spine=6, chest=(14, 0, -34), head=(-14, 0, 10), step_R=(0, 0, .34), step_L=(0, .10, -.30, 40), up=-.16,
    forward=.06, upper_arm_L=(-95, 22, 0), forearm_L=-6, upper_arm_R=(46, 20, 0), forearm_R=-50)
on_street = dict(root=(-.067, 0, .35))                       # the start of the run along the street
CLIPS['snatch'] = once(.90,
    (0, stand(up=-.10, **creeping, head=(-30, 0, 0))),
    (.25, tears),
    (.36, tears.but(hip=(-4, -8, -20), chest=(-8, -14, -40), up=-.10, upper_arm_L=(-104, 34, 0), forearm_L=-16)),
    (.54, stand(**ahead, hip=(-4, 6, 4), chest=(-8, 8, 10), head=(-6, 0, 10), step_R=(0, 0, .24), step_L=(0, .04, -.10, 15), up=.02, forward=.06, stretch=.04,
        upper_arm_L=(-172, -6, 0), forearm_L=-12, upper_arm_R=(-40, 50, 0), forearm_R=-40)),
    (.72, run(root=(-.03, 0, .29), hip=(14, _, _), chest=(8, 0, 20), head=(-10, 0, 50), upper_arm_L=(-70, -70, 0), forearm_L=-16)),
    (.85, run(**on_street)),
    (.90, run(**on_street)),
    meets=.85)

CLIPS['pick_bag'] = once(.60,
    (0, run(hip=(20, _, _), up=-.06)),
    (.28, stand(**lunge, hip=56, chest=(20, 8, 12), head=-46, up=-.32, upper_arm_L=(-78, -6, 0), forearm_L=-6, upper_arm_R=(56, 22, 0),
        forearm_R=-40)),
    (.46, run(hip=(14, _, _), upper_arm_L=(6, -16, 0), forearm_L=-50)),
    (.60, run()),
    meets=.60)
CLIPS['push'] = once(.65,
    (0, run()),
    (.20, run(chest=(10, -8, -35), head=(-8, 0, -20), upper_arm_R=(20, 82, 0), forearm_R=-8, hand_R=(0, 40, 0), upper_arm_L=(-50, -20, 0))),
    (.40, run(chest=(14, 0, 16), head=(-8, 0, 16), upper_arm_R=(36, 40, 0), forearm_R=-20)),
    (.65, run()),
    meets=.60)
afraid = rest.but(up=-.05, upper_arm_L=(-150, -32, 0), upper_arm_R=(-150, 32, 0), forearm_L=-30, forearm_R=-30, chest=-6, head=(6, 0, 0))
CLIPS['give_up'] = loop(2.4,
    *[(i * .12, afraid.but(upper_arm_L=(-150 + 7 * (-1) ** i, -32, 0), upper_arm_R=(-150 - 7 * (-1) ** i, 32, 0), up=-.07 - .022 * (i % 2),
            side=.012 * (-1) ** i, hip=(8, 2 * (-1) ** i, 0), head=(2, 0, (60, -60)[i // 5 % 2] * (i % 5 in (1, 2, 3)))))
        for i in range(20)])

# Hits have large movements, because the robber is small in the picture and seen from behind: the arms fly apart, and the body sways from side to side.
holds_head = dict(touch_R=('head', -10, 42, -45), elbow_R=(-1, .4, .2))
CLIPS['hit_head'] = once(1.0,
    (0, run()),
    (.08, run(hip=(32, 0, _), chest=(34, _, _), head=40, upper_arm_L=(-30, -84, 0), upper_arm_R=(-30, 84, 0), forearm_L=-8, forearm_R=-8, up=-.08)),
    (.26, run(hip=(14, 16, _), chest=(14, 10, 20), head=(18, 6, -14), **holds_head, upper_arm_L=(-20, -78, 0), forearm_L=-14, side=.06)),
    (.50, run(hip=(14, -16, _), chest=(14, -10, -20), head=(18, -6, 14), **holds_head, upper_arm_L=(-50, -70, 0), forearm_L=-20, side=-.06)),
    (.74, run(hip=(8, 10, _), chest=(10, 6, 10), head=(12, 0, -10), **holds_head, upper_arm_L=(-10, -50, 0), side=.03)),
    (1.0, run()),
    meets=1.0)
CLIPS['hit_back'] = once(1.05,
    (0, run()),
    (.08, run(hip=(-18, _, _), chest=(-34, 0, 0), head=-30, upper_arm_L=(-140, -50, 0), upper_arm_R=(-140, 50, 0), forearm_L=-10, forearm_R=-10, up=.06)),
    (.28, run(hip=(30, 14, _), chest=(20, 0, 20), head=-26, upper_arm_L=(-90, -66, 0), upper_arm_R=(20, 74, 0), forearm_L=-14, forearm_R=-14,
        up=-.12, side=.05)),
    (.50, run(hip=(30, -14, _), chest=(18, 0, -20), head=-26, upper_arm_L=(20, -74, 0), upper_arm_R=(-100, 66, 0), forearm_L=-14, forearm_R=-14,
        up=-.12, side=-.05)),
    (.72, run(hip=(20, 8, _), chest=(12, 0, 12), head=-18, upper_arm_L=(-70, -60, 0), upper_arm_R=(10, 60, 0), forearm_L=-20, forearm_R=-20, up=-.05)),
    (1.05, run()),
    meets=1.05)
ouch = dict(touch_L=('hip', 22, -4, -36), touch_R=('hip', -22, -4, -36), elbow_L=(.9, .2, -.8), elbow_R=(-.9, .2, -.8))
CLIPS['hit_seat'] = once(1.0,
    (0, run()),
    (.12, stand(hip=-24, chest=-10, head=-24, up=.42, forward=.10, stretch=.08, thigh_L=(-84, -24, 0), shin_L=70, thigh_R=(-70, 24, 0), shin_R=90,
        upper_arm_L=(-60, -84, 0), upper_arm_R=(-60, 84, 0), forearm_L=-20, forearm_R=-20)),
    (.30, run(hip=(-6, _, _), chest=(6, _, _), head=-8, up=-.08, stretch=-.06, **ouch)),
    (.44, run(hip=(-6, 8, _), head=(-8, 0, 24), up=.10, **ouch)),
    (.60, run(hip=(-6, -8, _), head=(-8, 0, -20), **ouch)),
    (.76, run(up=.08, **ouch)),
    (1.0, run()),
    meets=1.0)
CLIPS['hit_light'] = once(.75,
    (0, run()),
    (.08, run(hip=(20, 12, _), chest=(26, 14, 36), head=(-14, -14, -20), shoulder_L=(0, 20, 0), upper_arm_L=(-40, -76, 0), upper_arm_R=(30, 70, 0), up=-.07, side=.05)),
    (.28, run(hip=(12, -8, _), chest=(12, -6, 24), head=(-4, 0, 58), upper_arm_L=(30, -56, 0), side=-.03)),
    (.75, run()),
    meets=.75)

# ---- the passer-by who blocks the way ----

guard = stand(step_L=(0, 0, .12), step_R=(0, 0, -.14), up=-.08, hip=(4, 0, -16), chest=(6, 0, 10), head=(-6, 0, 6), upper_arm_L=(-48, -8, 0),
    upper_arm_R=(-36, 8, 0), forearm_L=(-108, 0, -20), forearm_R=(-112, 0, 20))
# The strikes begin at once and never pause, because the hero runs past within a quarter of a second. Straight punches would be hardly visible from
# the front, so the fists swing in from the sides.
swings_back = guard.but(hip=(4, 0, -30), chest=(4, -8, -40), head=(-6, 0, 50), upper_arm_R=(10, 100, 0), forearm_R=-20, upper_arm_L=(-60, -20, 0), up=-.10)
hits = guard.but(hip=(10, 0, 24), chest=(12, 8, 42), head=(-12, 0, -50), upper_arm_R=(-92, 20, 0), forearm_R=-14, upper_arm_L=(10, -50, 0), step_L=(0, 0, .30),
    forward=.16, up=-.12)
CLIPS['punch'] = loop(.80,
    (0, swings_back),
    (.10, hits),
    (.18, hits.but(chest=(16, 8, 54), upper_arm_R=(-80, -30, 0), forearm_R=-40, upper_arm_L=(10, -100, 0), forearm_L=-20)),
    (.30, hits.but(hip=(10, 0, -30), chest=(12, -8, -42), head=(-12, 0, 56), upper_arm_L=(-92, -20, 0), forearm_L=-14, upper_arm_R=(20, 40, 0), forearm_R=-70)),
    (.42, guard.but(hip=(14, 0, -34), chest=(16, 0, -34), head=(-16, 0, 50), upper_arm_R=(34, 40, 0), forearm_R=-70, step_L=(0, 0, .30), forward=.10, up=-.24)),
    (.54, guard.but(hip=(-8, 0, 20), chest=(-8, 0, 30), head=(4, 0, -36), upper_arm_R=(-146, 14, 0), forearm_R=-40, upper_arm_L=(-10, -50, 0), step_L=(0, 0, .30),
        step_R=(0, .02, -.06, 30), forward=.16, up=.03)),
    (.68, guard.but(hip=(4, 0, -4), chest=(8, 0, 10), up=-.14, forward=.04, step_L=(0, .05, .20))))


def alternate_legs(seconds, *steps):
    """Returns a clip in which the right leg moves first, and then the left one in the same way."""
    return loop(seconds, *steps, *[(seconds / 2 + t, mirror_pose(p)) for t, p in steps])


CLIPS['roundhouse'] = alternate_legs(.90,
    (0, guard.but(hip=(0, 8, 40), step_R=(0, .20, -.10, 40), upper_arm_L=(-30, -40, 0), up=-.03)),
    (.10, stand(step_L=(0, 0, .06), hip=(-4, 22, 70), spine=(0, 10, 0), chest=(0, 12, -20), head=(0, -10, -50), thigh_R=(0, 88, 0), shin_R=10,
        foot_R=25, upper_arm_L=(-40, -50, 0), forearm_L=-80, upper_arm_R=(10, 60, 0), forearm_R=-30, up=-.02)),
    (.22, stand(step_L=(0, 0, .06), hip=(-4, 18, 92), chest=(0, 10, -24), head=(0, -8, -66), thigh_R=(-14, 78, 0), shin_R=30,
        upper_arm_L=(-40, -40, 0), forearm_L=-90, upper_arm_R=(0, 50, 0), forearm_R=-50)),
    (.36, mirror_pose(guard).but(up=-.12)))
CLIPS['high_kick'] = alternate_legs(.90,
    (0, stand(step_L=(0, 0, .04), hip=-8, chest=6, head=4, thigh_R=-70, shin_R=96, foot_R=10, upper_arm_L=(-60, -16, 0), forearm_L=-70, upper_arm_R=(10, 24, 0),
        forearm_R=-70, up=-.03)),
    (.10, stand(step_L=(0, 0, .02), hip=-24, chest=-4, head=22, thigh_R=-120, shin_R=5, foot_R=10, upper_arm_L=(-60, -40, 0), forearm_L=-40,
        upper_arm_R=(40, 50, 0), forearm_R=-40, up=.01)),
    (.22, stand(step_L=(0, 0, .02), hip=-18, chest=2, head=14, thigh_R=-100, shin_R=30, upper_arm_L=(-50, -30, 0), forearm_L=-80,
        upper_arm_R=(20, 40, 0), forearm_R=-60)),
    (.36, mirror_pose(guard).but(up=-.10)))
low = stand(step_L=(0, 0, .04), up=-.56, forward=-.05, hip=(10, -14, -60), chest=(24, 0, 0), head=-20, thigh_R=(-30, 62, 0), shin_R=4, foot_R=20,
    upper_arm_L=(-30, -40, 0), forearm_L=-6, upper_arm_R=(-20, 50, 0), forearm_R=-6)
CLIPS['sweep'] = alternate_legs(1.0,
    (0, low.but(up=-.5)),
    (.12, low.but(hip=(10, -14, -10))),
    (.28, low.but(hip=(10, -14, 60))))

on_left = stand(step_L=(0, 0, 0), up=-.012, thigh_R=-85, shin_R=100, chest=4, upper_arm_L=(-40, -14, 0), forearm_L=-70, forearm_R=-70)
CLIPS['kick'] = once(.62,
    (0, rest),
    (.16, on_left.but(hip=-8)),
    (.28, on_left.but(hip=-22, thigh_R=-86, shin_R=5, foot_R=10, head=18, upper_arm_R=(40, 20, 0), upper_arm_L=(-50, -20, 0))),
    (.42, on_left.but(hip=-4, thigh_R=-70, shin_R=90)),
    (.62, rest))
aim = rest.but(step_L=(0, 0, .20), step_R=(0, 0, -.14), up=-.05)
CLIPS['throw'] = once(.80,
    (0, rest),
    (.24, aim.but(**wind, forward=-.06, head=(0, 0, 30))),
    (.38, aim.but(**hurl, forward=.10, up=-.10, head=(-14, 0, -26))),
    (.52, aim.but(chest=(22, 0, 36), upper_arm_R=(-20, -14, 0), forearm_R=-20, upper_arm_L=(34, -20, 0), forward=.10, up=-.10, head=(-18, 0, -30))),
    (.80, aim.but(forward=.02)))

lurk = rest.but(up=-.20, hip=18, chest=8, head=-18, upper_arm_R=(40, 8, 0), forearm_R=(-62, 0, 50), touch_L=('head', 14, 46, 44),
    elbow_L=(1, -.2, .2), step_L=(.06, 0, 0), step_R=(-.06, 0, 0))
CLIPS['peek'] = loop(2.0,
    (0, lurk.but(side=.14, hip=(18, 8, 0), head=(-18, 4, 6))),
    (.45, lurk.but(side=.15, hip=(18, 10, 0), up=-.17, head=(-20, 6, 14))),
    (1.0, lurk.but(side=-.14, hip=(18, -8, 0), head=(-18, -4, -6))),
    (1.45, lurk.but(side=-.15, hip=(18, -10, 0), up=-.17, head=(-20, -6, -14))))
wide = stand(step_L=(.20, 0, 0), step_R=(-.20, 0, 0), up=-.12, hip=4, chest=4, head=-8, upper_arm_L=(-24, -80, 0), upper_arm_R=(-24, 80, 0),
    forearm_L=-20, forearm_R=-20)
beckon = dict(forearm_L=(-80, 0, 0), forearm_R=(-80, 0, 0), hand_L=-40, hand_R=-40)
CLIPS['block'] = loop(1.6,
    (0, wide),
    (.2, wide.but(side=.10, hip=(4, 6, 0), step_R=(-.16, .10, 0, 20), **beckon)),
    (.4, wide.but(side=.06)),
    (.6, wide.but(side=.10, hip=(4, 6, 0), **beckon)),
    (.8, wide),
    (1.0, wide.but(side=-.10, hip=(4, -6, 0), step_L=(.16, .10, 0, 20), **beckon)),
    (1.2, wide.but(side=-.06)),
    (1.4, wide.but(side=-.10, hip=(4, -6, 0), **beckon)))

# ---- the heroine ----

bag = rest.but(side=.03, hip=(0, 5, 0), chest=(0, -5, 0), upper_arm_R=(-4, 55, 0), forearm_R=-10, head=(0, 0, -24), upper_arm_L=(-34, -8, 0),
    forearm_L=(-88, 0, -20), step_R=(-.03, 0, .05))
CLIPS['show_bag'] = loop(3.0,
    (0, bag),
    (.5, bag.but(upper_arm_L=(-26, -24, 0), forearm_L=(-62, 0, 20), head=(-5, 4, -16), chest=(-3, -5, 4))),
    (1.0, bag.but(forearm_L=(-104, 0, -8), head=(6, 0, -10))),
    (1.5, bag.but(upper_arm_R=(-12, 62, 0), forearm_R=-18, head=(4, 0, -44), side=.04)),
    (2.1, bag.but(upper_arm_L=(-20, -30, 0), forearm_L=(-54, 0, 24), head=(-6, -4, 4), chest=(-4, -5, 6))),
    (2.6, bag.but(head=(5, 0, -20))))
gasp = rest.but(touch_L=('head', 17, 18, 52), touch_R=('head', -17, 18, 52), elbow_L=(.7, -1, .3), elbow_R=(-.7, -1, .3), chest=4, head=8)
after = rest.but(Body=(0, 0, 155), upper_arm_R=(-88, 4, 0), forearm_R=-6, upper_arm_L=(-20, -20, 0), forearm_L=-90, hip=6, chest=(8, 0, 16),
    head=(-10, 0, -10), step_R=(0, 0, .12), step_L=(0, .03, -.12, 15), forward=.03, up=-.03)
# The bag pulls her forward. Then she runs after it for a few steps, to the side, so that the hero has room.
grasping = stand(Body=(0, 0, 155), hip=20, spine=6, chest=10, head=-26, up=-.07, upper_arm_R=(-96, 10, 0), forearm_R=-6, upper_arm_L=(-70, -20, 0), forearm_L=-40)
right_foot, left_foot = (dict(step_R=(0, 0, .20), step_L=(0, .10, -.28, 40)), dict(step_L=(0, 0, .20), step_R=(0, .10, -.28, 40)))
CLIPS['robbed'] = once(1.35,
    (0, bag),
    (.10, bag.but(chest=(4, -20, -25), hip=(0, -8, -10), side=-.10, upper_arm_R=(-10, 92, 0), forearm_R=0, head=(0, 14, -20), step_R=(-.14, 0, .04),
        upper_arm_L=(-20, -60, 0))),
    (.26, rest.but(Body=(0, 0, 80), hip=(8, 8, 0), chest=(4, 0, 16), head=(0, 0, 30), up=-.06, step_L=(.10, .08, .02, 10), step_R=(-.06, 0, 0),
        upper_arm_L=(-40, -60, 0), upper_arm_R=(-70, 50, 0), forearm_L=-40, forearm_R=-10)),
    (.42, grasping.but(**right_foot)),
    (.57, grasping.but(**left_foot, chest=(10, 0, 14))),
    (.72, grasping.but(**right_foot, hip=14)),
    (.86, grasping.but(**left_foot, hip=4, chest=4, head=-10, up=-.09)),
    (1.04, gasp.but(Body=(0, 0, 155), up=-.03, chest=8)),
    (1.35, after))
fist = after.but(upper_arm_L=(-60, -20, 0), forearm_L=-115)
hop = dict(step_L=(0, .06, -.12, 30), step_R=(0, .05, .12, 20), up=.035)
CLIPS['plead'] = loop(1.8,
    (0, after),
    (.22, fist.but(**hop)),
    (.42, after.but(forearm_L=-70, upper_arm_L=(-50, -20, 0), up=-.05)),
    (.64, fist.but(**hop)),
    (.86, after.but(forearm_L=-70, upper_arm_L=(-50, -20, 0), up=-.05)),
    (1.2, fist.but(head=(-14, 0, 6), chest=(12, 0, 20))),
    (1.5, fist.but(forearm_L=-85, head=(-6, 0, -16))))

# ---- the porters ----

hug = rest.but(touch_L=('chest', 26, 14, 62), touch_R=('chest', -26, 14, 62), elbow_L=(1, -1, 0), elbow_R=(-1, -1, 0), chest=-4)
over = rest.but(hip=16, spine=4, chest=4, head=-16, step_R=(0, 0, .26), step_L=(0, .02, -.10, 10), forward=.12, up=-.05, upper_arm_L=(-110, 2, 0),
    upper_arm_R=(-110, -2, 0), forearm_L=-2, forearm_R=-2)
below = rest.but(hip=46, chest=18, head=-40, up=-.30, forward=.02, step_R=(0, 0, .24), step_L=(0, .02, -.10, 10), upper_arm_L=(-112, 0, 0),
    upper_arm_R=(-112, 0, 0), forearm_L=-4, forearm_R=-4)
ready = rest.but(hip=8, chest=4, up=-.04, upper_arm_L=(-60, -8, 0), upper_arm_R=(-60, 8, 0), forearm_L=-40, forearm_R=-40)
strain = below.but(up=-.24, hip=42, head=(-34, 0, 10))


def create_handover_clip(start, *way):
    """Returns a clip that ends with holding something heavy."""
    (t, last), = way[-1:]
    shake = [(t + .25 * i,
            last.but(up=last.parts['up'] + (-.012, .006)[i % 2], head=(last.parts['head'] if isinstance(last.parts['head'], int) else last.parts['head'][0], 0, (8, -8)[i % 2])))
        for i in range(1, int((2.35 - t) / .25) + 1)]
    return once(2.4, (0, start), *way, *shake, (2.4, last))


CLIPS['Passing_0_Lift'] = create_handover_clip(hug, (.25, hug.but(up=-.05, hip=6)), (.70, over))
CLIPS['Receiving_0_Lift'] = create_handover_clip(ready,
    (.35, ready.but(upper_arm_L=(-90, -8, 0), upper_arm_R=(-90, 8, 0), forearm_L=-20, forearm_R=-20)),
    (.70, over))
CLIPS['Passing_1_Lift'] = create_handover_clip(hug,
    (.28, below.but(up=-.2, upper_arm_L=(-20, -4, 0), upper_arm_R=(-20, 4, 0))),
    (.60, over.but(upper_arm_L=(-128, 2, 0), upper_arm_R=(-128, -2, 0), up=0, chest=-6)),
    (.80, over.but(up=-.08, upper_arm_L=(-100, 2, 0), upper_arm_R=(-100, -2, 0))),
    (.98, over))
CLIPS['Receiving_1_Lift'] = create_handover_clip(ready,
    (.28, below.but(up=-.16, upper_arm_L=(-50, -4, 0), upper_arm_R=(-50, 4, 0))),
    (.60, over.but(upper_arm_L=(-126, 2, 0), upper_arm_R=(-126, -2, 0), up=0, chest=-6)),
    (.80, over.but(up=-.08, upper_arm_L=(-102, 2, 0), upper_arm_R=(-102, -2, 0))),
    (.98, over))
CLIPS['Passing_2_Drop'] = create_handover_clip(hug, (.30, over.but(upper_arm_L=(-92, 2, 0), upper_arm_R=(-92, -2, 0))), (.62, below), (1.0, strain), (1.25, below))
CLIPS['Receiving_2_Drop'] = create_handover_clip(ready,
    (.34, over.but(upper_arm_L=(-92, 2, 0), upper_arm_R=(-92, -2, 0))),
    (.62, below),
    (1.05, strain),
    (1.30, below))

folded = dict(touch_L=('chest', -22, 16, 40), touch_R=('chest', 22, 8, 44), elbow_L=(1, -.9, .3), elbow_R=(-1, -.9, .3))
lean = rest.but(**folded, hip=-10, chest=4, head=6, forward=-.14, step_L=(0, 0, .06), step_R=(.10, 0, .20), up=-.04)
CLIPS['Idle_0'] = loop(3.0, (0, lean), (.8, lean.but(head=(4, 0, 25))), (1.5, lean.but(chest=1, head=(6, 0, 20))), (2.3, lean.but(head=(8, 0, -15))))
brow = rest.but(touch_R=('head', -18, 54, 46), elbow_R=(-1, -.1, .4), chest=-4, head=-6)
CLIPS['Idle_1'] = loop(2.6,
    (0, rest),
    (.5, rest.but(chest=8, head=12, up=-.03)),
    (.95, brow),
    (1.35, brow.but(touch_R=('head', 18, 54, 48), elbow_R=(-1, 0, .6))),
    (1.7, rest.but(upper_arm_R=(-20, 50, 0), forearm_R=-10, head=(0, 0, -12))),
    (2.1, rest.but(chest=-4)))
scare = rest.but(step_L=(0, 0, -.22), step_R=(0, 0, -.18), forward=-.24, hip=-8, chest=-8, head=(4, 0, 40), upper_arm_L=(-100, -40, 0),
    upper_arm_R=(-100, 40, 0), forearm_L=-50, forearm_R=-50, up=-.06)
CLIPS['Idle_2'] = loop(2.8,
    (0, rest),
    (.5, rest.but(head=(0, 0, 45), chest=(0, 0, 12))),
    (.68, rest.but(head=(0, 0, 50), up=-.08, hip=8)),
    (.82, scare.but(up=.06, step_L=(0, .10, -.10), step_R=(0, .12, -.08))),
    (.98, scare),
    (1.5, scare.but(head=(8, 0, -30))),
    (2.1, rest.but(head=(4, 0, -40), step_L=(0, .03, -.1), forward=-.08)))
CLIPS['Idle_3'] = CLIPS['talk']
arch = rest.but(touch_L=('hip', 26, 34, -34), touch_R=('hip', -26, 34, -34), elbow_L=(1, 0, -1), elbow_R=(-1, 0, -1))
CLIPS['Idle_4'] = loop(2.8,
    (0, rest),
    (.5, arch.but(chest=6, head=10)),
    (1.1, arch.but(hip=-8, chest=-18, head=-24, forward=.05)),
    (1.7, arch.but(hip=-8, chest=(-16, 8, 0), head=(-20, 8, 0), forward=.05)),
    (2.3, rest.but(chest=6, head=8)))

# ---- the menu: one pose for each position ----

hello = rest.but(upper_arm_R=(-20, 128, 0), forearm_R=(-30, 0, 0), hip=(0, -3, 0), chest=(0, 3, 0), head=(0, -6, 0), side=-.015,
    touch_L=('hip', 50, 24, 6), elbow_L=(1, .1, -.35))
# On the home screen the hero looks back at the player, and turns to the street when a run begins.
to_us = dict(Body=(0, 0, 140))
proud = rest.but(**to_us, **akimbo, chest=(-6, 0, 0), head=(4, 0, -17))
greets = mirror_pose(hello).but(**to_us, head=(4, 6, -17))
CLIPS['at_home'] = loop(6.6,
    (0, proud),
    (.7, proud.but(side=.03, hip=(0, 4, 0), chest=(-9, -4, 0), stretch=.012, head=(4, -3, -13))),
    (1.4, proud.but(head=(-2, -5, -40), chest=(-4, 0, -8))),
    (2.2, proud.but(head=(5, -5, -44), chest=(-6, 0, -8), up=-.015)),
    (2.8, proud.but(side=-.03, hip=(0, -4, 0), chest=(-6, 4, 0))),
    (3.3, greets),
    (3.55, greets.but(upper_arm_L=(-20, -150, 0), forearm_L=(-20, -30, 0))),
    (3.8, greets.but(forearm_L=(-30, 30, 0))),
    (4.05, greets.but(upper_arm_L=(-20, -150, 0), forearm_L=(-20, -30, 0))),
    (4.3, greets),
    (4.9, proud.but(up=-.02)),
    (5.7, proud.but(side=.03, hip=(0, 4, 0), chest=(-9, -4, 0), stretch=.012, head=(2, 5, -14))))
CLIPS['turns_round'] = once(.60,
    (0, proud),
    (.22, rest.but(Body=(0, 0, 95), step_R=(-.05, .07, .06, 20), head=(0, 0, -40), up=-.03)),
    (.42, rest.but(Body=(0, 0, 28), step_L=(.05, .06, -.04, 15), head=(0, 0, -14), up=-.03)),
    (.60, rest))

CLIPS['menu_0'] = loop(2.4,
    (0, rest),
    (.35, hello),
    (.6, hello.but(upper_arm_R=(-20, 150, 0), forearm_R=(-20, 30, 0))),
    (.85, hello.but(forearm_R=(-30, -30, 0))),
    (1.1, hello.but(upper_arm_R=(-20, 150, 0), forearm_R=(-20, 30, 0))),
    (1.35, hello.but(forearm_R=(-30, -30, 0))),
    (1.6, hello),
    (2.05, rest.but(head=(-4, 0, 6), chest=-3)))
aside = dict(Body=(0, 0, 35))      # seen from the front, the stretched leg would seem to end at the knee
heel = stand(**aside, step_R=(.045, 0, 0), side=-.05, hip=(2, -3, 0), up=-.006, thigh_L=(12, 0, 0), shin_L=138, foot_L=40, touch_L=('shin.L', 8, -96, 10),
    elbow_L=(.8, 0, -1), upper_arm_R=(-10, 62, 0), forearm_R=-14, chest=(-4, 3, 0), head=(-2, 0, 6))
other_heel = mirror_pose(heel).but(**aside)
CLIPS['menu_1'] = loop(3.0,
    (0, rest.but(**aside)),
    (.45, heel),
    (.8, heel.but(chest=(-7, 3, 0))),
    (1.15, heel),
    (1.5, rest.but(**aside)),
    (1.95, other_heel),
    (2.3, other_heel.but(chest=(-7, -3, 0))),
    (2.65, other_heel))
pat = rest.but(touch_L=('spine', 22, 2, 52), elbow_L=(1, -.4, -.3), upper_arm_R=(-10, 14, 0), chest=-6, head=8)
good = pat.but(touch_R=('chest', -40, 34, 78), elbow_R=(-.8, -1, -.2), head=(-6, 5, -4))
CLIPS['menu_2'] = loop(2.8,
    (0, pat),
    (.25, pat.but(touch_L=('spine', 34, 8, 64))),
    (.5, pat),
    (.75, pat.but(touch_L=('spine', 34, 8, 64))),
    (1.0, pat),
    (1.35, good),
    (1.5, good.but(touch_R=('chest', -42, 44, 90), up=-.03)),
    (1.9, good),
    (2.4, pat.but(head=-4)))
snap = rest.but(upper_arm_L=(-30, -40, 0), upper_arm_R=(-30, 40, 0), forearm_L=(-92, 0, 0), forearm_R=(-92, 0, 0))
CLIPS['menu_3'] = loop(2.0,
    (0, snap.but(side=.09, up=-.05, hip=(0, 6, 8), chest=(0, -8, -10), head=(0, 6, 6), step_L=(.10, 0, 0), step_R=(.02, 0, 0),
        upper_arm_L=(-46, -50, 0), hand_L=-30)),
    (.25, snap.but(side=.05, up=0, step_L=(.10, 0, 0), step_R=(.02, .05, 0, 15))),
    (.5, snap.but(side=.10, up=-.05, hip=(0, 6, 8), chest=(0, -8, -10), head=(0, 6, 6), step_L=(.10, 0, 0), step_R=(.05, 0, 0, 0),
        upper_arm_L=(-46, -50, 0), hand_L=-30)),
    (.75, snap.but(step_L=(.04, .05, 0, 15), step_R=(-.02, 0, 0))),
    (1.0, snap.but(side=-.09, up=-.05, hip=(0, -6, -8), chest=(0, 8, 10), head=(0, -6, -6), step_R=(-.10, 0, 0), step_L=(-.02, 0, 0),
        upper_arm_R=(-46, 50, 0), hand_R=-30)),
    (1.25, snap.but(side=-.05, up=0, step_R=(-.10, 0, 0), step_L=(-.02, .05, 0, 15))),
    (1.5, snap.but(side=-.10, up=-.05, hip=(0, -6, -8), chest=(0, 8, 10), head=(0, -6, -6), step_R=(-.10, 0, 0), step_L=(-.05, 0, 0),
        upper_arm_R=(-46, 50, 0), hand_R=-30)),
    (1.75, snap.but(step_R=(-.04, .05, 0, 15), step_L=(.02, 0, 0))))


def jog(lift, drive):
    """Jogs on the spot, with the left knee raised."""
    return stand(step_L=(0, lift, .05 * drive, -5), step_R=(0, .015, -.02, 12), up=-.01, hip=(4, -2, 4), chest=(6, 0, -10 * drive),
        head=(-8, 0, 6 * drive), upper_arm_L=(34 * drive, -14, 0), upper_arm_R=(-38 * drive, 14, 0), forearm_L=(-80, 0, -14), forearm_R=(-104, 0, 14))


sprint, halt = jog(.34, 1.3), rest.but(hip=(-6, 0, 10), chest=(4, 0, 10), head=(0, 0, -18), up=-.06, step_L=(.05, 0, .06), step_R=(-.05, 0, -.06),
    upper_arm_L=(-10, -40, 0), upper_arm_R=(-10, 40, 0), forearm_L=-30, forearm_R=-30)
CLIPS['menu_4'] = loop(3.0,
    (0, rest),
    (.25, rest.but(up=-.10, hip=16, chest=10, head=-20, upper_arm_L=(-40, -10, 0), upper_arm_R=(40, 10, 0), forearm_L=-90, forearm_R=-90)),
    *[(.4 + .12 * i, mirror_pose(sprint) if i % 2 else sprint) for i in range(11)],
    (1.78, halt),
    (1.95, halt.but(up=-.03)),
    (2.3, rest.but(**akimbo, chest=-5, head=(-4, 0, 12))),
    (2.7, rest.but(**akimbo, chest=-5, head=(-4, 0, 4))))
CLIPS['menu_5'] = loop(2.0, *[(.25 * i, step) for i in range(8) for step in (mirror_pose(jog(.20, .8)) if i % 2 else jog(.20, .8),)])
for i, key in enumerate(CLIPS['menu_5'].keys[:-1]):          # the hip rises between the steps
    key[1].parts['up'] = -.012
glasses = rest.but(touch_R=('head', -20, 34, 50), elbow_R=(-.8, -1, .2), head=8, touch_L=('hip', 50, 24, 6), elbow_L=(1, .1, -.35))
clever = glasses.but(touch_R=('head', -46, 62, 50), elbow_R=(-.8, -1, -.2), head=(-8, 5, -6), chest=-5)
CLIPS['menu_6'] = loop(2.8,
    (0, rest.but(touch_L=('hip', 50, 24, 6), elbow_L=(1, .1, -.35))),
    (.4, glasses),
    (.6, glasses.but(touch_R=('head', -20, 39, 50), head=2)),
    (.95, clever),
    (1.15, clever.but(touch_R=('head', -46, 76, 52))),
    (1.35, clever),
    (1.9, clever.but(head=(-4, 5, 6))),
    (2.4, rest.but(touch_L=('hip', 50, 24, 6), elbow_L=(1, .1, -.35), head=4)))
belt = dict(touch_L=('hip', 30, 24, 30), elbow_L=(1, 0, -.4))
salute = rest.but(**belt, touch_R=('head', -36, 46, 26), elbow_R=(-1, .1, .15), chest=-7, head=-3)
CLIPS['menu_7'] = loop(2.6,
    (0, rest.but(**belt)),
    (.3, rest.but(**belt, chest=3, head=4)),
    (.55, salute),
    (1.4, salute.but(chest=-8)),
    (1.65, rest.but(**belt, upper_arm_R=(-40, 30, 0), forearm_R=-30)),
    (2.0, rest.but(**belt, chest=-4, head=(0, 0, 10))))
lift = rest.but(touch_R=('head', -26, 62, 34), elbow_R=(-1, 0, .3), touch_L=('hip', 26, 34, -34), elbow_L=(1, 0, -1))
CLIPS['menu_8'] = loop(3.0,
    (0, rest.but(touch_L=('hip', 26, 34, -34), elbow_L=(1, 0, -1))),
    (.5, lift),
    (.85, lift.but(touch_R=('head', -44, 84, 40), head=4)),
    (1.35, lift.but(hip=30, spine=12, chest=14, head=10, forward=-.09, up=-.03, touch_R=('chest', 6, 20, 46))),
    (1.75, lift.but(hip=28, spine=12, chest=12, head=10, forward=-.09, up=-.03, touch_R=('chest', 6, 20, 46))),
    (2.25, lift.but(touch_R=('head', -44, 84, 40))),
    (2.55, lift))
curl = rest.but(upper_arm_L=(-10, -88, 0), upper_arm_R=(-10, 88, 0), forearm_L=(-20, -100, 0), forearm_R=(-20, 100, 0), chest=-8, step_L=(.05, 0, 0),
    step_R=(-.05, 0, 0))
CLIPS['menu_9'] = loop(2.8,
    (0, rest.but(step_L=(.05, 0, 0), step_R=(-.05, 0, 0), upper_arm_L=(0, -26, 0), upper_arm_R=(0, 26, 0))),
    (.45, curl),
    (.62, curl.but(forearm_L=(-20, -118, 0), forearm_R=(-20, 118, 0), up=-.03)),
    (.85, curl.but(head=(0, 0, 45))),
    (1.05, curl.but(forearm_L=(-20, -118, 0), forearm_R=(-20, 118, 0), head=(0, 0, 45), up=-.03)),
    (1.4, curl.but(head=(0, 0, -45))),
    (1.6, curl.but(forearm_L=(-20, -118, 0), forearm_R=(-20, 118, 0), head=(0, 0, -45), up=-.03)),
    (2.1, curl.but(head=-6)))


def create_robot_clip(*poses):
    """Returns a clip with the movements of a robot: quick, with sudden stops."""
    each = 2.8 / len(poses)
    return [(each * i + dt, p) for i, p in enumerate(poses) for dt in (0, each - .09)]


arm = lambda l, r, **more: rest.but(upper_arm_L=(l[0], -l[1], 0), forearm_L=(l[2], 0, 0), upper_arm_R=(r[0], r[1], 0), forearm_R=(r[2], 0, 0), **more)
CLIPS['menu_10'] = loop(2.8,
    *create_robot_clip(arm((0, 8, -90), (0, 8, 0), head=(0, 0, 0)), arm((0, 8, 0), (0, 8, -90), head=(0, 0, 40)),
        arm((0, 90, -90), (0, 8, -90), head=(0, 0, 40), chest=(0, 0, 20)),
        arm((0, 90, 0), (0, 90, -90), head=(0, 0, -40), chest=(0, 0, -20), up=-.06), arm((0, 90, -90), (0, 90, 0), head=(0, 0, 0), up=-.06),
        arm((-90, 4, -90), (-90, 4, -90), hip=(20, 0, 0), forward=-.05), arm((-90, 4, 0), (0, 8, -90), chest=(0, 0, -25), head=(0, 0, 25))))
champion = rest.but(upper_arm_L=(-20, -120, 0), forearm_L=(-60, -20, 0), upper_arm_R=(-20, 120, 0), forearm_R=(-60, 20, 0), chest=-9, head=-10)
medal = rest.but(touch_R=('head', -4, 8, 58), elbow_R=(-1, -.6, .2), upper_arm_L=(4, -18, 0), chest=6, head=14)
CLIPS['menu_11'] = loop(2.8,
    (0, rest.but(chest=-2)),
    (.35, champion.but(up=.0)),
    (.55, champion.but(up=-.04, forearm_L=(-90, -20, 0), forearm_R=(-90, 20, 0))),
    (.75, champion),
    (.95, champion.but(up=-.04, forearm_L=(-90, -20, 0), forearm_R=(-90, 20, 0))),
    (1.15, champion),
    (1.65, medal),
    (1.95, medal.but(head=17)),
    (2.2, medal.but(touch_R=('head', -24, 24, 84), head=-4)))
CLIPS['menu_12'] = loop(3.0,
    (0, rest.but(**folded, chest=-4, head=(-4, 0, 0), step_L=(.04, 0, 0), step_R=(-.04, 0, 0))),
    (.8, rest.but(**folded, chest=-6, head=(12, 0, 0), step_L=(.04, 0, 0), step_R=(-.04, 0, 0), up=-.018)),
    (1.6, rest.but(**folded, chest=-4, head=(-7, 0, 6), step_L=(.04, 0, 0), step_R=(-.04, 0, 0))),
    (2.3, rest.but(**folded, chest=-5, head=(4, 4, 10), step_L=(.04, 0, 0), step_R=(-.04, 0, 0))))

# ---- faces ----

# The moods of clips in which the face isn't glad: one mood, or pairs (from this second on, mood).
MOODS = {
    'hurt': 'fall fall_back spin_fall bump into_wall pit hit_head hit_back hit_seat hit_light robbed',
    'sad': 'loser tired beaten give_up toss_bag plead',
    'strained': 'get_ready start_run tackle brake jump slide kick_run throw_run pick_run push snatch block kick throw punch roundhouse high_kick sweep'}
for _mood, _names in MOODS.items():
    for _name in _names.split():
        CLIPS[_name].moods = [(0, _mood)]
for _name in 'got_him', 'won_catch':
    CLIPS[_name].moods = [(0, 'strained'), (.30, 'glad')]
CLIPS['caught'].moods = [(0, 'hurt'), (1.24, 'sad')]
CLIPS['startled'].moods = [(0, 'hurt'), (.46, 'strained')]

# The seconds at which people blink, in clips in which they stand and their face is visible for long. They blink when the head turns.
BLINKS = {
    'idle': (1.1, 2.7, 5.2), 'at_home': (1., 2.5, 4.7), 'show_bag': (1.2,), 'talk': (.7,), 'proud': (1.2,), 'tired': (.7,), 'peek': (.7,), 'Idle_0': (1.8,),
    'Idle_1': (.7,), 'Idle_2': (1.3,), 'Idle_4': (2.1,), 'menu_0': (1.8,), 'menu_1': (.25,), 'menu_2': (1.2,), 'menu_3': (.85,), 'menu_4': (1.9,), 'menu_5': (1.1,),
    'menu_6': (.8,), 'menu_7': (.4,), 'menu_8': (1.2,), 'menu_9': (1.25,), 'menu_10': (.8,), 'menu_11': (1.4,), 'menu_12': (.5,)}
for _name, _times in BLINKS.items():
    CLIPS[_name].blinks = _times
