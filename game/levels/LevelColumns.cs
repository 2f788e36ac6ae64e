/*
 * Translates between the typed fields of a Mission and a row of whole numbers, so that the
 * generator can raise, lower and limit different values in the same way. To build on an earlier
 * level, the generator copies it into a row with CopyLevelToRow, changes the row, and writes it
 * back with CopyRowToLevel. Both go through a list of columns and leave each conversion to
 * GetValue or SetValue, which MakeEasier calls directly. The two conversions must stay inverse,
 * otherwise values would drift each time a level passes through a row.
 */
using static Game.LevelColumn;

namespace Game;

/// <summary>Copies values between a level and a row of the level tables, from which new levels are generated.</summary>
internal static class LevelColumns
{
    // The columns whose values change when a level becomes harder or easier.
    private static readonly LevelColumn[] difficultyColumns =
    [
        RobberIndex, HeroStartEnergy, RobberStartEnergy, BuildingSiteStreetPercent, BuildingSitePercent,
        ObstaclePercent, ThrowableWeightFactor, VehiclePercent, AttackerPercent, PowerUpPercent,
        HelpfulPowerUpFactor, HarmfulPowerUpFactor, CoinPercent, BringBackItemDistance, MissingLetterPercent,
        LettersPer20Meters, ChallengeExtraWeight, ChallengeExtraFactor, Target, MinItemSpacing, ItemPercent,
        MissableItemPercent, MissableObstaclePercent,
    ];

    // The columns that are copied into a new level. The other values are calculated or random.
    private static readonly LevelColumn[] columnsCopiedToLevel =
    [
        ZoneId, HeroIndex, HasRobber, Challenge, CatchingModeType, CollectionItem, ItemKindCount,
        .. difficultyColumns.Except([MissingLetterPercent, LettersPer20Meters]),
    ];

    /// <summary>Returns the column for a detail of one of the mission's items, for example its target.</summary>
    public static LevelColumn GetItemDetailColumn(ItemDetail detail, int itemIndex) => Item1Kind + 5 * itemIndex + (int)detail;

    /// <summary>
    /// Fills only part of a level. FillLevelFromRow must then choose the word, its letter values
    /// and the items, and relies on the ItemKindCount set here.
    /// </summary>
    public static void CopyRowToLevel(Mission level, ReadOnlySpan<int> tableRow)
    {
        // A missing value (−1) is copied like other numbers and comes back as −1 from
        // CopyLevelToRow. ChangeObstacleFrequency needs this to skip it.
        foreach (LevelColumn column in columnsCopiedToLevel) SetValue(level, column, tableRow[(int)column]);
    }

    /// <summary>
    /// Columns outside the list, such as ZoneId and WordLength, keep what the row already held.
    /// CollectionItem is one of them, so ChangeObstacleFrequency writes it separately.
    /// </summary>
    public static void CopyLevelToRow(Mission level, Span<int> tableRow, bool includesItems)
    {
        foreach (LevelColumn column in difficultyColumns) tableRow[(int)column] = GetValue(level, column);
        // Each item has a block of five columns, so the second item's target is five columns after
        // the first's. If includesItems is false or ItemKindCount is 0, the item columns stay as
        // they are.
        for (int itemIndex = 0; includesItems && itemIndex < level.ItemKindCount; itemIndex++)
            for (var detail = ItemDetail.Target; detail <= ItemDetail.PlacementPercent; detail++)
                tableRow[(int)GetItemDetailColumn(detail, itemIndex)] = level.GetItemDetail(itemIndex, detail);
    }

    /// <summary>
    /// Needs a case for each of the difficultyColumns and each column that MakeEasier changes,
    /// otherwise it throws. Fractions are scaled: a MissableItemFraction of 0.1 gives 10. Finer
    /// steps are lost: a ThrowableWeightFactor of 1.25 gives 12.5, which MathF.Round turns into the
    /// even 12, so it comes back as 1.2.
    /// </summary>
    public static int GetValue(Mission level, LevelColumn column) => column switch
    {
        RobberIndex => level.RobberIndex,
        HeroStartEnergy => level.HeroStartEnergy,
        RobberStartEnergy => level.RobberStartEnergy,
        BuildingSiteStreetPercent => level.BuildingSiteStreetPercent,
        BuildingSitePercent => level.BuildingSitePercent,
        ObstaclePercent => level.ObstaclePercent,
        ThrowableWeightFactor => RoundToInt(level.ThrowableWeightFactor * 10),
        VehiclePercent => level.VehiclePercent,
        AttackerPercent => level.AttackerPercent,
        PowerUpPercent => level.PowerUpPercent,
        HelpfulPowerUpFactor => level.HelpfulPowerUpFactor,
        HarmfulPowerUpFactor => level.HarmfulPowerUpFactor,
        CoinPercent => level.CoinPercent,
        BringBackItemDistance => level.BringBackItemDistance,
        MissingLetterPercent => level.MissingLetterPercent,
        LettersPer20Meters => level.LettersPer20Meters,
        ChallengeExtraWeight => level.ChallengeExtraWeight,
        ChallengeExtraFactor => level.ChallengeExtraFactor,
        Target => level.Target,
        MinItemSpacing => (int)level.MinItemSpacing,
        ItemPercent => level.ItemPercent,
        MissableItemPercent => RoundToInt(level.MissableItemFraction * 100),
        MissableObstaclePercent => RoundToInt(level.MissableObstacleFraction * 100),
        _ => throw new ArgumentOutOfRangeException(nameof(column), column, "this column isn't copied from a level into a row"),
    };

    /// <summary>
    /// Doesn't check ranges, so limits must be applied before the call, as MakeEasier does with
    /// Math.Clamp.
    /// </summary>
    public static void SetValue(Mission level, LevelColumn column, int value)
    {
        switch (column)
        {
            case ZoneId: level.ZoneId = value; break;
            case HeroIndex: level.HeroIndex = value; break;
            case HasRobber: level.HasRobber = value != 0; break;
            case RobberIndex: level.RobberIndex = value; break;
            case HeroStartEnergy: level.HeroStartEnergy = value; break;
            case RobberStartEnergy: level.RobberStartEnergy = value; break;
            case BuildingSiteStreetPercent: level.BuildingSiteStreetPercent = value; break;
            case BuildingSitePercent: level.BuildingSitePercent = value; break;
            case ObstaclePercent: level.ObstaclePercent = value; break;
            // The divisor is a float because the integer division 12 / 10 would give 1 instead of
            // 1.2.
            case ThrowableWeightFactor: level.ThrowableWeightFactor = value / 10f; break;
            case VehiclePercent: level.VehiclePercent = value; break;
            case AttackerPercent: level.AttackerPercent = value; break;
            case PowerUpPercent: level.PowerUpPercent = value; break;
            case HelpfulPowerUpFactor: level.HelpfulPowerUpFactor = value; break;
            case HarmfulPowerUpFactor: level.HarmfulPowerUpFactor = value; break;
            case CoinPercent: level.CoinPercent = value; break;
            case BringBackItemDistance: level.BringBackItemDistance = value; break;
            // ChooseRandomWords raises the value to at least 60 first, so a 45 in the row arrives
            // here as 60.
            case MissingLetterPercent: level.MissingLetterPercent = value; break;
            case LettersPer20Meters: level.LettersPer20Meters = value; break;
            // JumpOrSlide is provisional: FillLevelFromRow replaces it with Jump or Slide at
            // random.
            case Challenge: level.ChallengeType = (ChallengeType)value; break;
            case ChallengeExtraWeight: level.ChallengeExtraWeight = value; break;
            case ChallengeExtraFactor: level.ChallengeExtraFactor = value; break;
            case CatchingModeType: level.CatchingMode = (CatchingMode)value; break;
            case Target: level.Target = value; break;
            // FillLevelFromRow then replaces items other than Coin with a random one, unless
            // keepsCollectionItemType is true.
            case CollectionItem: level.CollectionItemType = (CollectionItemType)value; break;
            case MinItemSpacing: level.MinItemSpacing = value; break;
            case ItemPercent: level.ItemPercent = value; break;
            case ItemKindCount: level.ItemKindCount = value; break;
            case MissableItemPercent: level.MissableItemFraction = value / 100f; break;
            case MissableObstaclePercent: level.MissableObstacleFraction = value / 100f; break;
            // WordLength and the columns of single items would end up here. The generator reads
            // those from the row itself.
            default: throw new ArgumentOutOfRangeException(nameof(column), column, "no field of a level has the value of this column");
        }
    }

    // Rounds to the nearest whole number, because a cast would turn 2.9999998 into 2.
    private static int RoundToInt(float value) => (int)MathF.Round(value);
}
