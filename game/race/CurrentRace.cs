namespace Game;

/// <summary>What the rules need to know about the race that the player is running.</summary>
public sealed class CurrentRace
{
    private double streetSeed = -1; // the same for all racers, so that their games create the same streets; not read by the game itself

    /// <summary>Whether the player is running a race.</summary>
    public bool IsInRace { get; private set; }

    /// <summary>Whether the player can't continue the race, because its time is up.</summary>
    public bool IsTimeUp { get; private set; }

    /// <summary>The whole seconds until the end of the race. Only valid during a race.</summary>
    public int SecondsLeft { get; internal set; }

    /// <summary>Whether the player has finished the race, and has a rank in the better half of the racers.</summary>
    public bool HasFinishedInBetterHalf { get; internal set; }

    // ---- Events of the race

    internal void BeginRace(int streetSeed)
    {
        this.streetSeed = streetSeed;
        IsInRace = true;
        SecondsLeft = 0;
    }

    internal void OnRunPrepared() => IsTimeUp = false;

    /// <summary>Lets <see cref="Run.Update"/> end the run in the next frame. The run then reports <see cref="RunEvent.RaceRunOver"/>.</summary>
    internal void OnTimeUp() => IsTimeUp = true;

    internal void EndRace() => IsInRace = IsTimeUp = false;
}
