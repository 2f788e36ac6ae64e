namespace Game;

/// <summary>The sound effects. The values are indices of <see cref="QEL_Hero._AudioClips"/>.</summary>
public enum SoundIdx
{
    Sound_None, Sound_SmokeBomb, Sound_Coin, Sound_LevelUp, Sound_GlassBreak, Sound_Slap, Sound_ButtonClick, Sound_PowerPick,
    Sound_Slide, Sound_Jump, Sound_GlassFalling, Sound_Kick, Sound_Throw, Sound_Water, Sound_Forest, Sound_Wind, Sound_ScoreUp,
    Sound_CarIdle, Sound_Market, Sound_IceCreamTruck, Sound_PoliceVehicle, Sound_BarrelHit, Sound_AIHit, Sound_Collision_Wood1,
    Sound_Collision_Wood3, Sound_Swipe, Sound_HumanRoll, Sound_Footstep, Sound_PitFall, Sound_EnemyShout, Sound_Countdown,
    Sound_BallBounce, Sound_Construction, Sound_BallMiss, Sound_GateClose, Sound_Invinsible, Sound_CarHit, Sound_HeartSound,
    Sound_Spin, Sound_MP_PlayerUp, Sound_MP_PlayerDown, Sound_CratePush, Sound_BarrelPush, Sound_BambooFall, Sound_WoodFall,
    Sound_ShortScream, Sound_HammerHit, Sound_BowlingPinHit, Sound_PlungerHit, Sound_FlowerVaseHit, Sound_MissedHammer,
    Sound_MissedBowling, Sound_PlasticHit, Sound_BallHit, Sound_SteelFall, Sound_TyreHit, Sound_Dividerhit, Sud_Obj_BottleHit,
    Sud_Obj_Hammerhit, Sud_Obj_BowlingPinHit, Sud_Obj_PlungerHit, Sud_Obj_FlowerVaseHit, Sud_Obj_Ballhit, Sud_Obj_PlasticBallHit,
}

public enum BGM { BG_Matrix, BG_ChaseAction, BG_HybridTension, BG_Chase, BG_Menu }
