namespace Game;

// The kinds of runs and missions, and their details. The numeric values are stored with the levels.

public enum RunMode { Chase, Mission }

/// <summary>None only occurs in the first four lessons, which have a goal of their own.</summary>
public enum MissionType { None = -1, Collection, Challenge, Catch, Word, BringBack, MultipleCollection, ChaseRace }

public enum CollectionItemType { Coin, Diamond, Pendant, Ring, Hat, Sunglasses, Carcanet, Torc, Necklace }

/// <summary>The lost items that the hero brings back. The names of the enum values are also keys of translated texts.</summary>
public enum BringBackItemType { Hat, Cooler, Ring, Pendant, Carcanet, Torc, Necklace }

/// <summary>JumpOrSlide only occurs in the level tables, where it stands for either a jump or a slide.</summary>
public enum ChallengeType { Kick, Throw, Jump, Slide, JumpOrSlide }

public enum CatchingMode { Time, Distance, EnergyLeft }

public enum ItemDetail { Kind, Share, Target, MinSpacing, PlacementPercent }

internal static class MissionTypeNames
{
    // Analytics and level lists contain these names, so they must not change.
    internal static string GetAnalyticsName(this MissionType type) => type switch
    {
        MissionType.Collection => "MT_Collection",
        MissionType.Challenge => "MT_Challenges",
        MissionType.Catch => "MT_Catching",
        MissionType.Word => "MT_WordFinding",
        MissionType.BringBack => "MT_BringBackHere",
        MissionType.MultipleCollection => "MT_MultipleCollection",
        MissionType.ChaseRace => "MP_MT_EndlessRun",
        _ => $"{(int)type}",
    };
}
