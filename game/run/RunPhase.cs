namespace Game;

/// <summary>How far a run has come. Whether it stands still for a pause is another question.</summary>
internal enum RunPhase
{
    /// <summary>No run is on. The flags of the last one's end stay until the next one is set up.</summary>
    None,

    /// <summary>The card tells what the mission asks for.</summary>
    Card,

    Robbery,
    Running,

    /// <summary>He has the robber. In a chase he waits for a tap then.</summary>
    Caught,

    /// <summary>The caught robber throws the bag back.</summary>
    BagComesBack,

    /// <summary>Another one comes for the bag, and the chase goes on.</summary>
    NextRobber,

    /// <summary>The goal of a mission is reached.</summary>
    Won,

    /// <summary>He has fallen or may not go on. Keys or a video bring him back to running.</summary>
    Lost,
}
