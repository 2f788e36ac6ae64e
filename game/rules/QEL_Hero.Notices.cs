using System.Numerics;
using static Game.QEL_Constants;

namespace Game;

// Prepares notices about unlocked features, and updates the small maps that show the way to the robber and to lost items.
public sealed partial class QEL_Hero
{
    /// <summary>Converts degrees to radians for the small maps, which use 3.14 for pi.</summary>
    internal const float MapRadiansPerDegree = 3.14f / 180;

    /// <summary>Prepares the notice that the chase, races or daily challenges are unlocked. Only one notice is shown at a time.</summary>
    internal void PrepareUnlockAnnouncement()
    {
        if (QEL_GameView.IsNewVersionDialogOpen) return;

        int unlockedLevel = QEL_GameView.Map.GetUnlockedLevel();
        if (!AreLessonsFinished && LevelIndex + 1 == Lesson.Count && !IsInDailyChallenge) UnlockChase();
        else if (IsChaseNew) return;
        else if (IsRaceAnnouncementPending && unlockedLevel >= MapAPI.RacesUnlockLevel) UnlockRaces();
        else if (IsDailyChallengeAnnouncementPending && unlockedLevel >= MapAPI.ChallengesUnlockLevel) UnlockDailyChallenges();
    }

    internal void UnlockChase()
    {
        AreLessonsFinished = IsChaseAnnouncementPending = IsChaseNew = true;
        SetIntPreference(LessonsCompletedKey, 1);
        SetIntPreference(ChaseUnlockDialogKey, 0);
        SetIntPreference(ChaseBadgeKey, 0);
        QEL_Preference.GetInstance().Save();
    }

    internal void UnlockRaces()
    {
        AreRacesNew = CanAnnounceRaces = true;
        SetIntPreference(RaceBadgeKey, 0);
        QEL_Preference.GetInstance().Save();
    }

    internal void UnlockDailyChallenges()
    {
        AreDailyChallengesNew = CanAnnounceDailyChallenges = true;
        SetIntPreference(DailyChallengeBadgeKey, 0);
        QEL_Preference.GetInstance().Save();
    }

    /// <summary>Updates the direction and distance of the robber on the display.</summary>
    internal void UpdateRobberDirection()
    {
        Vector3 robberPosition = QEL_AIPlayer.Model!.Position;
        QEL_GameView.RobberDegrees = GetDirectionDegrees(robberPosition);
        if (GameTime - lastScoreDisplayTime > scoreDisplayIntervalSeconds) QEL_GameView.SmallMapDistance = GetRoundedDistanceTo(robberPosition);
    }

    /// <summary>Updates the direction and distance of the lost item or, when the hero has it, of the woman who is waiting for it.</summary>
    internal void UpdateBringBackDirection()
    {
        if ((IsCarryingBringBackItem ? Heroine : BringBackItem) is not { IsDestroyed: false } destination) return;
        QEL_GameView.BringBackGoalDegrees = GetDirectionDegrees(destination.Position);
        QEL_GameView.SmallMapDistance = MetersPerUnit * GetRoundedDistanceTo(destination.Position);
    }

    /// <summary>Returns the direction of a position relative to the hero's view, in degrees. 360 is straight ahead.</summary>
    private float GetDirectionDegrees(Vector3 position) => QEL_Math.GetClockwiseAngle(RemoveHeight(Model.Position), RemoveHeight(position), Model.Forward);

    private float GetRoundedDistanceTo(Vector3 position) =>
        MathF.Round(Vector3.Distance(RemoveHeight(Model.Position), RemoveHeight(position)) * 10, MidpointRounding.ToEven) / 10;

    private static Vector3 RemoveHeight(Vector3 position) => position with { Y = 0 };
}
