namespace Game;

/// <summary>How the hero falls after a hit.</summary>
public enum HeroFallKind { Down = -1, OnHisBack = 1, Spinning = 2, Bumping = 3 }

/// <summary>How the hero falls, and which sound is played.</summary>
public readonly record struct Fall(HeroFallKind Kind, SoundEffect Sound)
{
    /// <summary>
    /// Returns the fall over an obstacle with this ID in the object table, or over an object in an alley (<see cref="AlleyObjectKind"/>).
    /// </summary>
    public static Fall CausedBy(int objectId) => objectId switch
    {
        100 => new(HeroFallKind.Down, SoundEffect.DividerHit),
        101 => new(HeroFallKind.Down, SoundEffect.WoodHit3),
        102 or 103 => new(HeroFallKind.Down, SoundEffect.BarrelHit),
        >= 200 and <= 206 or 605 or 606 => new(HeroFallKind.Bumping, SoundEffect.BarrelHit),
        >= 400 and <= 403 => new(HeroFallKind.Bumping, SoundEffect.CarHit),
        607 => new(HeroFallKind.Bumping, SoundEffect.TyreHit),
        608 => new(HeroFallKind.Bumping, SoundEffect.WoodHit1),
        1901 => new(HeroFallKind.OnHisBack, SoundEffect.BarrelHit),
        1905 => new(HeroFallKind.Down, SoundEffect.WoodHit1),
        1910 or 1911 => new(HeroFallKind.OnHisBack, SoundEffect.WoodHit3),
        1912 => new(HeroFallKind.Down, SoundEffect.BarrelHit),
        _ => new(HeroFallKind.Down, SoundEffect.None),
    };

    /// <summary>Returns the hero's fall after this kind of attack by a passer-by.</summary>
    public static Fall CausedBy(AttackKind attack) => new(
        attack switch
        {
            AttackKind.Strike => HeroFallKind.Spinning,
            AttackKind.BottleThrow => HeroFallKind.OnHisBack,
            _ => HeroFallKind.Down,
        },
        SoundEffect.AttackerHit);

    /// <summary>Returns the sound of the hero running into a box that porters pass across an alley.</summary>
    /// <param name="boxName">The name of the scene object that he touches.</param>
    public static SoundEffect GetPorterBoxSound(string boxName) => boxName switch
    {
        "1905" => SoundEffect.WoodHit1,
        "1911" => SoundEffect.BambooFall,
        "1901" or "1912" => SoundEffect.BarrelHit,
        "1910" => SoundEffect.WoodFall,
        _ => SoundEffect.None,
    };
}
