namespace Game;

/// <summary>Which kind of run is on, for all that is thought out without the hero.</summary>
internal readonly record struct RunKind
{
    public bool Chasing { get; init; }
    public bool OnMission { get; init; }
    public bool Racing { get; init; }
    public bool InDailyChallenge { get; init; }
    public bool InLesson { get; init; }

    /// <summary>What the current record asks for. A chase has an empty one.</summary>
    public MissionTypes Mission { get; init; }
    public ChallengesTypes Challenge { get; init; }
    public CollectionItemTypes Item { get; init; }

    public int Level { get; init; }

    /// <summary>How often he has failed in this level.</summary>
    public int Failures { get; init; }

    /// <summary>Whom he chases: 0 for the first robber.</summary>
    public int Robber { get; init; }

    public bool ChasingAlone => Chasing && !Racing;

    /// <summary>A lesson, or the level that explains how to bring something back. Whoever wins one has done it as well as can be.</summary>
    public bool Teaches => InLesson || OnMission && !Racing && !InDailyChallenge && Level == QEL_Constants.nBB_Demo_LevelID;

    public bool Doing(MissionTypes kind) => OnMission && Mission == kind;

    public bool CollectsCoins => Doing(MissionTypes.MT_Collection) && Item == CollectionItemTypes.Coins;

    /// <summary>Whether it is won by hits, so that the way from one ball or bottle to the next is its length. Racers share what lies there and have a clock.</summary>
    public bool WonByHits => !Racing && !InLesson && Doing(MissionTypes.MT_Challenges) && Challenge is ChallengesTypes.CT_Kick or ChallengesTypes.CT_Throw;

    /// <summary>Whether balls to kick, or bottles to throw, come at their own pace.</summary>
    public bool Has(ChallengesTypes throwable) =>
        Chasing || Doing(MissionTypes.MT_Catching) || Doing(MissionTypes.MT_Challenges) && Challenge == throwable;

    /// <summary>Whether it has medicine.</summary>
    public bool Heals => Chasing || Mission switch
    {
        MissionTypes.MT_Collection or MissionTypes.MT_MultipleCollection => false,
        MissionTypes.MT_Challenges => Challenge is not (ChallengesTypes.CT_Jump or ChallengesTypes.CT_Slide),
        _ => true,
    };

    /// <summary>Missions in which nobody is hit have no balls and bottles.</summary>
    public bool Allows(Collision_Based_Anim_Type kind)
    {
        if (!OnMission || !Chances.Throwable(kind)) return true;
        return Mission switch
        {
            MissionTypes.MT_Collection or MissionTypes.MT_WordFinding or MissionTypes.MT_BringBackHere or MissionTypes.MT_MultipleCollection => false,
            MissionTypes.MT_Challenges => kind == Chances.Served(Challenge),
            _ => true,
        };
    }
}
