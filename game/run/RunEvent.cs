namespace Game;

/// <summary>
/// What happens during a run. A rule reports it with <see cref="Run.Report(RunEvent)"/>. In the screens, `RunEventScreens` shows what follows, for
/// example another screen.
/// </summary>
internal enum RunEvent
{
    /// <summary>The hero, the robber and the objects on the first street are in their places.</summary>
    Prepared,

    /// <summary>The robbery on the home square is over, and the hero follows the robber.</summary>
    RobberyOver,

    /// <summary>The hero has found the item that he has to bring back.</summary>
    LostItemFound,

    /// <summary>A power-up with a time limit has started or ended.</summary>
    PowerUpsChanged,

    /// <summary>A ball or bottle has hit the robber and cost him energy (<see cref="RobberHits.LastEnergyLoss"/>).</summary>
    RobberHurt,

    /// <summary>The run continues after a pause or a revive.</summary>
    Continued,

    /// <summary>A pause is over. Reported after <see cref="Continued"/>, when the music plays again.</summary>
    PauseOver,

    // ---- A catch

    /// <summary>The hero holds the robber.</summary>
    RobberCaught,

    /// <summary>The hero has caught the last robber of a chase. The result isn't saved yet, and the catch isn't counted.</summary>
    LastRobberCaught,

    /// <summary>The catch of a robber in a chase is complete and saved. After the last robber, the result is saved too.</summary>
    CatchFinished,

    /// <summary>The bag lies on the street, and the next robber of a chase comes for it.</summary>
    NextRobberComes,

    /// <summary>The next robber has picked up the bag, and the hero chases him.</summary>
    ChaseContinued,

    // ---- The end of the run

    /// <summary>The result of a won mission is saved. Not reported if the player closes the game while the hero is cheering.</summary>
    WinSaved,

    /// <summary>A mission is won and saved, and the hero has stopped cheering.</summary>
    MissionWon,

    /// <summary>The hero has failed in a lesson, which begins again.</summary>
    LessonFailed,

    /// <summary>The run is lost without a fall, for example because the time is up.</summary>
    LostWithoutFall,

    /// <summary>The hero has fallen, and can be revived.</summary>
    ReviveOffered,

    /// <summary>The player has paid for a revive, or watched a video for it.</summary>
    ReviveAccepted,

    /// <summary>The countdown before the revived hero runs has begun. Not reported in races, which have no countdown.</summary>
    ReviveCountdownStarted,

    /// <summary>The run is lost, and the hero can't be revived any more. The result isn't saved yet. Not reported in races.</summary>
    LossFinal,

    /// <summary>The result of a lost run is saved. Not reported in races.</summary>
    LossSaved,

    /// <summary>The run is over in a race. Reported in each frame until the result of the race appears.</summary>
    RaceRunOver,
}
