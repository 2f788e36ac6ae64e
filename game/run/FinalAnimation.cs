namespace Game;

/// <summary>Progress of the last animation of a run. The result is shown only when this animation is over.</summary>
internal enum FinalAnimation
{
    /// <summary>The hero begins to cheer after a catch that ends the run.</summary>
    Cheers = -1,

    Pending = 0,

    /// <summary>The hero has finished falling, giving up or cheering.</summary>
    HeroDone = 1,

    /// <summary>The caught robber is on his knees and can throw the bag back.</summary>
    RobberDone = 6,
}
