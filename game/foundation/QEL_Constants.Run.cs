namespace Game;

#nullable disable annotations

/// <summary>A run: the runners, their speeds, the chase, the special powers. Distances in scene units, times in seconds.</summary>
public static partial class QEL_Constants
{
    public const float GAME_TO_REAL_WORLD_DIST_MULTIPLIER = 2.2f; // metres that the player reads, per scene unit

    // ---- Streets

    public const int singleLanePathStartID = 30; // streets from this number on have one lane
    public const int nWAY_SEARCH_RADIUS = 5; // ends of streets that lie nearer than this join
    public const int nZoneCount = 5; // parts of the town where a run can start

    // ---- Runners

    public const float HeroHeight = 0.487f;
    public const float HeroWidth = 0.12f;
    public const float AIPlayerWidth = 0.12f;
    public const float HeroMinimumScale = 0.1f; // flying coins shrink towards it
    public const float fDist_GroundTo_HeroHead = 0.42f;
    public const float nAnimation_Default_Spd = 1.1f;

    // ---- Speed

    public static float fGlobal_Spd_Multiplier; // grows during a chase, from its least to its most
    public const float fGlobal_Spd_Multiplier_Min = 1;
    public const float fGlobal_Spd_Multiplier_Max = 1.6f;
    public const float fGlobal_Spd_Multiplier_Interval = 300;

    public static float fDiffSpd_CurVal_Mission = 0.85f;
    public static float fDiffSpd_MinVal_Mission = 0.65f;
    public static float fDiffSpd_MaxVal_Mission = 1.25f;
    public static float fMission_Spd_Multiplier = 1;

    // ---- The chase of the robber

    public static float INITIAL_DISTGAP_BTW_HERO_ENEMY;
    public const float fRadius_heroStrtToChaseNewAiPlayer = 4;

    public const float fLevelUpOuterRadius = 0.75f; // the hero reaches for the robber
    public const float fLevelUpInnerRadius = 0.5f; // the hero has him
    public const float fLevelUpAnimTotTime = 5;
    public static float fLevelUpStartTime; // when the robber was caught

    public const double AI_dOffsetSwitchingTime = 30; // the robber keeps his lane that long
    public static double AI_dStrtTimefrOffsetSwitchng;

    public static int[] Wanted_Kick_Count; // hits that each robber takes
    public static int[] Wanted_Throw_Count;

    // ---- Missions

    public const int nBB_Demo_LevelID = 13; // the first mission in which something is brought back
    public const int nDistBtwHero_MissionEndGate = 17;

    /// <summary>So long after a letter of the wanted word, the next letter is one of the word again.</summary>
    public const float WF_ORIGINAL_CHAR_ELAPSE_TIME = 20;

    public static float fWF_OriginalCharPlacedTime;

    // ---- Lives, revives and pauses

    public const float LIFE_DECREASE_MIN_TIME = 30; // a run that fails sooner costs no life

    public static float useKeyLifeStartTime; // nothing hurts the hero for a while after a revive
    public const float useKeyTotLifeTime = 5;
    public static float fUseKeyCountDownStrtTime;
    public static float fResumeCountDownStartTime; // the game itself doesn't read it
    public static float fSurviveScreenStrtTime;

    public static float fPauseScreenStrtTime;

    // ---- Special powers: when each began and how long it lasts. Upgrades make some last longer.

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
