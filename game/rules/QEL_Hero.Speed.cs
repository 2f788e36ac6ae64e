using Engine;

namespace Game;

// How fast he runs. The start of a run and the speed powers change it for a while.
public sealed partial class QEL_Hero
{
    public void SpeedCalc()
    {
        QEL_PathInfo p = PlayerObj;
        p.speed = p.BaseSpeed;
        if (Chasing) fTempChaseSpdStrtUpAdj = p.speed *= QEL_Constants.fGlobal_Spd_Multiplier;
        if (OnMission)
        {
            fTempMissionSpdStrtUpAdj = p.speed *= QEL_Constants.fDiffSpd_CurVal_Mission * QEL_Constants.fMission_Spd_Multiplier;
            int tuned = QEL_GameView.difficultyLevels.IndexOf(nMissionID);
            if (tuned >= 0 && OnMap)
                p.speed = RunSpeed.Tuned(p.speed, QEL_GameView.difficultyFactor[tuned],
                    p.BaseSpeed * QEL_Constants.fDiffSpd_MinVal_Mission * QEL_Constants.fMission_Spd_Multiplier);
        }
        p.speed = Math.Min(p.speed, p.MaxSpeed);
    }

    public void GlobalSpdMultiplierCalc() =>
        QEL_Constants.fGlobal_Spd_Multiplier = RunSpeed.Ramp(QEL_Constants.fGlobal_Spd_Multiplier, Clock.Frame);
}
