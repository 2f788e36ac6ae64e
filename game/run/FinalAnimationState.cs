namespace Game;

/// <summary>Progress of the last animation of a run, such as a fall. The game shows the result of the run only when this animation has ended.</summary>
internal enum FinalAnimationState
{
    /// <summary>The hero has caught the robber, which ends the run, and now cheers.</summary>
    HeroCheering = -1,

    /// <summary>The last animation hasn't begun or hasn't ended yet.</summary>
    Pending = 0,

    /// <summary>The hero has finished falling, giving up or cheering.</summary>
    HeroFinished = 1,

    /// <summary>The caught robber is on his knees and can throw the bag back.</summary>
    RobberFinished = 6,
}
