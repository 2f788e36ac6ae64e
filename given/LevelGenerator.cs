/*
 * Offers a second set of names for LevelGenerator's tables, word lists and level creation. Methods
 * that take a level index, a mode and a base level first turn them into a LevelKind and then call
 * the generator; the daily challenge has its own rule for this. Tables are handed out by reference
 * to the generator's private fields, so changes affect later levels. Values without a field in the
 * generator are kept per generator in a State object from a weak table.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;
using static Game.LevelColumn;

namespace Game;

public static class GivenLevelGenerator
{
    extension(LevelGenerator generator)
    {
        // An extension can't contain a type, so this returns an empty struct whose properties
        // supply the enum values.
        public static IncrementDatas INCREMENT_DATAS => default;

        /// <summary>Creates the most difficult version of a level of this kind.</summary>
        public Mission MaxLevelDatas(int selectedLevel, int givenMode)
        {
            // No base level is passed, so the variant always comes from selectedLevel; the type
            // does so only if givenMode is NoValue.
            LevelKind kind = ChooseKind(selectedLevel, givenMode, LevelGenerator.NoValue);
            // ToArray makes a copy, so the replacements below don't alter the generator's maximum
            // table.
            int[] row = Private.GetRow(null, Private.maxTable(generator), kind).ToArray();
            // These nine columns are taken from the base table, so the maximum table's entries for
            // them have no effect here. All other columns keep their maximum.
            foreach (int column in (int[])
                [(int)ZoneId, (int)HeroIndex, (int)HasRobber, (int)RobberIndex, (int)HeroStartEnergy, (int)RobberStartEnergy,
                 (int)CatchingModeType, (int)CollectionItem, (int)ItemKindCount])
                row[column] = Private.GetRow(null, Private.baseTable(generator), kind)[column];
            var level = new Mission();
            Private.FillLevelFromRow(generator, level, row, kind, usesRaceWords: false);
            return level;
        }

        // ---- levels/LevelGenerator.Difficulty.cs

        public void Level_Prob_Decrement(Mission pMission) => generator.MakeEasier(pMission);
        // Only the mission and the factor count; level isn't used.
        public void RegenerateStarterLevelsWithRemoteValues(int level, Mission pMission, int factor) =>
            generator.AdjustStarterLevel(pMission, factor);
        // NoValue leaves the mission's own type or variant in place. Both are assigned before
        // AdjustLevel runs, so that it sees the mission with its new kind. The level argument
        // isn't used.
        public void RegenerateLevelsWithRemoteValues(int level, Mission pMission, int factor, int modeVal, int baselevel)
        {
            if (modeVal != LevelGenerator.NoValue) pMission.Type = (MissionType)modeVal;
            if (baselevel != LevelGenerator.NoValue) pMission.Variant = baselevel;
            generator.AdjustLevel(pMission, factor);
        }
        // Applies the adjustment with the opposite sign. The factor is widened to long before it
        // is negated, because int has no positive counterpart for its minimum: −2147483648 becomes
        // 2147483648 instead of overflowing.
        public void ResetStarterLevelsWithRemoteValues(Mission pMission, int factor) => generator.AdjustStarterLevel(pMission, -(long)factor);
        public void ResetLevelsWithRemoteValues(Mission pMission, int factor) => generator.AdjustLevel(pMission, -(long)factor);

        // ---- levels/LevelGenerator.Variants.cs

        public Mission StarterLevelDatas_Multiplayer(int selectedLevel, int givenMode, int givenBaseLevel) =>
            generator.GetStarterRaceLevel(ChooseKind(selectedLevel, givenMode, givenBaseLevel));
        public Mission LevelGenerationDatas_Multiplayer(int selectedLevel, int givenMode, int givenBaseLevel) =>
            generator.GenerateRaceLevel(ChooseKind(selectedLevel, givenMode, givenBaseLevel));
        // Derives missing values by remainder, unlike ChooseKind: the type from selectedLevel %
        // MissionTypeCount and the variant from selectedLevel % VariantCount. A level index below
        // zero could give a negative remainder, so it should be zero or more.
        public Mission LevelGenerationDatas_DailyChallenge(int selectedLevel, int givenMode, int givenBaseLevel)
        {
            const int bringBackUnlockLevel = 14; // before this level, the player hasn't learned yet how to bring something back

            var type = (MissionType)(givenMode == LevelGenerator.NoValue ? selectedLevel % LevelKind.MissionTypeCount : givenMode);
            // Only a derived type is replaced; an explicitly given BringBack stays. With 13 as the
            // unlocked level a derived BringBack becomes Word, with 14 it remains. The variant is
            // the same either way.
            if (givenMode == LevelGenerator.NoValue && type == MissionType.BringBack && Screens.Map.GetUnlockedLevel() < bringBackUnlockLevel)
                type = MissionType.Word;
            return generator.GenerateDailyChallenge(new(type, givenBaseLevel == LevelGenerator.NoValue ? selectedLevel % LevelKind.VariantCount : givenBaseLevel));
        }

        // ---- levels/LevelGenerator.cs

        public ref int[,,] StartProb => ref Private.starterTable(generator);
        public ref int[,,] MP_StartProb => ref Private.starterRaceTable(generator);
        public ref int[,,] BaseProb => ref Private.baseTable(generator);
        public ref int[,,] MP_BaseProb => ref Private.baseRaceTable(generator);
        public ref int[,,] IncProb => ref Private.increaseTable(generator);
        public ref int[,,] DecProb => ref Private.decreasePercentageTable(generator);
        public ref int[,,] MinProb => ref Private.minTable(generator);
        public ref int[,,] MaxProb => ref Private.maxTable(generator);
        public ref int[,] Mode_DecParamIdx => ref Private.decreaseColumns(generator);
        // Counted from Mode_DecParamIdx at the first read and then cached for this generator.
        // Later changes to that table don't update the cached counts; an assigned array takes
        // their place.
        public int[] nMode_DecParamsTotCount
        {
            get => GetState(generator).nMode_DecParamsTotCount ??= CountColumns(Private.decreaseColumns(generator));
            set => GetState(generator).nMode_DecParamsTotCount = value;
        }
        // This string and incFinishdString live in State, not in the generator, so assigning them
        // changes only what these two properties return.
        public ref string incBaseString => ref GetState(generator).incBaseString;
        public ref string incFinishdString => ref GetState(generator).incFinishdString;
        public ref int[,] Inc_Group => ref Private.increaseGroups(generator);
        // Cached in the same way as nMode_DecParamsTotCount, but counted from Inc_Group.
        public int[] nInc_GroupTotCount
        {
            get => GetState(generator).nInc_GroupTotCount ??= CountColumns(Private.increaseGroups(generator));
            set => GetState(generator).nInc_GroupTotCount = value;
        }
        // The index into wordsByLength is the word length itself, so the outer array needs at
        // least ten entries for the lists up to s9WordList. Assigning replaces the list inside the
        // generator.
        public ref string[] s3WordList => ref Private.wordsByLength(generator)[3];
        public ref string[] s4WordList => ref Private.wordsByLength(generator)[4];
        public ref string[] s5WordList => ref Private.wordsByLength(generator)[5];
        public ref string[] s6WordList => ref Private.wordsByLength(generator)[6];
        public ref string[] s7WordList => ref Private.wordsByLength(generator)[7];
        public ref string[] s8WordList => ref Private.wordsByLength(generator)[8];
        public ref string[] s9WordList => ref Private.wordsByLength(generator)[9];
        public Mission StarterLevelDatas(int selectedLevel, int givenMode, int givenBaseLevel) =>
            generator.GetStarterLevel(ChooseKind(selectedLevel, givenMode, givenBaseLevel));
        public Mission LevelGenerationDatas(int selectedLevel, int givenMode, int givenBaseLevel) =>
            generator.GenerateLevel(ChooseKind(selectedLevel, givenMode, givenBaseLevel));
        public string selectWordsBasedGivenLength(int wordLen) => Private.ChooseWord(generator, wordLen);
        // Stores the formatted items in the mission's ItemDetailsText instead of returning them.
        public void ConvertArrayToString(Mission pMission) => pMission.ItemDetailsText = ItemTable.FormatItems(pMission);
        public void GetArrayFromString(Mission pMission) => ItemTable.TryParseItems(pMission);
    }

    // Calculates the type and the variant from the level index if they aren't given (−1).
    private static LevelKind ChooseKind(int levelIndex, int givenMode, int givenBaseLevel)
    {
        // Both parts are decoded first, then each is overridden on its own. With givenMode −1 and
        // givenBaseLevel 2, the type comes from the level index and the variant is 2.
        LevelKind kind = LevelKind.FromCode(levelIndex);
        return new(givenMode == LevelGenerator.NoValue ? kind.Type : (MissionType)givenMode, givenBaseLevel == LevelGenerator.NoValue ? kind.Variant : givenBaseLevel);
    }

    /// <summary>
    /// Returns one count per row of the table, in row order. It counts the columns that GetColumns
    /// yields for the row, not the width of the array: rows yielding 4, 2 and 0 columns give [4, 2,
    /// 0].
    /// </summary>
    private static int[] CountColumns(int[,] columnGroups) =>
        [.. Enumerable.Range(0, columnGroups.GetLength(0)).Select(group => Private.GetColumns(null, columnGroups, group).Count())];

    /// <summary>
    /// The weak table creates this on first use, so it needs a parameterless constructor. A null
    /// count array means that it hasn't been counted yet.
    /// </summary>
    private sealed class State
    {
        public int[]? nMode_DecParamsTotCount;
        public string incBaseString = LevelGenerator.EmptyGroupFlags;
        public string incFinishdString = LevelGenerator.FullGroupFlags;
        public int[]? nInc_GroupTotCount;
    }

    /// <summary>
    /// An entry lasts no longer than its generator, and two generators never share their strings or
    /// counts.
    /// </summary>
    private static readonly ConditionalWeakTable<LevelGenerator, State> states = [];
    private static State GetState(LevelGenerator generator) => states.GetOrCreateValue(generator);

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int[,,] baseRaceTable(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref int[,,] baseTable(LevelGenerator owner);
        [UnsafeAccessor(Method)] public static extern string ChooseWord(LevelGenerator owner, int length);
        [UnsafeAccessor(Field)] public static extern ref int[,] decreaseColumns(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref int[,,] decreasePercentageTable(LevelGenerator owner);
        /// <summary>
        /// The default for keepsItem is taken from this declaration, not from the target method, so
        /// MaxLevelDatas passes false.
        /// </summary>
        [UnsafeAccessor(Method)]
        public static extern void FillLevelFromRow(LevelGenerator owner, Mission level, ReadOnlySpan<int> row, LevelKind kind, bool usesRaceWords, bool keepsItem = false);
        /// <summary>
        /// For static targets the first parameter only tells the runtime which class to search, so
        /// callers pass null.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern IEnumerable<LevelColumn> GetColumns(LevelGenerator? type, int[,] columnGroups, int group);
        [UnsafeAccessor(StaticMethod)] public static extern Span<int> GetRow(LevelGenerator? type, int[,,] table, LevelKind kind);
        [UnsafeAccessor(Field)] public static extern ref int[,] increaseGroups(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref int[,,] increaseTable(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref int[,,] maxTable(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref int[,,] minTable(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref int[,,] starterRaceTable(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref int[,,] starterTable(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref string[][] wordsByLength(LevelGenerator owner);
    }
}

/// <summary>
/// The members are numbered 0 to 4 by position, so inserting or reordering one changes the numbers
/// of those after it.
/// </summary>
public enum INCREMENT_DATAS { INC_Target, INC_obstacleGroup1, INC_obstacleGroup2, INC_playerIncGroup, INC_missionBased }

/// <summary>
/// The values, for expressions such as `LevelGenerator.INCREMENT_DATAS.INC_obstacleGroup1`. An enum can't be nested in a class from outside.
/// </summary>
public readonly struct IncrementDatas
{
    /// <summary>
    /// These are properties, not constants, so they can't serve as case labels; use the enum's own
    /// members there.
    /// </summary>
    public INCREMENT_DATAS INC_Target => INCREMENT_DATAS.INC_Target;
    public INCREMENT_DATAS INC_obstacleGroup1 => INCREMENT_DATAS.INC_obstacleGroup1;
    public INCREMENT_DATAS INC_obstacleGroup2 => INCREMENT_DATAS.INC_obstacleGroup2;
    public INCREMENT_DATAS INC_playerIncGroup => INCREMENT_DATAS.INC_playerIncGroup;
    public INCREMENT_DATAS INC_missionBased => INCREMENT_DATAS.INC_missionBased;
}
