namespace Game;

/// <summary>Progress of the last animation of a run, such as a fall. The result of the run is shown afterwards.</summary>
internal enum FinalAnimationState
{
    /// <summary>The hero has caught the robber and cheers.</summary>
    HeroCheering = -1,

    /// <summary>The last animation hasn't ended yet.</summary>
    Pending = 0,

    /// <summary>The hero has finished falling, giving up or cheering.</summary>
    HeroFinished = 1,

    /// <summary>The caught robber is on his knees and can throw the bag back.</summary>
    RobberFinished = 6,
}
