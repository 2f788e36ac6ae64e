namespace Game;

/// <summary>The kind of the current run, for code that works without the hero.</summary>
internal readonly record struct RunKind
{
    public bool IsChase { get; init; }
    public bool OnMission { get; init; }
    public bool Racing { get; init; }
    public bool InDailyChallenge { get; init; }
    public bool InLesson { get; init; }

    /// <summary>What the mission asks for. These values have no meaning in a chase, whose record is empty.</summary>
    public MissionTypes Mission { get; init; }
    public ChallengesTypes Challenge { get; init; }
    public CollectionItemTypes Item { get; init; }

    public int Level { get; init; }

    /// <summary>How often the player has failed in this level.</summary>
    public int Failures { get; init; }

    /// <summary>The number of the robber in a chase; 0 for the first one.</summary>
    public int RobberIndex { get; init; }

    public bool IsSingleChase => IsChase && !Racing;

    /// <summary>Whether this is a lesson, or the level that explains how to bring something back. A win there always gets the best score.</summary>
    public bool IsTutorial => InLesson || OnMission && !Racing && !InDailyChallenge && Level == QEL_Constants.nBB_Demo_LevelID;

    public bool IsOnMission(MissionTypes kind) => OnMission && Mission == kind;

    public bool CollectsCoins => IsOnMission(MissionTypes.MT_Collection) && Item == CollectionItemTypes.Coins;

    /// <summary>
    /// Whether the mission is won by hits, so that it takes longer if balls and bottles are
    /// further apart. Racers share the objects on the streets and have a time limit instead.
    /// </summary>
    public bool IsWonByHits => !Racing && !InLesson && IsOnMission(MissionTypes.MT_Challenges) && Challenge is ChallengesTypes.CT_Kick or ChallengesTypes.CT_Throw;

    /// <summary>Whether balls or bottles come at regular distances. The parameter tells which of them: those to kick or those to throw.</summary>
    public bool HasThrowables(ChallengesTypes throwable) =>
        IsChase || IsOnMission(MissionTypes.MT_Catching) || IsOnMission(MissionTypes.MT_Challenges) && Challenge == throwable;

    /// <summary>Whether there are health items.</summary>
    public bool HasHealthItems => IsChase || Mission switch
    {
        MissionTypes.MT_Collection or MissionTypes.MT_MultipleCollection => false,
        MissionTypes.MT_Challenges => Challenge is not (ChallengesTypes.CT_Jump or ChallengesTypes.CT_Slide),
        _ => true,
    };

    /// <summary>Whether an object of this kind may appear. There are no balls and bottles in missions in which nobody is hit.</summary>
    public bool Allows(Collision_Based_Anim_Type kind)
    {
        if (!OnMission || !SpawnWeights.IsThrowable(kind)) return true;
        return Mission switch
        {
            MissionTypes.MT_Collection or MissionTypes.MT_WordFinding or MissionTypes.MT_BringBackHere or MissionTypes.MT_MultipleCollection => false,
            MissionTypes.MT_Challenges => kind == SpawnWeights.ObstacleKindFor(Challenge),
            _ => true,
        };
    }
}
