namespace Game;

/// <summary>The phase of a run. Any phase can also be paused (<see cref="Run.IsPaused"/>).</summary>
internal enum RunPhase
{
    /// <summary>The run hasn't started yet, or the player has left it.</summary>
    None,

    /// <summary>A dialog shows the goal of the mission.</summary>
    MissionDialog,

    /// <summary>On the home square, the robber snatches the bag of the hero's companion.</summary>
    Robbery,

    /// <summary>The player controls the hero.</summary>
    Running,

    /// <summary>The hero has caught the robber. If this was the goal of a mission, the mission is won.</summary>
    Caught,

    /// <summary>The caught robber throws the bag back.</summary>
    BagComesBack,

    /// <summary>Another robber comes for the bag, and the chase continues.</summary>
    NextRobber,

    /// <summary>The goal of a mission is reached, unless it was to catch the robber.</summary>
    Won,

    /// <summary>The hero has fallen, or the run has ended in another way, for example because the time is up.</summary>
    Lost,
}
