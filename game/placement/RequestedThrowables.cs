namespace Game;

/// <summary>
/// The kind of ball or bottle that a mission asks for, and that its goal shows. In a challenge to kick or throw, it replaces all other kinds on the
/// streets.
/// </summary>
internal sealed class RequestedThrowables
{
    private bool hasOnlyRequestedBalls;

    /// <summary>The requested kind, as its index in <see cref="ThrowableKind.Balls"/> or <see cref="ThrowableKind.Bottles"/>.</summary>
    public int BallKindIndex { get; private set; }
    public int BottleKindIndex { get; private set; }

    /// <summary>Whether all bottles on the streets are of the requested kind.</summary>
    public bool HasOnlyRequestedBottles { get; private set; }

    /// <summary>The mission text for each kind of bottle.</summary>
    public static string[] BottleGoalTexts => Array.ConvertAll(ThrowableKind.Bottles, static bottle => bottle.GetGoalText());

    public void ChooseForLesson(int lessonIndex)
    {
        if (lessonIndex is Lesson.ChaseLevelIndex or Lesson.ThrowLevelIndex) BottleKindIndex = 0;
        else if (lessonIndex == Lesson.KickLevelIndex) BallKindIndex = 1;
    }

    public void ChooseForMission(Mission mission, int levelIndex)
    {
        if (mission.Type != MissionType.Challenge) return;
        if (mission.ChallengeType == ChallengeType.Kick) BallKindIndex = levelIndex % ThrowableKind.Balls.Length;
        else if (mission.ChallengeType == ChallengeType.Throw) BottleKindIndex = levelIndex % ThrowableKind.Bottles.Length;
    }

    /// <summary>Limits the balls or bottles of the next run to the requested kind, if it is a challenge to kick or throw.</summary>
    /// <param name="challenge">Null if the run isn't a challenge.</param>
    public void PrepareForRun(ChallengeType? challenge)
    {
        hasOnlyRequestedBalls = challenge == ChallengeType.Kick;
        HasOnlyRequestedBottles = challenge == ChallengeType.Throw;
    }

    /// <summary>Returns the ID of the object that appears in place of the given one. Only balls and bottles are ever replaced.</summary>
    public int GetReplacementObjectId(int objectId)
    {
        if (HasOnlyRequestedBottles && ThrowableKind.IsBottle(objectId)) return GetIdOfKind(ThrowableKind.Bottles, BottleKindIndex);
        if (hasOnlyRequestedBalls && ThrowableKind.IsBall(objectId)) return GetIdOfKind(ThrowableKind.Balls, BallKindIndex);
        return objectId;
    }

    private static int GetIdOfKind(ThrowableKind[] kinds, int index) => (kinds.ElementAtOrDefault(index) ?? kinds[0]).Id;
}
