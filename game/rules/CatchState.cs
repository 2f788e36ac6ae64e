namespace Game;

/// <summary>How close the hero is to catching the robber. <see cref="RunPhase.Caught"/> follows when he has got hold of him.</summary>
public enum CatchState
{
    /// <summary>The robber is out of reach.</summary>
    None,

    /// <summary>The robber is within reach, but isn't tired enough, or there is no room to grab him.</summary>
    InReach,

    /// <summary>The hero leaps at the robber, or already holds him. This lasts until a chase continues with the next robber.</summary>
    GrabStarted,
}
