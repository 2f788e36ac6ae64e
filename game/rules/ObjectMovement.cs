using Engine;

namespace Game;

/// <summary>The movement of an object that the hero has kicked, thrown or knocked aside. It counts as moving for a second.</summary>
internal sealed class ObjectMovement
{
    private static float movementSeconds = 1;

    private double startTime;

    public bool IsMoving { get; private set; }

    public void Start()
    {
        IsMoving = true;
        startTime = Clock.SceneTime;
    }

    public void Stop() => IsMoving = false;

    /// <summary>Ends the movement if its time is over. Returns whether it has ended now.</summary>
    public bool TryEndMovement()
    {
        if (!IsMoving || Clock.SceneTime - startTime <= movementSeconds) return false;
        IsMoving = false;
        return true;
    }

    /// <summary>Shifts the start by the length of a pause, so that the pause doesn't count.</summary>
    public void ShiftStart(float pauseSeconds) => startTime += pauseSeconds;
}
