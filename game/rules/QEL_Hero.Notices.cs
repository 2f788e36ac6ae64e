using System.Numerics;
using static Game.QEL_Constants;

namespace Game;

// Prepares notices about unlocked features, and updates the small maps that show the way to the robber and to lost items.
public sealed partial class QEL_Hero
{
    /// <summary>The distance of an arrow from the centre of its small map, in panel units.</summary>
    private const float SmallMapArrowDistance = 25;

    /// <summary>Converts degrees to radians for the small maps, which use 3.14 for pi.</summary>
    internal const float MapRadiansPerDegree = 3.14f / 180;

    public float fBB_DirMapAngle;

    /// <summary>Prepares the notice that the chase, races or daily challenges are unlocked. Only one notice is shown at a time.</summary>
    public void setAlertEnable()
    {
        QEL_Preference preferences = QEL_Preference.getInstance();
        if (QEL_GameView.bGameUpdateAlert) return;
        if (nTutorial == 0 && nMissionID + 1 == nTutorialLevelCount && !IsInDailyChallenge)
        {
            SetIntPreference(playerPref_Tutorial, nTutorial = 1);
            SetIntPreference(playerPref_ChaseUnlockAlert, nChaseUnlockAlert = 0);
            SetIntPreference(playerPref_chaseNewBadge, nChaseNewBadge = 0);
            preferences._SaveAll();
            return;
        }
        int unlockedLevel = QEL_GameView.pMapObj.getUnlockedLevel();
        if (nChaseNewBadge != 1) return;
        if (nMpUnlockAlert == 1 && unlockedLevel >= MapAPI.RacesUnlockLevel)
        {
            SetIntPreference(playerPref_MultiPlayerNewbadge, nMpNewBadge = 0);
            preferences._SaveAll();
            bCanShowMpUnlockAlert = true;
        }
        else if (nDcUnlockAlert == 1 && unlockedLevel >= MapAPI.ChallengesUnlockLevel)
        {
            SetIntPreference(playerPref_DailyChallengeNewbadge, nDcNewBadge = 0);
            preferences._SaveAll();
            bCanShowDcUnlockAlert = true;
        }
    }

    /// <summary>Updates the direction and distance of the robber on the display.</summary>
    public void DisplayDirectionOfEnemy()
    {
        Vector3 robberPosition = QEL_AIPlayer.AI_Player!.Position;
        QEL_GameView.enemyAngle = GetDirectionDegrees(robberPosition);
        if (GameTime - fDispChaseScoreTime > fDispChaseScoreTotTime) QEL_GameView.fDirMapDist = GetRoundedDistanceTo(robberPosition);
    }

    /// <summary>Updates the direction and distance of the lost item or, when the hero has it, of the woman who is waiting for it.</summary>
    public void display_BringBackHereMap()
    {
        if ((bHasPicked_BBitem ? Heroine : BB_CollectionItem) is not { IsDestroyed: false } destination) return;
        QEL_GameView.BB_mapItem = GetDirectionDegrees(destination.Position);
        fBB_DirMapAngle = 180 - QEL_GameView.BB_mapItem;
        (float sin, float cos) = MathF.SinCos(fBB_DirMapAngle * MapRadiansPerDegree);
        QEL_GameView.rect_BB_DirMapEnemy = QEL_GameView.rect_BB_DirMapEnemy with
        {
            X = QEL_UIcommonFunc.ScaleX(sin * SmallMapArrowDistance),
            Y = QEL_UIcommonFunc.ScaleY(cos * SmallMapArrowDistance),
        };
        QEL_GameView.fDirMapDist = GAME_TO_REAL_WORLD_DIST_MULTIPLIER * GetRoundedDistanceTo(destination.Position);
    }

    /// <summary>Returns the direction of a position relative to the hero's view, in degrees. 360 is straight ahead.</summary>
    private float GetDirectionDegrees(Vector3 position) => QEL_Math.AngleBtwPoints(RemoveHeight(player.Position), RemoveHeight(position), player.Forward);

    private float GetRoundedDistanceTo(Vector3 position) =>
        MathF.Round(Vector3.Distance(RemoveHeight(player.Position), RemoveHeight(position)) * 10, MidpointRounding.ToEven) / 10;

    private static Vector3 RemoveHeight(Vector3 position) => position with { Y = 0 };
}
