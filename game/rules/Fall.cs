namespace Game;

/// <summary>How the hero falls after a hit.</summary>
public enum HeroFallKind { Down = -1, OnHisBack = 1, Spinning = 2, Bumping = 3 }

/// <summary>How the hero falls, and which sound is played.</summary>
public readonly record struct Fall(HeroFallKind Kind, SoundIdx Sound)
{
    /// <summary>
    /// Returns the fall over an obstacle with this ID in the object table, or over an object in an alley (<see cref="SingeLaneObj_SceneName"/>).
    /// </summary>
    public static Fall CausedBy(int objectId) => objectId switch
    {
        100 => new(HeroFallKind.Down, SoundIdx.Sound_Dividerhit),
        101 => new(HeroFallKind.Down, SoundIdx.Sound_Collision_Wood3),
        102 or 103 => new(HeroFallKind.Down, SoundIdx.Sound_BarrelHit),
        >= 200 and <= 206 or 605 or 606 => new(HeroFallKind.Bumping, SoundIdx.Sound_BarrelHit),
        >= 400 and <= 403 => new(HeroFallKind.Bumping, SoundIdx.Sound_CarHit),
        607 => new(HeroFallKind.Bumping, SoundIdx.Sound_TyreHit),
        608 => new(HeroFallKind.Bumping, SoundIdx.Sound_Collision_Wood1),
        1901 => new(HeroFallKind.OnHisBack, SoundIdx.Sound_BarrelHit),
        1905 => new(HeroFallKind.Down, SoundIdx.Sound_Collision_Wood1),
        1910 or 1911 => new(HeroFallKind.OnHisBack, SoundIdx.Sound_Collision_Wood3),
        1912 => new(HeroFallKind.Down, SoundIdx.Sound_BarrelHit),
        _ => new(HeroFallKind.Down, SoundIdx.Sound_None),
    };

    /// <summary>Returns the hero's fall after this kind of attack by a passer-by.</summary>
    public static Fall CausedBy(SurpriseAIplayerActions attack) => new(
        attack switch
        {
            SurpriseAIplayerActions.Idle_Distraction => HeroFallKind.Spinning,
            SurpriseAIplayerActions.stand_Throw => HeroFallKind.OnHisBack,
            _ => HeroFallKind.Down,
        },
        SoundIdx.Sound_AIHit);

    /// <summary>Returns the sound of the hero running into a box that porters pass across an alley.</summary>
    /// <param name="boxName">The name of the scene object that he touches.</param>
    public static SoundIdx GetPorterBoxSound(string boxName) => boxName switch
    {
        "1905" => SoundIdx.Sound_Collision_Wood1,
        "1911" => SoundIdx.Sound_BambooFall,
        "1901" or "1912" => SoundIdx.Sound_BarrelHit,
        "1910" => SoundIdx.Sound_WoodFall,
        _ => SoundIdx.Sound_None,
    };
}
