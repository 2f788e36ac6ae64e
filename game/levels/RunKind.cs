namespace Game;

/// <summary>The kind of the current run, for code that should not depend on <see cref="QEL_Hero"/>.</summary>
internal readonly record struct RunKind
{
    public bool IsChase { get; init; }
    public bool OnMission { get; init; }
    public bool Racing { get; init; }
    public bool InDailyChallenge { get; init; }
    public bool InLesson { get; init; }

    /// <summary>The kind of mission. In a chase, this and the next two properties have no meaning.</summary>
    public MissionTypes Mission { get; init; }
    public ChallengesTypes Challenge { get; init; }
    public CollectionItemTypes Item { get; init; }

    public int Level { get; init; }

    /// <summary>The number of failed runs of this level before the player has won it for the first time.</summary>
    public int Failures { get; init; }

    /// <summary>The index of the current robber in a chase. The first one is 0.</summary>
    public int RobberIndex { get; init; }

    public bool IsSingleChase => IsChase && !Racing;

    /// <summary>Whether this is a lesson, or the level that explains how to bring something back. A win there always gets the best score.</summary>
    public bool IsTutorial => InLesson || OnMission && !Racing && !InDailyChallenge && Level == QEL_Constants.nBB_Demo_LevelID;

    public bool IsOnMission(MissionTypes kind) => OnMission && Mission == kind;

    public bool CollectsCoins => IsOnMission(MissionTypes.MT_Collection) && Item == CollectionItemTypes.Coins;

    /// <summary>
    /// Whether the mission is won by a number of hits with balls or bottles. Races
    /// don't count, because they have a time limit instead.
    /// </summary>
    public bool IsWonByHits =>
        !Racing && !InLesson && IsOnMission(MissionTypes.MT_Challenges) && Challenge is ChallengesTypes.CT_Kick or ChallengesTypes.CT_Throw;

    /// <summary>Whether balls to kick, or bottles to throw, are placed at regular distances. The parameter is CT_Kick or CT_Throw.</summary>
    public bool HasThrowables(ChallengesTypes throwable) =>
        IsChase || IsOnMission(MissionTypes.MT_Catching) || IsOnMission(MissionTypes.MT_Challenges) && Challenge == throwable;

    public bool HasHealthItems => IsChase || Mission switch
    {
        MissionTypes.MT_Collection or MissionTypes.MT_MultipleCollection => false,
        MissionTypes.MT_Challenges => Challenge is not (ChallengesTypes.CT_Jump or ChallengesTypes.CT_Slide),
        _ => true,
    };

    /// <summary>Whether objects of this kind may appear on the streets. Balls and bottles only do if there is a robber whom they can hit.</summary>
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
