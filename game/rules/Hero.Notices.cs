using System.Numerics;
using static Game.Constants;

namespace Game;

// Prepares notices about unlocked features, and updates the small maps that show the way to the robber and to lost items.
public sealed partial class Hero
{
    /// <summary>Converts degrees to radians for the small maps, which use 3.14 for pi.</summary>
    internal const float MapRadiansPerDegree = 3.14f / 180;

    /// <summary>Prepares the notice that the chase, races or daily challenges are unlocked. Only one notice is shown at a time.</summary>
    internal void PrepareUnlockAnnouncement()
    {
        if (GameView.IsNewVersionDialogOpen) return;

        int unlockedLevel = GameView.Map.GetUnlockedLevel();
        if (!AreLessonsFinished && LevelIndex + 1 == Lesson.Count && !IsInDailyChallenge) UnlockChase();
        else if (IsChaseNew) return;
        else if (IsRaceAnnouncementPending && unlockedLevel >= LevelMap.RacesUnlockLevel) UnlockRaces();
        else if (IsDailyChallengeAnnouncementPending && unlockedLevel >= LevelMap.ChallengesUnlockLevel) UnlockDailyChallenges();
    }

    private static void SetIntPreference(string key, int value) => SaveData.GetInstance().Set(key, value);

    internal void UnlockChase()
    {
        AreLessonsFinished = IsChaseAnnouncementPending = IsChaseNew = true;
        SetIntPreference(LessonsCompletedKey, 1);
        SetIntPreference(ChaseUnlockDialogKey, 0);
        SetIntPreference(ChaseBadgeKey, 0);
        SaveData.GetInstance().Save();
    }

    internal void UnlockRaces()
    {
        AreRacesNew = CanAnnounceRaces = true;
        SetIntPreference(RaceBadgeKey, 0);
        SaveData.GetInstance().Save();
    }

    internal void UnlockDailyChallenges()
    {
        AreDailyChallengesNew = CanAnnounceDailyChallenges = true;
        SetIntPreference(DailyChallengeBadgeKey, 0);
        SaveData.GetInstance().Save();
    }

    /// <summary>Updates the direction and distance of the robber on the display.</summary>
    internal void UpdateRobberDirection()
    {
        Vector3 robberPosition = Robber.Model!.Position;
        GameView.RobberDegrees = GetDirectionDegrees(robberPosition);
        if (RunScore.IsDisplayDue) GameView.SmallMapDistance = GetRoundedDistanceTo(robberPosition);
    }

    /// <summary>Returns the direction of a position relative to the hero's view, in degrees. 360 is straight ahead.</summary>
    internal float GetDirectionDegrees(Vector3 position) => Geometry.GetClockwiseAngle(RemoveHeight(Model.Position), RemoveHeight(position), Model.Forward);

    internal float GetRoundedDistanceTo(Vector3 position) =>
        MathF.Round(Vector3.Distance(RemoveHeight(Model.Position), RemoveHeight(position)) * 10, MidpointRounding.ToEven) / 10;

    private static Vector3 RemoveHeight(Vector3 position) => position with { Y = 0 };
}
