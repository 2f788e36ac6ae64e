/*
 * Adapts LevelGenerator to callers that describe a level by its index, mission type and base
 * level, with −1 for a type or base level that isn't given. Except for daily challenges,
 * ChooseKind turns these numbers into a LevelKind, from which the generator creates the mission.
 * Other members expose the generator's tables and word lists as references, change the difficulty
 * of an existing mission, or convert its items to and from text. State keeps a few additional
 * values for each generator, among them column counts that are calculated when first read.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;
using static Game.LevelColumn;

namespace Game;

public static class GivenLevelGenerator
{
    extension(LevelGenerator generator)
    {
        // The struct has no fields, so its default value is complete.
        public static IncrementDatas INCREMENT_DATAS => default;

        /// <summary>Creates the most difficult version of a level of this kind.</summary>
        public Mission MaxLevelDatas(int selectedLevel, int givenMode)
        {
            // Passing the missing value as base level leaves the variant to the level index, so a
            // caller can choose only the mission type.
            LevelKind kind = ChooseKind(selectedLevel, givenMode, LevelGenerator.MissingTableValue);
            // ToArray makes a copy. GetRow returns a writable span, so without the copy the
            // assignments below could change the table of maximum values.
            int[] row = Private.GetRow(null, Private.maxValueTable(generator), kind).ToArray();
            // These columns are taken from the table for generated levels, and the others keep
            // their maximum. Both lookups use the same kind, so the values belong to the same type
            // and variant. A column added to this list is no longer raised to its maximum.
            foreach (int column in (int[])
                [(int)ZoneId, (int)HeroIndex, (int)HasRobber, (int)RobberIndex, (int)HeroStartEnergy, (int)RobberStartEnergy,
                 (int)CatchingModeType, (int)CollectionItem, (int)ItemKindCount])
                row[column] = Private.GetRow(null, Private.generatedLevelTable(generator), kind)[column];
            var level = new Mission();
            // Race words are turned off even during a race, unlike in CreatePredefinedLevel.
            Private.FillLevelFromRow(generator, level, row, kind, usesRaceWords: false);
            return level;
        }

        // ---- levels/LevelGenerator.Difficulty.cs

        public void Level_Prob_Decrement(Mission pMission) => generator.MakeEasier(pMission);
        // The level number has no influence here, because only the mission and the factor are
        // passed on.
        public void RegenerateStarterLevelsWithRemoteValues(int level, Mission pMission, int factor) =>
            generator.ChangeObstaclesOfPredefinedLevel(pMission, factor);
        public void RegenerateLevelsWithRemoteValues(int level, Mission pMission, int factor, int modeVal, int baselevel)
        {
            // The given type and variant are stored in the mission first, because the call below
            // receives nothing but the mission and the factor. A value of −1 leaves the mission's
            // own value in place.
            if (modeVal != LevelGenerator.MissingTableValue) pMission.Type = (MissionType)modeVal;
            if (baselevel != LevelGenerator.MissingTableValue) pMission.Variant = baselevel;
            generator.ChangeObstaclesOfGeneratedLevel(pMission, factor);
        }
        // Resetting is the same change with the opposite factor, so 20 is passed as −20. The cast
        // to long comes before the negation because the negative of int.MinValue doesn't fit in an
        // int.
        public void ResetStarterLevelsWithRemoteValues(Mission pMission, int factor) => generator.ChangeObstaclesOfPredefinedLevel(pMission, -(long)factor);
        // Uses the type and variant that the mission already has, as there are no parameters to
        // replace them.
        public void ResetLevelsWithRemoteValues(Mission pMission, int factor) => generator.ChangeObstaclesOfGeneratedLevel(pMission, -(long)factor);

        // ---- levels/LevelGenerator.Variants.cs

        public Mission StarterLevelDatas_Multiplayer(int selectedLevel, int givenMode, int givenBaseLevel) =>
            CreatePredefinedLevel(generator, Private.predefinedRaceLevelTable(generator), ChooseKind(selectedLevel, givenMode, givenBaseLevel));
        // Selects the race version by calling GenerateRaceLevel, whereas predefined race levels
        // differ by the table that is passed to CreatePredefinedLevel.
        public Mission LevelGenerationDatas_Multiplayer(int selectedLevel, int givenMode, int givenBaseLevel) =>
            generator.GenerateRaceLevel(ChooseKind(selectedLevel, givenMode, givenBaseLevel));
        // Takes the type and the variant from the level index by two separate remainders instead
        // of using ChooseKind.
        public Mission LevelGenerationDatas_DailyChallenge(int selectedLevel, int givenMode, int givenBaseLevel)
        {
            const int bringBackUnlockLevel = 14; // before this level, the player hasn't learned yet how to bring something back

            // Consecutive indexes go through the mission types and then start again. The index
            // must not be negative, because a remainder in C# keeps the sign and would give a
            // negative type.
            var type = (MissionType)(givenMode == LevelGenerator.MissingTableValue ? selectedLevel % LevelKind.MissionTypeCount : givenMode);
            // Replaces only a type that was derived from the index, so a caller that asks for
            // BringBack gets it at any progress. If the highest unlocked level is 13, the derived
            // type becomes Word, and at 14 it stays BringBack.
            if (givenMode == LevelGenerator.MissingTableValue && type == MissionType.BringBack && PelloranGame.Current.Profile.MapProgress.HighestUnlockedLevel < bringBackUnlockLevel)
                type = MissionType.Word;
            // The variant still comes from the index after the type was replaced, so a Word
            // mission used as a substitute has the variant that BringBack would have had.
            return generator.GenerateDailyChallenge(new(type, givenBaseLevel == LevelGenerator.MissingTableValue ? selectedLevel % LevelKind.VariantsPerMissionType : givenBaseLevel));
        }

        // ---- levels/LevelGenerator.cs

        public ref int[,,] StartProb => ref Private.predefinedLevelTable(generator);
        // StarterLevelDatas_Multiplayer reads this table on each call, so replacing it affects the
        // next level created.
        public ref int[,,] MP_StartProb => ref Private.predefinedRaceLevelTable(generator);
        public ref int[,,] BaseProb => ref Private.generatedLevelTable(generator);
        public ref int[,,] MP_BaseProb => ref Private.generatedRaceLevelTable(generator);
        public ref int[,,] IncProb => ref Private.valueIncreaseTable(generator);
        public ref int[,,] DecProb => ref Private.valueDecreasePercentTable(generator);
        public ref int[,,] MinProb => ref Private.minValueTable(generator);
        // MaxLevelDatas starts from a row of this table and then overwrites some columns with
        // values from BaseProb.
        public ref int[,,] MaxProb => ref Private.maxValueTable(generator);
        public ref int[,] Mode_DecParamIdx => ref Private.columnsToDecreaseByMissionType(generator);
        // Counts the columns at the first read and keeps the result. A later change of
        // Mode_DecParamIdx leaves the counts as they are until this property is assigned.
        public int[] nMode_DecParamsTotCount
        {
            get => GetState(generator).nMode_DecParamsTotCount ??= CountColumns(Private.columnsToDecreaseByMissionType(generator));
            set => GetState(generator).nMode_DecParamsTotCount = value;
        }
        // Kept in State, so a new value belongs to this generator's entry and isn't passed on to
        // the generator.
        public ref string incBaseString => ref GetState(generator).incBaseString;
        public ref string incFinishdString => ref GetState(generator).incFinishdString;
        public ref int[,] Inc_Group => ref Private.columnsByDifficultyGroup(generator);
        // Follows the same rule as nMode_DecParamsTotCount: counted at the first read from
        // Inc_Group, then kept.
        public int[] nInc_GroupTotCount
        {
            get => GetState(generator).nInc_GroupTotCount ??= CountColumns(Private.columnsByDifficultyGroup(generator));
            set => GetState(generator).nInc_GroupTotCount = value;
        }
        // The index is the word length, so s9WordList needs an outer array of at least ten
        // elements. The reference is to the element, and assigning replaces the whole list of that
        // length in the generator.
        public ref string[] s3WordList => ref Private.wordsByLength(generator)[3];
        public ref string[] s4WordList => ref Private.wordsByLength(generator)[4];
        public ref string[] s5WordList => ref Private.wordsByLength(generator)[5];
        public ref string[] s6WordList => ref Private.wordsByLength(generator)[6];
        public ref string[] s7WordList => ref Private.wordsByLength(generator)[7];
        public ref string[] s8WordList => ref Private.wordsByLength(generator)[8];
        public ref string[] s9WordList => ref Private.wordsByLength(generator)[9];
        // Reads the table for normal levels, but the use of race words still depends on whether a
        // race is running, not on this choice of table.
        public Mission StarterLevelDatas(int selectedLevel, int givenMode, int givenBaseLevel) =>
            CreatePredefinedLevel(generator, Private.predefinedLevelTable(generator), ChooseKind(selectedLevel, givenMode, givenBaseLevel));
        public Mission LevelGenerationDatas(int selectedLevel, int givenMode, int givenBaseLevel) =>
            generator.GenerateLevel(ChooseKind(selectedLevel, givenMode, givenBaseLevel));
        public string selectWordsBasedGivenLength(int wordLen) => Private.ChooseRandomWord(generator, wordLen);
        // The text is stored in the mission and doesn't follow later changes, so this has to be
        // called again after the items change.
        public void ConvertArrayToString(Mission pMission) => pMission.ItemDetailsText = MissionItemSerializer.FormatItems(pMission);
        public void GetArrayFromString(Mission pMission) => MissionItemSerializer.TryParseItems(pMission);

        // Programs can also pass the level by reference.
        public void ConvertArrayToString(ref Mission pMission) => generator.ConvertArrayToString(pMission);
        // The reference is only used to reach the mission. The object itself is changed, and the
        // caller's variable keeps pointing to it.
        public void GetArrayFromString(ref Mission pMission) => generator.GetArrayFromString(pMission);
        public void RegenerateStarterLevelsWithRemoteValues(int level, ref Mission pMission, int factor) =>
            generator.RegenerateStarterLevelsWithRemoteValues(level, pMission, factor);
        public void RegenerateLevelsWithRemoteValues(int level, ref Mission pMission, int factor, int modeVal, int baselevel) =>
            generator.RegenerateLevelsWithRemoteValues(level, pMission, factor, modeVal, baselevel);
        public void ResetStarterLevelsWithRemoteValues(ref Mission pMission, int factor) => generator.ResetStarterLevelsWithRemoteValues(pMission, factor);
        public void ResetLevelsWithRemoteValues(ref Mission pMission, int factor) => generator.ResetLevelsWithRemoteValues(pMission, factor);
    }

    // Calculates the type and the variant from the level index if they aren't given (−1).
    private static LevelKind ChooseKind(int levelIndex, int givenMode, int givenBaseLevel)
    {
        // Evaluated even if both other values are given, so the index has to be acceptable to
        // FromCode in that case too.
        LevelKind kind = LevelKind.FromCode(levelIndex);
        // Each given value replaces only its own part. With a givenMode of 2 and a givenBaseLevel
        // of −1, the type is 2 while the variant still comes from the index.
        return new(givenMode == LevelGenerator.MissingTableValue ? kind.Type : (MissionType)givenMode, givenBaseLevel == LevelGenerator.MissingTableValue ? kind.Variant : givenBaseLevel);
    }

    // Both kinds of predefined levels have five words during a race, and one word otherwise.
    private static Mission CreatePredefinedLevel(LevelGenerator generator, int[,,] table, LevelKind kind) =>
        Private.CreateLevelFromTable(generator, table, kind, usesRaceWords: PelloranGame.CurrentOrUnused.RaceManager.CurrentRace.IsInRace);

    /// <summary>
    /// Returns one count for each row of the table, so a table without rows gives an empty array.
    /// The number comes from GetColumnsOfGroup and not from the row's length, so entries that this
    /// method leaves out aren't counted.
    /// </summary>
    private static int[] CountColumns(int[,] columnGroups) =>
        [.. Enumerable.Range(0, columnGroups.GetLength(0)).Select(group => Private.GetColumnsOfGroup(null, columnGroups, group).Count())];

    private sealed class State
    {
        /// <summary>
        /// Null means not counted yet, which is how the property knows that it still has to do so.
        /// A group without columns is a count of 0 inside the array.
        /// </summary>
        public int[]? nMode_DecParamsTotCount;
        /// <summary>
        /// Each new State starts with the generator's constants, and is created when one of its
        /// values is first accessed.
        /// </summary>
        public string incBaseString = LevelGenerator.NoDifficultyIncreaseFlags;
        public string incFinishdString = LevelGenerator.AllDifficultyIncreaseFlags;
        public int[]? nInc_GroupTotCount;
    }

    /// <summary>
    /// Associates values with a generator without keeping it alive. Each generator has its own
    /// State, so a change to one doesn't affect another.
    /// </summary>
    private static readonly ConditionalWeakTable<LevelGenerator, State> states = [];
    private static State GetState(LevelGenerator generator) => states.GetOrCreateValue(generator);

    /// <summary>
    /// Accessors are bound by name and signature at run time. After renaming a table or changing a
    /// method's parameters in LevelGenerator, the matching declaration here has to change too,
    /// although the compiler won't ask for it.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int[,,] generatedRaceLevelTable(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref int[,,] generatedLevelTable(LevelGenerator owner);
        [UnsafeAccessor(Method)] public static extern string ChooseRandomWord(LevelGenerator owner, int length);
        [UnsafeAccessor(Method)] public static extern Mission CreateLevelFromTable(LevelGenerator owner, int[,,] table, LevelKind kind, bool usesRaceWords);
        [UnsafeAccessor(Field)] public static extern ref int[,] columnsToDecreaseByMissionType(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref int[,,] valueDecreasePercentTable(LevelGenerator owner);
        /// <summary>
        /// The default for keepsItem belongs to this declaration. A call that omits it, as in
        /// MaxLevelDatas, passes false whatever default the generator's own method has.
        /// </summary>
        [UnsafeAccessor(Method)]
        public static extern void FillLevelFromRow(LevelGenerator owner, Mission level, ReadOnlySpan<int> row, LevelKind kind, bool usesRaceWords, bool keepsItem = false);
        /// <summary>
        /// The first parameter only tells the runtime which type declares the static method, so
        /// callers pass null.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern IEnumerable<LevelColumn> GetColumnsOfGroup(LevelGenerator? type, int[,] columnGroups, int group);
        [UnsafeAccessor(StaticMethod)] public static extern Span<int> GetRow(LevelGenerator? type, int[,,] table, LevelKind kind);
        [UnsafeAccessor(Field)] public static extern ref int[,] columnsByDifficultyGroup(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref int[,,] valueIncreaseTable(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref int[,,] maxValueTable(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref int[,,] minValueTable(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref int[,,] predefinedRaceLevelTable(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref int[,,] predefinedLevelTable(LevelGenerator owner);
        [UnsafeAccessor(Field)] public static extern ref string[][] wordsByLength(LevelGenerator owner);
    }
}

/// <summary>
/// The numbers follow from the order, from 0 for INC_Target to 4 for INC_missionBased, so inserting
/// a value in the middle renumbers those after it.
/// </summary>
public enum INCREMENT_DATAS { INC_Target, INC_obstacleGroup1, INC_obstacleGroup2, INC_playerIncGroup, INC_missionBased }

/// <summary>
/// The values, for expressions such as `LevelGenerator.INCREMENT_DATAS.INC_obstacleGroup1`. An enum can't be nested in a class from outside.
/// </summary>
public readonly struct IncrementDatas
{
    /// <summary>
    /// These have to be instance properties, because LevelGenerator.INCREMENT_DATAS returns a
    /// value, and C# doesn't allow static members to be reached through one.
    /// </summary>
    public INCREMENT_DATAS INC_Target => INCREMENT_DATAS.INC_Target;
    public INCREMENT_DATAS INC_obstacleGroup1 => INCREMENT_DATAS.INC_obstacleGroup1;
    public INCREMENT_DATAS INC_obstacleGroup2 => INCREMENT_DATAS.INC_obstacleGroup2;
    public INCREMENT_DATAS INC_playerIncGroup => INCREMENT_DATAS.INC_playerIncGroup;
    public INCREMENT_DATAS INC_missionBased => INCREMENT_DATAS.INC_missionBased;
}
