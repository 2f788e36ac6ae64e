namespace Game;

#nullable disable annotations

/// <summary>Values of a run: the runners, their speeds, the chase, the power-ups. Distances are in scene units, times in seconds.</summary>
public static partial class QEL_Constants
{
    public const float GAME_TO_REAL_WORLD_DIST_MULTIPLIER = 2.2f; // metres shown to the player, per scene unit

    // ---- Streets

    public const int singleLanePathStartID = 30; // streets from this index on are alleys with a single lane
    public const int nWAY_SEARCH_RADIUS = 5; // two streets are connected only if their ends are closer than this
    public const int nZoneCount = 5; // parts of the town where a run can start

    // ---- Runners

    public const float HeroHeight = 0.487f;
    public const float HeroWidth = 0.12f;
    public const float AIPlayerWidth = 0.12f;
    public const float HeroMinimumScale = 0.1f; // the size to which flying coins shrink, and the hero when he falls into a pit
    public const float fDist_GroundTo_HeroHead = 0.42f;
    public const float nAnimation_Default_Spd = 1.1f;

    // ---- Speed

    public static float fGlobal_Spd_Multiplier; // grows from its minimum to its maximum during a chase
    public const float fGlobal_Spd_Multiplier_Min = 1;
    public const float fGlobal_Spd_Multiplier_Max = 1.6f;
    public const float fGlobal_Spd_Multiplier_Interval = 300;

    public static float fDiffSpd_CurVal_Mission = 0.85f;
    public static float fDiffSpd_MinVal_Mission = 0.65f;
    public static float fDiffSpd_MaxVal_Mission = 1.25f;
    public static float fMission_Spd_Multiplier = 1;

    // ---- Chasing the robber

    public static float INITIAL_DISTGAP_BTW_HERO_ENEMY;
    public const float fRadius_heroStrtToChaseNewAiPlayer = 4;

    public const float fLevelUpOuterRadius = 0.75f; // within this distance the hero reaches for the robber
    public const float fLevelUpInnerRadius = 0.5f; // within this distance he can catch the robber
    public const float fLevelUpAnimTotTime = 5;
    public static float fLevelUpStartTime; // when the robber was caught

    public const double AI_dOffsetSwitchingTime = 30; // the robber keeps his lane at least this long
    public static double AI_dStrtTimefrOffsetSwitchng;

    public static int[] Wanted_Kick_Count; // the number of hits with which each robber is beaten
    public static int[] Wanted_Throw_Count;

    // ---- Missions

    public const int nBB_Demo_LevelID = 13; // the mission that teaches the player to bring something back
    public const int nDistBtwHero_MissionEndGate = 17;

    /// <summary>The longest time, in seconds, until a letter is placed that the player still needs. Otherwise letters are random.</summary>
    public const float WF_ORIGINAL_CHAR_ELAPSE_TIME = 20;

    public static float fWF_OriginalCharPlacedTime;

    // ---- Lives, revives and pauses

    public const float LIFE_DECREASE_MIN_TIME = 30; // a run that fails earlier costs no life

    public static float useKeyLifeStartTime; // nothing can hurt the hero for some seconds after a revive
    public const float useKeyTotLifeTime = 5;
    public static float fUseKeyCountDownStrtTime;
    public static float fResumeCountDownStartTime; // the game itself doesn't read it
    public static float fSurviveScreenStrtTime;

    public static float fPauseScreenStrtTime;

    // ---- Start time and duration of each power-up. Upgrades extend some of the durations.

    public static float fMagnetPowerStartTime;
    public static float fMagnetPowerTotTime = 10;
    public const float fMagnetPowerRadius = 2;

    public static float fCoin_2x_StartTime;
    public static float fCoin_2x_TotTime = 10;
    public static float fCoin_3x_StartTime;
    public static float fCoin_3x_TotTime = 10;

    public static float fInvisbleMode_StartTime; // the shield
    public static float fInvisbleMode_TotTime = 10;

    public static float fSpdInc_StartTime;
    public const float fSpdInc_TotTime = 10;
    public static float fSpdDec_StartTime;
    public const float fSpdDec_TotTime = 10;
}
