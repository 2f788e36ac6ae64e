namespace Game;

/// <summary>The buttons of the home screen at which an animated hand can point.</summary>
public enum HomeButton { None, Missions, Chase, Races, DailyChallenges, LuckyWheel, Offers }

/// <summary>
/// The parts of the game that are new to the player. They determine which home screen buttons get the badge "new" and the pointing hand.
/// </summary>
public readonly record struct HomeScreenNews
{
    public bool AreMissionsNew { get; init; }
    public bool IsChaseMarkedAsNew { get; init; }
    public bool AreRacesNew { get; init; }
    public bool AreDailyChallengesNew { get; init; }

    /// <summary>Whether the player can spin the lucky wheel, and has never done so.</summary>
    public bool IsLuckyWheelNew { get; init; }

    public bool AreOffersNew { get; init; }

    /// <summary>The button for the reminder that the player has clicked to start the game, or None.</summary>
    public HomeButton ReminderButton { get; init; }

    /// <summary>The button with the badge "new". Only one button has it at a time, because players would overlook several badges.</summary>
    public HomeButton ButtonWithBadge
    {
        get
        {
            if (IsChaseMarkedAsNew) return HomeButton.Chase;
            if (AreRacesNew) return HomeButton.Races;
            return AreDailyChallengesNew ? HomeButton.DailyChallenges : HomeButton.None;
        }
    }

    /// <summary>The button at which the animated hand points: the first one that is new or equal to <see cref="ReminderButton"/>.</summary>
    public HomeButton ButtonWithHand
    {
        get
        {
            if (AreMissionsNew || ReminderButton == HomeButton.Missions) return HomeButton.Missions;
            if (IsChaseMarkedAsNew || ReminderButton == HomeButton.Chase) return HomeButton.Chase;
            if (AreRacesNew || ReminderButton == HomeButton.Races) return HomeButton.Races;
            if (AreDailyChallengesNew || ReminderButton == HomeButton.DailyChallenges) return HomeButton.DailyChallenges;
            if (IsLuckyWheelNew || ReminderButton == HomeButton.LuckyWheel) return HomeButton.LuckyWheel;
            return AreOffersNew ? HomeButton.Offers : HomeButton.None;
        }
    }

    /// <summary>Returns the home screen button for a reminder. The code is a value of <see cref="ReminderKind"/>.</summary>
    public static HomeButton GetButtonForReminder(int reminderCode) => reminderCode switch
    {
        100 or 200 => HomeButton.LuckyWheel,
        300 => HomeButton.DailyChallenges,
        400 => HomeButton.Missions,
        500 => HomeButton.Chase,
        600 => HomeButton.Races,
        _ => HomeButton.None,
    };
}
