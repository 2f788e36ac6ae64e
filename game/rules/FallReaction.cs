namespace Game;

/// <summary>The animation of a fall.</summary>
public enum FallAnimation { Down = -1, OnHisBack = 1, Spinning = 2, Bumping = 3 }

/// <summary>How a fall of the hero looks and sounds. <see cref="HeroFalls"/> decides whether he falls.</summary>
public readonly record struct FallReaction(FallAnimation Animation, SoundEffect Sound)
{
    /// <summary>
    /// Returns the fall over an obstacle with this ID in the object table, or over an object in an alley (<see cref="AlleyObjectKind"/>).
    /// </summary>
    public static FallReaction CausedBy(int obstacleObjectId) => ObstacleKind.FindById(obstacleObjectId)?.Fall ?? obstacleObjectId switch
    {
        PitsAndBuildingSites.BricksId or PitsAndBuildingSites.BrokenWallId => new(FallAnimation.OnHisBack, SoundEffect.None),
        (int)AlleyObjectKind.Ladder => new(FallAnimation.OnHisBack, SoundEffect.BarrelHit),
        (int)AlleyObjectKind.Box => new(FallAnimation.Down, SoundEffect.WoodHit1),
        (int)AlleyObjectKind.Planks or (int)AlleyObjectKind.BambooPoles => new(FallAnimation.OnHisBack, SoundEffect.WoodHit3),
        (int)AlleyObjectKind.Barrel => new(FallAnimation.Down, SoundEffect.BarrelHit),
        _ => new(FallAnimation.Down, SoundEffect.None),
    };

    /// <summary>Returns the hero's fall after this kind of attack by a passer-by.</summary>
    public static FallReaction CausedBy(AttackKind attackKind) => new(
        attackKind switch
        {
            AttackKind.Strike => FallAnimation.Spinning,
            AttackKind.BottleThrow => FallAnimation.OnHisBack,
            _ => FallAnimation.Down,
        },
        SoundEffect.AttackerHit);

    /// <summary>Returns the sound of the hero running into an object that porters pass across an alley.</summary>
    public static SoundEffect GetPorterBoxHitSound(AlleyObjectKind touchedObjectKind) => touchedObjectKind switch
    {
        AlleyObjectKind.Box => SoundEffect.WoodHit1,
        AlleyObjectKind.BambooPoles => SoundEffect.BambooFall,
        AlleyObjectKind.Ladder or AlleyObjectKind.Barrel => SoundEffect.BarrelHit,
        AlleyObjectKind.Planks => SoundEffect.WoodFall,
        _ => SoundEffect.None,
    };
}
