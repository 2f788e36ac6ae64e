using static Game.MissionParams;

namespace Game;

/// <summary>Copies values between a level and a row of the level tables, from which new levels are generated.</summary>
internal static class LevelColumns
{
    // The columns whose values change when a level becomes harder or easier.
    private static readonly MissionParams[] difficultyColumns =
    [
        MP_AI_StartIndex, MP_Catch_HeroStartEnergy, MP_Catch_EnemyStartEnergy, MP_StaticObjEnabVal, MP_StaticObj_PlacingProb,
        MP_DynamicObj_PlacingProb, MP_Kick_Throw_AdjFactor, MP_Vehicle_SelProb, MP_SurprisePlayer_SelProb, MP_SplPowers_PlacingProb,
        MP_SplPow_Pos_AdjFact, MP_SplPow_Neg_AdjFact, MP_Coin_PlacingProb, MP_BB_AbsDist, MP_WF_OringinalCharPlacingProb,
        MP_WF_NoOfCharPer_20Mtr, MP_Challenge_BaseProb, MP_Challenge_DiffProb, MP_Target, MP_CollObjMinDist, MP_CollObjPlacingProb,
        MP_CollectionItems_MissingProb, MP_Challenge_CrossedProb,
    ];

    // The columns that are copied into a new level. The other values are calculated or random.
    private static readonly MissionParams[] columnsCopiedToLevel =
    [
        MP_ZoneIDx, MP_HeroIDx, MP_isAiAvail, MP_ChallengeInnerType, MP_CatchingInnerType, MP_CollInnerType_Interval, MP_MultiColl_NoOfitems,
        .. difficultyColumns.Except([MP_WF_OringinalCharPlacingProb, MP_WF_NoOfCharPer_20Mtr]),
    ];

    /// <summary>Returns the column for a detail of one of the mission's items, for example its target.</summary>
    public static MissionParams GetItemColumn(MultipleCollectionDetails detail, int itemIndex) => MP_MultiColl_ObjTyp_1 + 5 * itemIndex + (int)detail;

    public static void CopyRowToLevel(QEL_Missions level, ReadOnlySpan<int> row)
    {
        foreach (MissionParams column in columnsCopiedToLevel) SetValue(level, column, row[(int)column]);
    }

    public static void CopyLevelToRow(QEL_Missions level, Span<int> row, bool includesItems)
    {
        foreach (MissionParams column in difficultyColumns) row[(int)column] = GetValue(level, column);
        for (int itemIndex = 0; includesItems && itemIndex < level.nNumOfMultipleCollection; itemIndex++)
            for (var detail = MultipleCollectionDetails.MCD_Target; detail <= MultipleCollectionDetails.MCD_PlacingProb; detail++)
                row[(int)GetItemColumn(detail, itemIndex)] = level.GetItemDetail(itemIndex, detail);
    }

    public static int GetValue(QEL_Missions level, MissionParams column) => column switch
    {
        MP_AI_StartIndex => level.nAIplayerIdx,
        MP_Catch_HeroStartEnergy => level.HeroStartEnergy,
        MP_Catch_EnemyStartEnergy => level.EnemyStartEnergy,
        MP_StaticObjEnabVal => level.nStaticObjEnablingInPathVal,
        MP_StaticObj_PlacingProb => level.StaticObjPlacingDifficulty,
        MP_DynamicObj_PlacingProb => level.nDynamicObjPlacingProb,
        MP_Kick_Throw_AdjFactor => RoundToInt(level.nKickThrowAdjVal * 10),
        MP_Vehicle_SelProb => level.nVehicleProb,
        MP_SurprisePlayer_SelProb => level.nSurpriseplayerProb,
        MP_SplPowers_PlacingProb => level.nSplPowersProb,
        MP_SplPow_Pos_AdjFact => level.nSpl_Pos_AdjVal,
        MP_SplPow_Neg_AdjFact => level.nSpl_Neg_AdjVal,
        MP_Coin_PlacingProb => level.nCoinPlacingProb,
        MP_BB_AbsDist => level.fBringBackitem_AbsDistfrmStrt,
        MP_WF_OringinalCharPlacingProb => level.nWF_OringinalCharPlacingProb,
        MP_WF_NoOfCharPer_20Mtr => level.nWF_NoOfCharPer_20Meters,
        MP_Challenge_BaseProb => level.nChallengeItem_BaseProb,
        MP_Challenge_DiffProb => level.nChallengeItem_DiffProb,
        MP_Target => level.nTargetCount,
        MP_CollObjMinDist => (int)level.fMinDistBtwCollectionObj,
        MP_CollObjPlacingProb => level.nCollectionItemPlacingProb,
        MP_CollectionItems_MissingProb => RoundToInt(level.fCollectionItem_MissingProb * 100),
        MP_Challenge_CrossedProb => RoundToInt(level.fChallengeCrossedProb * 100),
        _ => throw new ArgumentOutOfRangeException(nameof(column), column, "this column isn't copied from a level into a row"),
    };

    public static void SetValue(QEL_Missions level, MissionParams column, int value)
    {
        switch (column)
        {
            case MP_ZoneIDx: level.nZoneID = value; break;
            case MP_HeroIDx: level.nHeroIdx = value; break;
            case MP_isAiAvail: level.bIsAiPlayerNeed = value != 0; break;
            case MP_AI_StartIndex: level.nAIplayerIdx = value; break;
            case MP_Catch_HeroStartEnergy: level.HeroStartEnergy = value; break;
            case MP_Catch_EnemyStartEnergy: level.EnemyStartEnergy = value; break;
            case MP_StaticObjEnabVal: level.nStaticObjEnablingInPathVal = value; break;
            case MP_StaticObj_PlacingProb: level.StaticObjPlacingDifficulty = value; break;
            case MP_DynamicObj_PlacingProb: level.nDynamicObjPlacingProb = value; break;
            case MP_Kick_Throw_AdjFactor: level.nKickThrowAdjVal = value / 10f; break;
            case MP_Vehicle_SelProb: level.nVehicleProb = value; break;
            case MP_SurprisePlayer_SelProb: level.nSurpriseplayerProb = value; break;
            case MP_SplPowers_PlacingProb: level.nSplPowersProb = value; break;
            case MP_SplPow_Pos_AdjFact: level.nSpl_Pos_AdjVal = value; break;
            case MP_SplPow_Neg_AdjFact: level.nSpl_Neg_AdjVal = value; break;
            case MP_Coin_PlacingProb: level.nCoinPlacingProb = value; break;
            case MP_BB_AbsDist: level.fBringBackitem_AbsDistfrmStrt = value; break;
            case MP_WF_OringinalCharPlacingProb: level.nWF_OringinalCharPlacingProb = value; break;
            case MP_WF_NoOfCharPer_20Mtr: level.nWF_NoOfCharPer_20Meters = value; break;
            case MP_ChallengeInnerType: level.nChallengesInnerItemType = value; break;
            case MP_Challenge_BaseProb: level.nChallengeItem_BaseProb = value; break;
            case MP_Challenge_DiffProb: level.nChallengeItem_DiffProb = value; break;
            case MP_CatchingInnerType: level.nCatchingInnerItemType = value; break;
            case MP_Target: level.nTargetCount = value; break;
            case MP_CollInnerType_Interval: level.nCollectionInnerItemType = value; break;
            case MP_CollObjMinDist: level.fMinDistBtwCollectionObj = value; break;
            case MP_CollObjPlacingProb: level.nCollectionItemPlacingProb = value; break;
            case MP_MultiColl_NoOfitems: level.nNumOfMultipleCollection = value; break;
            case MP_CollectionItems_MissingProb: level.fCollectionItem_MissingProb = value / 100f; break;
            case MP_Challenge_CrossedProb: level.fChallengeCrossedProb = value / 100f; break;
            default: throw new ArgumentOutOfRangeException(nameof(column), column, "no field of a level has the value of this column");
        }
    }

    // Rounds to the nearest whole number, because a cast would turn 2.9999998 into 2.
    private static int RoundToInt(float value) => (int)MathF.Round(value);
}
