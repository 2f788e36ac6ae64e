namespace Game;

/// <summary>Buttons of the home screen at which a hand can point.</summary>
public enum HomeButton { None, Missions, Chase, MultiPlayer, DailyChallenge, LuckyWheel, Offer }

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
    public HomeButton ReminderButton { get; init; }

    /// <summary>The button with the badge. There is only one badge at a time, because players would overlook several.</summary>
    public HomeButton ButtonWithBadge => Chase ? HomeButton.Chase : MultiPlayer ? HomeButton.MultiPlayer : DailyChallenge ? HomeButton.DailyChallenge : HomeButton.None;

    /// <summary>The button at which the hand points: the first one that has something new.</summary>
    public HomeButton ButtonWithHand =>
        Missions || ReminderButton == HomeButton.Missions ? HomeButton.Missions
        : Chase || ReminderButton == HomeButton.Chase ? HomeButton.Chase
        : ButtonWithBadge == HomeButton.MultiPlayer || ReminderButton == HomeButton.MultiPlayer ? HomeButton.MultiPlayer
        : ButtonWithBadge == HomeButton.DailyChallenge || ReminderButton == HomeButton.DailyChallenge ? HomeButton.DailyChallenge
        : LuckyWheel || ReminderButton == HomeButton.LuckyWheel ? HomeButton.LuckyWheel
        : Offer ? HomeButton.Offer : HomeButton.None;

    /// <summary>Returns the button that belongs to the code of a reminder.</summary>
    public static HomeButton ButtonForReminder(int code) => code switch
    {
        100 or 200 => HomeButton.LuckyWheel,
        300 => HomeButton.DailyChallenge,
        400 => HomeButton.Missions,
        500 => HomeButton.Chase,
        600 => HomeButton.MultiPlayer,
        _ => HomeButton.None,
    };
}
