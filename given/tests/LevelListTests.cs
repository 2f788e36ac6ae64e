/*
 * Checks generated and predefined levels. The generator writes its results into the player's
 * folder, so the first test reads the files back, after the matching call has written each of
 * them.
 */
using Engine;
using Game;
using Tests.Run;

namespace Tests.Given;

public sealed class LevelListTests : TownGame
{
    [Fact]
    public void Generated_levels_do_not_repeat_within_ten_levels()
    {
        OpenHomeScreen();
        Game.select_LevelGenerationDatas();
        // The file is a single list in braces, separated by commas.
        int[] levelCodes = Array.ConvertAll(File.ReadAllText(Path.Combine(PlayerFiles.FolderPath, "Info/GeneratedLevels.txt")).Trim('{',
            '}').Split(','), static levelCode => (int)ParseNumber(levelCode));
        Assert.Equal(2000, levelCodes.Length);
        // Each code is compared with up to ten before it; at index 3 these are only the first
        // three.
        for (int i = 1; i < levelCodes.Length; i++) Assert.DoesNotContain(levelCodes[i], levelCodes[Math.Max(0, i - 10)..i]);

        Game.write_GeneratedDatasInfo();
        Assert.Equal("35,9,MT_Challenges,4,0", File.ReadLines(Path.Combine(PlayerFiles.FolderPath, "Info/GeneratedLevelInfo.txt")).First());
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 5)]
    public void Predefined_word_levels_have_five_words_only_during_a_race(bool isRace, int wordCount)
    {
        OpenHomeScreen();
        Game.RaceManager.CurrentRace.bMultiPlayerMode = isRace;
        LevelGenerator generator = Game.pQEL_LevGenerator;
        // A level without words counts as one, so only races demand five filled entries.
        foreach (Mission level in (Mission[])[generator.StarterLevelDatas(0, 3, 0), generator.StarterLevelDatas_Multiplayer(0, 3, 0)])
            Assert.Equal(wordCount, Math.Max(1, level.MP_WordTobeFind.Count(static word => word.Length > 0)));
    }
}
