using System.Collections;
using System.Globalization;
using System.Reflection;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Levels;

public sealed class SetUpTests : TownGame
{
    private const int Record = (int)SavingDataType.SDT_LevelInfo;

    // What a power writes when it begins.
    private static readonly string[] mayDiffer = ["QEL_Hero.fSpd_Inc_PrevSpd", "QEL_Hero.fSpd_Dec_PrevSpd"];

    [Theory]
    [InlineData(3)] // a lesson with a robber
    [InlineData(6)] // to catch him
    [InlineData(7)] // to hit him
    [InlineData(8)] // to collect things
    public void A_run_finds_nothing_of_the_one_before(int level)
    {
        ComeHome();
        Begin(level);

        // The first run of the next start meets the same level.
        Start.Fresh();
        ComeHome();
        Begin(level);
        Dictionary<string, string> first = Fields();
        Run();
        Begin(level);
        Dictionary<string, string> second = Fields();
        string[] left = [.. first.Keys.Except(mayDiffer).Where(name => first[name] != second[name]).Select(name => $"{name}: {first[name]}, then {second[name]}")];
        Assert.True(left.Length == 0, string.Join('\n', left));
    }

    private static void Begin(int level)
    {
        Hero.sysRandom = new(7);
        QEL_GameView.mission_ButtonEvents(level);
        QEL_Hero.bMissionIntro = true;
        QEL_GameView.setScreenMode((int)ScreenModes.Screen_GameScreen);
        QEL_AnimStatesCntrler.nHeroAnimState = (int)Human_Animation_Types.Human_Anim_Running;
    }

    private static void Run()
    {
        var dice = new Dice(5);
        for (int i = 0; i < 60 * 30; i++)
        {
            if (dice.Next(0, 30) == 0) Input.Release((Key)dice.Next(0, 4));
            Step();
        }
    }

    private static Dictionary<string, string> Fields()
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        Dictionary<string, string> values = [];
        foreach (object of in (object[])[Hero, Hero.PlayerObj, Hero.PlayerObj.pObj, typeof(QEL_Constants)])
        {
            Type type = of as Type ?? of.GetType();
            foreach (FieldInfo field in type.GetFields(all))
                if (!field.IsLiteral) values[$"{type.Name}.{field.Name}"] = Text(field.GetValue(of is Type ? null : of));
        }
        return values;
    }

    private static string Text(object? value) => value switch
    {
        null => "",
        double or float when Convert.ToSingle(value, CultureInfo.InvariantCulture) == QEL_Hero.Now => "now",
        string or ValueType => value.ToString()!,
        ICollection list => $"{list.Count} of them",
        _ => "there",
    };
}
