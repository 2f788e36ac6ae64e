namespace Game;

/// <summary>The buttons of the home screen at which a hand can point.</summary>
public enum Hint { None, Missions, Chase, MultiPlayer, DailyChallenge, LuckyWheel, Offer }

/// <summary>What is new on the home screen, and so where the one hand points and which button is called new.</summary>
public readonly record struct HomeNews
{
    public bool Missions { get; init; }
    public bool Chase { get; init; }
    public bool MultiPlayer { get; init; }
    public bool DailyChallenge { get; init; }

    /// <summary>There are spins, and he has never turned the wheel.</summary>
    public bool LuckyWheel { get; init; }

    public bool Offer { get; init; }

    /// <summary>The reminder that has brought him here speaks of this.</summary>
    public Hint Reminder { get; init; }

    /// <summary>One badge at a time: a player who is shown three new things sees none.</summary>
    public Hint Badge => Chase ? Hint.Chase : MultiPlayer ? Hint.MultiPlayer : DailyChallenge ? Hint.DailyChallenge : Hint.None;

    /// <summary>One hand at a time, at the first that has something new.</summary>
    public Hint Hand =>
        Missions || Reminder == Hint.Missions ? Hint.Missions
        : Chase || Reminder == Hint.Chase ? Hint.Chase
        : Badge == Hint.MultiPlayer || Reminder == Hint.MultiPlayer ? Hint.MultiPlayer
        : Badge == Hint.DailyChallenge || Reminder == Hint.DailyChallenge ? Hint.DailyChallenge
        : LuckyWheel || Reminder == Hint.LuckyWheel ? Hint.LuckyWheel
        : Offer ? Hint.Offer : Hint.None;

    /// <summary>Of what a reminder speaks, by its code.</summary>
    public static Hint Reminds(int code) => code switch
    {
        100 or 200 => Hint.LuckyWheel,
        300 => Hint.DailyChallenge,
        400 => Hint.Missions,
        500 => Hint.Chase,
        600 => Hint.MultiPlayer,
        _ => Hint.None,
    };
}
