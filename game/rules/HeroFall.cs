namespace Game;

/// <summary>How the hero falls after a hit.</summary>
public enum HeroFallKind { Down = -1, OnHisBack = 1, Spinning = 2, Bumping = 3 }

/// <summary>How the hero falls, and which sound is played.</summary>
public readonly record struct HeroFall(HeroFallKind Kind, SoundEffect Sound)
{
    /// <summary>
    /// Returns the fall over an obstacle with this ID in the object table, or over an object in an alley (<see cref="AlleyObjectKind"/>).
    /// </summary>
    public static HeroFall CausedBy(int obstacleObjectId) => ObstacleKind.FindById(obstacleObjectId)?.Fall ?? obstacleObjectId switch
    {
        PitsAndBuildingSites.BricksId or PitsAndBuildingSites.BrokenWallId => new(HeroFallKind.OnHisBack, SoundEffect.None),
        (int)AlleyObjectKind.Ladder => new(HeroFallKind.OnHisBack, SoundEffect.BarrelHit),
        (int)AlleyObjectKind.Box => new(HeroFallKind.Down, SoundEffect.WoodHit1),
        (int)AlleyObjectKind.Planks or (int)AlleyObjectKind.BambooPoles => new(HeroFallKind.OnHisBack, SoundEffect.WoodHit3),
        (int)AlleyObjectKind.Barrel => new(HeroFallKind.Down, SoundEffect.BarrelHit),
        _ => new(HeroFallKind.Down, SoundEffect.None),
    };

    /// <summary>Returns the hero's fall after this kind of attack by a passer-by.</summary>
    public static HeroFall CausedBy(AttackKind attackKind) => new(
        attackKind switch
        {
            AttackKind.Strike => HeroFallKind.Spinning,
            AttackKind.BottleThrow => HeroFallKind.OnHisBack,
            _ => HeroFallKind.Down,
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
