"""All motion of the game's people, as key poses. See `motion` for how a pose reads."""
from motion import _, loop, mirrored, once, run, stand, walk

CLIPS = {}

# ---- everyday ----

CLIPS['run'] = loop(.60, (0, run()), (.30, run()))
CLIPS['walk'] = loop(1.05, (0, walk()), (.5, walk()))

planted = dict(step_L=(0, 0, 0), step_R=(0, 0, 0))
rest = stand(**planted, up=-.012)
CLIPS['idle'] = loop(2.4, (0, rest.but(side=.012, hip=(0, 2, 0), chest=(0, -2, 0), head=(0, 0, 5))),
                     (.7, rest.but(side=.010, up=-.018, chest=(-3, -1, 0), upper_arm_L=(5, -12, 0), upper_arm_R=(5, 12, 0), head=(-2, 0, 8))),
                     (1.3, rest.but(side=-.012, hip=(0, -2, 0), chest=(0, 2, 0), head=(0, 0, -5))),
                     (1.9, rest.but(side=-.010, up=-.018, chest=(-3, 1, 0), upper_arm_L=(5, -12, 0), upper_arm_R=(5, 12, 0), head=(-2, 0, -6))))

CLIPS['start_run'] = once(.90, (0, rest),
                          (.20, stand(hip=12, spine=8, chest=8, head=-14, up=-.09, forward=.03, step_L=(0, 0, .04), step_R=(0, .0, -.30), upper_arm_L=(-45, -12, 0), forearm_L=-80, upper_arm_R=(45, 12, 0), forearm_R=-70)),
                          (.45, run(hip=(16, _, _), spine=10, chest=(10, _, _), head=-22, up=-.03)),
                          (.68, run(hip=(11, _, _), chest=(10, _, _))), (.90, run()), meets=.90)

# ---- the runner ----

crouch = stand(thigh_L=-62, shin_L=100, foot_L=-30, thigh_R=-56, shin_R=96, foot_R=-30, hip=20, chest=8, head=-18, upper_arm_L=(48, -14, 0), upper_arm_R=(48, 14, 0), forearm_L=-35, forearm_R=-35)
leap = stand(thigh_L=-84, shin_L=78, foot_L=15, thigh_R=-48, shin_R=96, foot_R=38, hip=(6, 0, 6), chest=(2, 0, -8), head=-6, upper_arm_L=(28, -38, 0), forearm_L=-60, upper_arm_R=(-118, 18, 0), forearm_R=-42)
tuck = leap.but(thigh_L=-104, shin_L=100, thigh_R=-84, shin_R=112, chest=(12, 0, -4), hip=(10, 0, 0), upper_arm_R=(-128, 26, 0), upper_arm_L=(-60, -52, 0), head=-12)
land = leap.but(thigh_L=-92, shin_L=52, foot_L=-6, thigh_R=-72, shin_R=78, foot_R=5, hip=4, upper_arm_L=(-48, -58, 0), upper_arm_R=(-62, 58, 0), chest=8)
CLIPS['jump'] = once(1.25, (0, run(up=-.10, hip=18, upper_arm_L=(40, -14, 0), upper_arm_R=(40, 14, 0))), (.12, leap.but(up=.42)), (.36, tuck.but(up=.66)), (.52, land.but(up=.40)),
                     (.66, crouch.but(up=-.15, hip=14, thigh_L=-66, thigh_R=-30, upper_arm_L=(20, -20, 0), upper_arm_R=(-10, 20, 0), forearm_L=-60, forearm_R=-60)), (.78, run(up=-.02)), (1.25, run()), meets=.70)

down = stand(Body=(0, 0, 90), hip=(-80, 0, -90), spine=6, chest=8, head=20, up=-.72, forward=.05, thigh_L=(-2, -4, 0), shin_L=4, foot_L=22, thigh_R=(-35, 6, 0), shin_R=105, foot_R=10,
             upper_arm_R=(48, 34, 0), forearm_R=-12, upper_arm_L=(-14, -28, 0), forearm_L=-24)
CLIPS['slide'] = once(1.25, (0, run(up=-.12, hip=(6, _, _))), (.13, down), (.36, down.but(head=24, upper_arm_L=(-20, -36, 0))), (.61, down), (.70, crouch.but(up=-.36, hip=(4, 0, 0), thigh_L=-80, thigh_R=-66, Body=(0, 0, 0))), (.80, run(up=-.03)), (1.25, run()), meets=.75)

CLIPS['lane'] = once(.30, (0, run()), (.10, run(hip=(0, 12, 10), chest=(0, 8, 8), head=(0, -12, 0), thigh_R=(_, -15, _), upper_arm_L=(_, -35, _), side=.03)), (.30, run()), meets=.35)

# ---- ends of a run ----

trip = stand(hip=42, chest=14, thigh_L=-30, shin_L=25, thigh_R=34, shin_R=70, foot_R=40, upper_arm_L=(-118, -24, 0), upper_arm_R=(-134, 22, 0), forearm_L=-30, forearm_R=-20, head=-32)
flat = stand(hip=88, spine=-4, chest=-2, thigh_L=(2, -9, 0), thigh_R=(4, 9, 0), shin_L=8, shin_R=14, foot_L=50, foot_R=50, upper_arm_L=(-152, -30, 0), upper_arm_R=(-142, 30, 0), forearm_L=-38, forearm_R=-48, head=(-24, 0, 26))
CLIPS['fall'] = once(1.2, (0, run()), (.18, trip.but(up=-.10, forward=.15)), (.34, flat.but(up=-.62, forward=.32, hip=74, shin_L=60, shin_R=74, head=-38)), (.46, flat.but(up=-.76, forward=.38, shin_L=70, shin_R=52)),
                     (.62, flat.but(up=-.75, forward=.42, shin_L=16, shin_R=26)), (.74, flat.but(up=-.78, forward=.43)), (1.2, flat.but(up=-.78, forward=.43, head=(-14, 0, 30))))

seat = stand(hip=-22, up=-.75, forward=-.42, thigh_L=(-84, -12, 0), thigh_R=(-80, 14, 0), shin_L=46, shin_R=58, foot_L=10, foot_R=8, upper_arm_L=(26, -30, 0), upper_arm_R=(26, 30, 0), forearm_L=-4, forearm_R=-4, chest=16, head=20)
CLIPS['bump'] = once(1.30, (0, run()), (.08, stand(hip=-4, chest=-10, head=(-8, 0, 40), upper_arm_L=(-92, -8, 0), upper_arm_R=(-92, 8, 0), forearm_L=-30, forearm_R=-30, hand_L=-50, hand_R=-50, thigh_L=-30, shin_L=40, thigh_R=14, shin_R=30, up=-.02, forward=.04)),
                     (.25, stand(hip=-14, chest=-16, head=(-20, 0, 10), upper_arm_L=(-135, -45, 0), upper_arm_R=(-135, 45, 0), forearm_L=-30, forearm_R=-30, up=.02, forward=-.30, thigh_L=-26, shin_L=20, thigh_R=10, shin_R=12)),
                     (.40, stand(hip=-8, chest=-8, upper_arm_L=(-70, -65, 0), upper_arm_R=(-100, 60, 0), up=-.06, forward=-.40, thigh_L=16, shin_L=44, thigh_R=-22, shin_R=24, head=(-4, 0, -14))),
                     (.55, stand(hip=-12, chest=4, upper_arm_L=(-90, -60, 0), upper_arm_R=(-60, 65, 0), up=-.12, forward=-.46, thigh_L=-38, shin_L=52, thigh_R=-4, shin_R=52, head=(4, 0, 12))),
                     (.80, seat), (.88, seat.but(up=-.71, chest=18, head=24)), (.96, seat.but(head=(14, 10, 0))), (1.12, seat.but(head=(12, -12, 0))), (1.30, seat.but(head=(14, 8, 0))))
