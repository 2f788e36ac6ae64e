using Engine;

namespace Game;

// How fast the robber runs, and what his energy does.
public sealed partial class QEL_AIPlayer
{
    /// <summary>He is out of the hero's sight: first he runs faster for a while, then as fast as the hero.</summary>
    public static bool bRobberDisconnect, bRobberHighSpd;

    public static float fRobberHighSpdStrtTime;

    /// <summary>The seconds after a hit, in which he doesn't catch up what he has lost.</summary>
    public static bool bAttacked;

    public static double dAttackedStartTime, dAttackedTotTime = 2;

    public static float speedBeforePusing;

    public float TargetEnergy, DecreaseExtraEnergy;

    [Awaited] public void SpeedCalc_AI() { }
    [Awaited] public void energyMeterChanges_ChallengeMode() { }
    [Awaited] public void AI_EnergyMeterChanges(float distance = 0) { }
    [Awaited] public static void setDissconnectSpdCalc() { }
    [Awaited] public void EnergyMeterCalcFrEnemy(string tag) { }
    [Awaited] public float ChooseDamageValue(string BottleType) => 0;
    [Awaited] public void SpeedChangesBasedOnIntelligenceWhileClasheswithHero() { }
}
