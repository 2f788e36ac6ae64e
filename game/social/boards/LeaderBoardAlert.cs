using Engine;

namespace Game;

/// <summary>Where the player stands among his friends and in the world, in the chase and in the missions.</summary>
public sealed partial class LeaderBoardAlert : Component
{
    /// <summary>New boards have come and wait to be drawn: those of the world, those of the friends.</summary>
    public static bool OneTimeCall_Chase, OneTimeCall_Mission, bAssignChsFrnds, bAssignMsnFrnds;
}
