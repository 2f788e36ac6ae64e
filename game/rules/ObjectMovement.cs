using Engine;

namespace Game;

/// <summary>The movement of an object that the hero has kicked, thrown or knocked aside. It counts as moving for a second.</summary>
internal sealed partial class ObjectMovement
{
    private static float movementSeconds = 1;

    private bool isMoving;
    private double startTime;

    public bool IsMoving => isMoving;

    public void Start()
    {
        isMoving = true;
        startTime = Clock.SceneTime;
    }

    public void Stop() => isMoving = false;

    /// <summary>Ends the movement if its time is over. Returns whether it has ended now.</summary>
    public bool TryEndMovement()
    {
        if (!isMoving || Clock.SceneTime - startTime <= movementSeconds) return false;
        isMoving = false;
        return true;
    }

    /// <summary>Shifts the start by the length of a pause, so that the pause doesn't count.</summary>
    public void ShiftStart(float pauseSeconds) => startTime += pauseSeconds;
}
