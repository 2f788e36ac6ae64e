namespace Game;

/// <summary>The phase of a run. It doesn't tell whether the run is paused.</summary>
internal enum RunPhase
{
    /// <summary>No run is active. The flags that describe the end of the last run stay until the next one is prepared.</summary>
    None,

    /// <summary>A dialog shows the goal of the mission.</summary>
    MissionDialog,

    Robbery,
    Running,

    /// <summary>The hero has caught the robber. In a chase the game then waits for a tap.</summary>
    Caught,

    /// <summary>The caught robber throws the bag back.</summary>
    BagComesBack,

    /// <summary>Another robber comes for the bag, and the chase continues.</summary>
    NextRobber,

    /// <summary>The goal of a mission is reached.</summary>
    Won,

    /// <summary>The hero has fallen, or the rules have ended the run. He can be revived with keys or a video.</summary>
    Lost,
}
