namespace Game;

/// <summary>How far the last motion of a run has come; its end waits for it.</summary>
internal enum EndMotion
{
    /// <summary>The hero is about to cheer over a won mission.</summary>
    Cheers = -1,

    Pending = 0,

    /// <summary>The hero has fallen, given up or cheered.</summary>
    HeroDone = 1,

    /// <summary>The caught robber lies on his knees, and his bag can be thrown back.</summary>
    RobberDone = 6,
}
