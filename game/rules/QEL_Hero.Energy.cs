using System.Numerics;
using Engine;

namespace Game;

// The hero's energy. It decreases while he runs, and the run is lost when none is left.
public sealed partial class QEL_Hero
{
    private const float LostRobberDistance = 25, MaxHealthItemDistance = 3, EnergyBarBlinkSeconds = 2;

    private void ResetEnergy()
    {
        PlayerObj.Energy = Energy.Full;
        QEL_GameView.nHealth_hero = 1;
        QEL_GameView.bLowEnergy_Hero = false;
        QEL_GameView.fLowEnergy_Hero_StrtTime = 0;
    }

    /// <summary>Changes the hero's energy after a bottle hit or a health item, and lets the energy bar blink.</summary>
    private void ChangeEnergy(float energyChange)
    {
        PlayerObj.Energy = PlayerObj.Energy.StartChange(energyChange);
        StartEnergyBarBlinking();
        UpdateHeartbeat();
    }

    private static void StartEnergyBarBlinking()
    {
        QEL_GameView.bLowEnergy_Hero = true;
        QEL_GameView.fLowEnergy_Hero_StrtTime = GameTime;
    }

    /// <summary>Updates the hero's energy for one frame. The run is lost if none is left and no health item is within reach.</summary>
    public void EnergyMeterCalcHero()
    {
        PlayerObj.Energy = PlayerObj.Energy.GetEnergyAfter(Clock.DeltaTime, CalculateEnergyLossPerSecond());
        float level = QEL_GameView.nHealth_hero = PlayerObj.nEnergyMeter;
        UpdateHeartbeat();
        if (level < Energy.LowLevel)
        {
            if (level <= 0 && !PlayerObj.bEnergyMeterChangesinBezier && CanLoseRun && !isHealthNearToPlayer()) LoseRunWithoutEnergy();
            if (!QEL_GameView.bLowEnergy_Hero) StartEnergyBarBlinking();
        }
        else if (level > Energy.LowLevel && GameTime - QEL_GameView.fLowEnergy_Hero_StrtTime > EnergyBarBlinkSeconds) QEL_GameView.bLowEnergy_Hero = false;
    }

    /// <summary>Returns the energy that the hero loses per second.</summary>
    private float CalculateEnergyLossPerSecond()
    {
        if (IsInRace) return 0;

        QEL_PathInfo heroPath = PlayerObj;
        float lossPerSecond = heroPath.EnergyDeAcceleratorFactorPerSecond;
        if (IsInMission) lossPerSecond *= QEL_Constants.fDiffSpd_CurVal_Mission;
        else if (bSpdInc) lossPerSecond *= fSpd_Inc_PrevSpd / heroPath.BaseSpeed;
        else if (bSpdDec) lossPerSecond *= fSpd_Dec_PrevSpd / heroPath.BaseSpeed;
        else lossPerSecond *= heroPath.speed / heroPath.Ref_BaseSpeed;

        bool hasLostRobber = isAIplayerAvailable && QEL_AIPlayer.AI_PlayerObj!.currentPathIndex != heroPath.currentPathIndex
            && Vector3.Distance(player.Position, QEL_AIPlayer.AI_Player!.Position) > LostRobberDistance;
        if (hasLostRobber) return 2 * lossPerSecond;
        return CatchState == ActionState_AI.ActionState_None ? lossPerSecond : 0;
    }

    private void UpdateHeartbeat()
    {
        if (!PlayerObj.Energy.IsHeartbeatAudible) _AudioSource3.Stop();
        else if (IsSoundOn && !_AudioSource3.IsPlaying) _AudioSource3.Play();
    }

    private void LoseRunWithoutEnergy()
    {
        _AudioSource3.Stop();
        LoseRunWithMessage(QEL_Constants.OutOfEnergy);
    }

    /// <summary>Whether a health item is close ahead on the hero's side of the street.</summary>
    public bool isHealthNearToPlayer()
    {
        return PlayerObj.pObj.splPowersObj_PlacedDetails.Exists(IsWithinReach) || PlayerObj.pObj.objFrDraw.Exists(IsWithinReach);

        bool IsWithinReach(QEL_ObjInfo streetObject)
        {
            if (!HealthItemChoice.IsHealthItem(streetObject.objID) || streetObject.nPathId != PlayerObj.currentPathIndex) return false;
            float distanceAhead = PlayerObj.GetDistanceAhead(streetObject);
            return distanceAhead is >= 0 and <= MaxHealthItemDistance && MathF.Sign(PlayerObj.GetLaneOffset(streetObject)) == MathF.Sign(offset_Laneoffset);
        }
    }
}
