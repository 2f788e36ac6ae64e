namespace Game;

/// <summary>The movement of an object that the hero has kicked, thrown or knocked aside. It counts as moving for a second.</summary>
internal sealed class ObjectMovement(RunClock clock)
{
    private static float movementSeconds = 1; // a field because programs that use the old names (given/) change it

    private double startTime;

    public bool IsMoving { get; private set; }

    public void Start()
    {
        IsMoving = true;
        startTime = clock.Time;
    }

    /// <summary>Ends the movement if its time is over. Returns whether it has ended now.</summary>
    public bool EndIfTimeIsUp()
    {
        if (!IsMoving || clock.Time - startTime <= movementSeconds) return false;
        IsMoving = false;
        return true;
    }
}
