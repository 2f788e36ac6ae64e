namespace Game;

/// <summary>How far the end of a lost run has come.</summary>
internal enum LossStage
{
    /// <summary>The run isn't lost, or the hero is still falling or looks sad.</summary>
    Initial,

    /// <summary>A message says why the run is lost. A race doesn't wait for this message.</summary>
    ReasonShown,

    /// <summary>The player can revive the hero, and has a few seconds to accept.</summary>
    ReviveOffered,

    /// <summary>A message says that the player has too few keys for a revive. The offer begins again when the message is closed.</summary>
    KeysMissing,

    /// <summary>The player has accepted the offer, and the countdown before the hero runs again has begun.</summary>
    Reviving,

    /// <summary>The hero can't be revived any more, but the result isn't saved yet.</summary>
    Final,

    /// <summary>The result is saved and shown.</summary>
    ResultShown,
}
