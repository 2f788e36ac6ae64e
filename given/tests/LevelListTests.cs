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
        int[] levelCodes = Array.ConvertAll(File.ReadAllText(Path.Combine(PlayerFiles.FolderPath, "Info/GeneratedLevels.txt")).Trim('{',
            '}').Split(','), static levelCode => (int)ParseNumber(levelCode));
        Assert.Equal(2000, levelCodes.Length);
        for (int i = 1; i < levelCodes.Length; i++) Assert.DoesNotContain(levelCodes[i], levelCodes[Math.Max(0, i - 10)..i]);

        Game.write_GeneratedDatasInfo();
        Assert.Equal("35,9,MT_Challenges,4,0", File.ReadLines(Path.Combine(PlayerFiles.FolderPath, "Info/GeneratedLevelInfo.txt")).First());
    }
}
