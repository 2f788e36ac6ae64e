namespace Game;

/// <summary>The buttons of the home screen at which an animated hand can point.</summary>
public enum HomeButton { None, Missions, Chase, MultiPlayer, DailyChallenge, LuckyWheel, Offer }

/// <summary>What is new to the player on the home screen. This decides at which button the hand points, and which button has the badge "new".</summary>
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

    /// <summary>The button with the badge "new". Only one button has it at a time, because players would overlook several badges.</summary>
    public HomeButton ButtonWithBadge
    {
        get
        {
            if (Chase) return HomeButton.Chase;
            if (MultiPlayer) return HomeButton.MultiPlayer;
            return DailyChallenge ? HomeButton.DailyChallenge : HomeButton.None;
        }
    }

    /// <summary>The button at which the hand points: the first one that is new, or that belongs to the reminder.</summary>
    public HomeButton ButtonWithHand
    {
        get
        {
            if (Missions || ReminderButton == HomeButton.Missions) return HomeButton.Missions;
            if (Chase || ReminderButton == HomeButton.Chase) return HomeButton.Chase;
            if (MultiPlayer || ReminderButton == HomeButton.MultiPlayer) return HomeButton.MultiPlayer;
            if (DailyChallenge || ReminderButton == HomeButton.DailyChallenge) return HomeButton.DailyChallenge;
            if (LuckyWheel || ReminderButton == HomeButton.LuckyWheel) return HomeButton.LuckyWheel;
            return Offer ? HomeButton.Offer : HomeButton.None;
        }
    }

    /// <summary>Returns the button that belongs to a reminder with this code.</summary>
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
