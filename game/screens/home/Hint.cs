namespace Game;

/// <summary>Buttons of the home screen at which a hand can point.</summary>
public enum Hint { None, Missions, Chase, MultiPlayer, DailyChallenge, LuckyWheel, Offer }

/// <summary>Lists what is new on the home screen. This decides at which button the hand points, and which button has the badge "new".</summary>
public readonly record struct HomeNews
{
    public bool Missions { get; init; }
    public bool Chase { get; init; }
    public bool MultiPlayer { get; init; }
    public bool DailyChallenge { get; init; }

    /// <summary>Whether the player has spins and has never used the wheel.</summary>
    public bool LuckyWheel { get; init; }

    public bool Offer { get; init; }

    /// <summary>The button that belongs to the reminder with which the player has started the game.</summary>
    public Hint Reminder { get; init; }

    /// <summary>The button with the badge. There is only one badge at a time, because players would overlook several.</summary>
    public Hint Badge => Chase ? Hint.Chase : MultiPlayer ? Hint.MultiPlayer : DailyChallenge ? Hint.DailyChallenge : Hint.None;

    /// <summary>The button at which the hand points: the first one that has something new.</summary>
    public Hint Hand =>
        Missions || Reminder == Hint.Missions ? Hint.Missions
        : Chase || Reminder == Hint.Chase ? Hint.Chase
        : Badge == Hint.MultiPlayer || Reminder == Hint.MultiPlayer ? Hint.MultiPlayer
        : Badge == Hint.DailyChallenge || Reminder == Hint.DailyChallenge ? Hint.DailyChallenge
        : LuckyWheel || Reminder == Hint.LuckyWheel ? Hint.LuckyWheel
        : Offer ? Hint.Offer : Hint.None;

    /// <summary>Returns the button that belongs to the code of a reminder.</summary>
    public static Hint ButtonForReminder(int code) => code switch
    {
        100 or 200 => Hint.LuckyWheel,
        300 => Hint.DailyChallenge,
        400 => Hint.Missions,
        500 => Hint.Chase,
        600 => Hint.MultiPlayer,
        _ => Hint.None,
    };
}
