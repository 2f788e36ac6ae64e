using System.Numerics;
using Engine;

namespace Game;

// The hero's energy. It decreases while he runs, and when none is left the run is lost.
public sealed partial class QEL_Hero
{
    private const float LostRobberDistance = 25, HealthItemReach = 3, WarningSeconds = 2;

    private Energy energy
    {
        get => new(PlayerObj.nEnergyMeter, PlayerObj.nEnergyMeterPrev, PlayerObj.nEnergyMeterNext,
            PlayerObj.fTimeForEnergyMeterChanges, PlayerObj.bEnergyMeterChangesinBezier);
        set => (PlayerObj.nEnergyMeter, PlayerObj.nEnergyMeterPrev, PlayerObj.nEnergyMeterNext,
            PlayerObj.fTimeForEnergyMeterChanges, PlayerObj.bEnergyMeterChangesinBezier) = value;
    }

    private void clearEnergy()
    {
        QEL_PathInfo p = PlayerObj;
        p.nEnergyMeter = p.nEnergyMeterPrev = p.nEnergyMeterNext = QEL_GameView.nHealth_hero = 1;
        p.bEnergyMeterChangesinBezier = QEL_GameView.bLowEnergy_Hero = false;
        p.fTimeForEnergyMeterChanges = QEL_GameView.fLowEnergy_Hero_StrtTime = 0;
    }

    /// <summary>Changes the energy after a hit by a bottle or for a health item. The energy bar lights up.</summary>
    private void changeEnergy(float by)
    {
        energy = energy.WithChange(by);
        HighlightEnergyBar();
        updateHeartbeat();
    }

    private static void HighlightEnergyBar()
    {
        QEL_GameView.bLowEnergy_Hero = true;
        QEL_GameView.fLowEnergy_Hero_StrtTime = Now;
    }

    /// <summary>Updates the hero's energy for one frame. The run is lost if none is left and no health item is within reach.</summary>
    public void EnergyMeterCalcHero()
    {
        energy = energy.After(Clock.DeltaTime, energyLoss());
        float level = QEL_GameView.nHealth_hero = PlayerObj.nEnergyMeter;
        updateHeartbeat();
        if (level < Energy.LowLevel)
        {
            if (level <= 0 && !PlayerObj.bEnergyMeterChangesinBezier && CanLose && !isHealthNearToPlayer()) runOutOfEnergy();
            if (!QEL_GameView.bLowEnergy_Hero) HighlightEnergyBar();
        }
        else if (level > Energy.LowLevel && Now - QEL_GameView.fLowEnergy_Hero_StrtTime > WarningSeconds) QEL_GameView.bLowEnergy_Hero = false;
    }

    /// <summary>Returns the energy that the hero loses per second.</summary>
    private float energyLoss()
    {
        if (Racing) return 0;

        QEL_PathInfo p = PlayerObj;
        float loss = p.EnergyDeAcceleratorFactorPerSecond;
        if (OnMission) loss *= QEL_Constants.fDiffSpd_CurVal_Mission;
        else if (bSpdInc) loss *= fSpd_Inc_PrevSpd / p.BaseSpeed;
        else if (bSpdDec) loss *= fSpd_Dec_PrevSpd / p.BaseSpeed;
        else loss *= p.speed / p.Ref_BaseSpeed;

        bool lostRobber = isAIplayerAvailable && QEL_AIPlayer.AI_PlayerObj!.currentPathIndex != p.currentPathIndex
            && Vector3.Distance(player.Position, QEL_AIPlayer.AI_Player!.Position) > LostRobberDistance;
        if (lostRobber) return 2 * loss;
        return CatchState == ActionState_AI.ActionState_None ? loss : 0;
    }

    private void updateHeartbeat()
    {
        if (!energy.IsHeartbeatAudible) _AudioSource3.Stop();
        else if (nSound == 0 && !_AudioSource3.Playing) _AudioSource3.Play();
    }

    private void runOutOfEnergy()
    {
        _AudioSource3.Stop();
        loseWithMessage(QEL_Constants.OutOfEnergy);
    }

    /// <summary>Whether the hero can still reach a health item: one lies close ahead on his side of the street.</summary>
    public bool isHealthNearToPlayer()
    {
        return PlayerObj.pObj.splPowersObj_PlacedDetails.Exists(Near) || PlayerObj.pObj.objFrDraw.Exists(Near);

        bool Near(QEL_ObjInfo thing)
        {
            if ((SplPowerId)thing.objID is not (SplPowerId.SmallHealth or SplPowerId.HealthKit)
                || thing.nPathId != PlayerObj.currentPathIndex)
                return false;
            float ahead = DistanceTo(thing);
            return ahead is >= 0 and <= HealthItemReach && MathF.Sign(LaneOffsetOf(thing)) == MathF.Sign(offset_Laneoffset);
        }
    }

    /// <summary>Returns how far an object on the hero's street is ahead of him. The distance is negative if the object is behind him.</summary>
    private float DistanceTo(QEL_ObjInfo thing) =>
        (PlayerObj.bTraverseReverse ? PlayerObj.pathLength[thing.nPathId] - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt)
        - PlayerObj.fDistFrmStrtPnt;

    /// <summary>
    /// Returns the lane offset of an object as the hero sees it: positive to his right. Objects store it as seen in the direction of the street.
    /// </summary>
    private float LaneOffsetOf(QEL_ObjInfo thing) => PlayerObj.bTraverseReverse ? -thing.fOffset : thing.fOffset;
}
