namespace Game;

// Moves the robber along the streets and across the junctions.
public sealed partial class Robber
{
    internal StreetRunner Runner => field ??= new(() => Path, () => Model, LaneChange);

    /// <summary>Moves the robber on for one frame.</summary>
    private void Move()
    {
        if (!Path.IsInJunction) MoveAlongStreet();
        if (Path.IsInJunction && Runner.CrossJunction()) EnterStreet();
    }

    /// <summary>Moves the robber on for one frame along his street. At its end, chooses the next street.</summary>
    private void MoveAlongStreet()
    {
        if (Path.HasReachedStreetEnd)
        {
            Turns.LeaveStreet();
            return;
        }
        Runner.MoveAlongStreet();
        Turns.PlanUTurnIfAlleyLeadsToHero();
    }

    private void EnterStreet()
    {
        Turns.OnStreetEntered();
        Obstacles.UpdateStreetObjects();
    }
}
