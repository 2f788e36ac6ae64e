namespace Game;

/// <summary>
/// A kind of obstacle or vehicle that appears on the streets. Its size and spawn weight are in the object table. The static pits and building sites
/// aren't listed here.
/// </summary>
/// <param name="Id">The ID in the object table. The scene objects of this kind have it as their name.</param>
/// <param name="Fall">How the hero falls over it.</param>
internal sealed record ObstacleKind(int Id, string PrefabPath, FallReaction Fall)
{
    public const int BeamId = 101, BoardId = 203, BarrelsId = 606, TyresId = 607;

    public static readonly ObstacleKind[] Obstacles =
    [
        // Obstacles to jump over
        new(100, "Objects/3_laneBlock_O", new(FallAnimation.Down, SoundEffect.DividerHit)) { BlocksAllLanes = true },
        new(BeamId, "Objects/3_laneBlock_R", new(FallAnimation.Down, SoundEffect.WoodHit3)) { BlocksAllLanes = true },
        new(102, "Objects/1_LaneJump_R", new(FallAnimation.Down, SoundEffect.BarrelHit)),
        new(103, "Objects/1_LaneJump_O", new(FallAnimation.Down, SoundEffect.BarrelHit)),

        // Obstacles to slide under
        new(200, "Objects/3_laneSlide_R", new(FallAnimation.Bumping, SoundEffect.BarrelHit)) { BlocksAllLanes = true },
        new(201, "Objects/3_laneSlide_O", new(FallAnimation.Bumping, SoundEffect.BarrelHit)) { BlocksAllLanes = true },
        new(202, "Objects/3_laneSlide1_R", new(FallAnimation.Bumping, SoundEffect.BarrelHit)) { BlocksAllLanes = true },
        new(BoardId, "Objects/3_laneSlide1_O", new(FallAnimation.Bumping, SoundEffect.BarrelHit)) { BlocksAllLanes = true },
        new(204, "Objects/1_LaneSlide_R", new(FallAnimation.Bumping, SoundEffect.BarrelHit)),
        new(205, "Objects/1_LaneSlide_O", new(FallAnimation.Bumping, SoundEffect.BarrelHit)),
        new(206, "Objects/2_LaneSlide", new(FallAnimation.Bumping, SoundEffect.BarrelHit)),

        // Obstacles to avoid
        new(605, "Objects/1_LaneBlock_Barrel_B", new(FallAnimation.Bumping, SoundEffect.BarrelHit)),
        new(BarrelsId, "Objects/1_LaneBlock_Barrel_R", new(FallAnimation.Bumping, SoundEffect.BarrelHit)),
        new(TyresId, "Objects/1_LaneBlock_R", new(FallAnimation.Bumping, SoundEffect.TyreHit)),
        new(608, "Objects/1_LaneBlock_O", new(FallAnimation.Bumping, SoundEffect.WoodHit1)),
    ];

    public static readonly ObstacleKind[] Vehicles =
    [
        new(402, "Objects/Car_Taxi", new(FallAnimation.Bumping, SoundEffect.CarHit)),
        new(400, "Objects/Car_Cop", new(FallAnimation.Bumping, SoundEffect.CarHit)),
        new(401, "Objects/Car_FoodVan", new(FallAnimation.Bumping, SoundEffect.CarHit)),
        new(403, "Objects/Car_IceVan", new(FallAnimation.Bumping, SoundEffect.CarHit)),
    ];

    /// <summary>Returns the kind with this ID in the object table, or null for other objects.</summary>
    public static ObstacleKind? FindById(int objectId) =>
        Array.Find(Obstacles, obstacle => obstacle.Id == objectId) ?? Array.Find(Vehicles, vehicle => vehicle.Id == objectId);

    public static bool IsVehicle(int objectId) => Array.Exists(Vehicles, vehicle => vehicle.Id == objectId);

    public bool BlocksAllLanes { get; private init; }
}
