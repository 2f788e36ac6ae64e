using System.Reflection;
using Engine;
using Game;

namespace Tests.Characters;

public sealed class GivenNameTests : ChaseGame
{
    private const BindingFlags Given = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    [Fact]
    public void Public_properties_can_be_read_on_the_home_screen()
    {
        OpenHomeScreen();
        AssertAllReadable([Hero.PlayerObj, Hero.PlayerObj.pObj, Hero.TchObj, .. AllComponents]);
    }

    [Fact]
    public void Public_properties_can_be_read_during_a_chase()
    {
        BeginChase();
        Follow(seconds: 2);
        AssertAllReadable([Hero.PlayerObj, Hero.PlayerObj.pObj, .. AllComponents]);

        QEL_PathInfo p = Hero.PlayerObj;
        QEL_AIPlayerData record = Hero.pAIPlayerData[Hero.nAIPlayerIndex];
        Assert.Equal((record.MinSpeed, record.SpdAccelerationFactor, Hero.pHeroData[Hero.nHeroIndex].HeroStamina), (p.MinSpeed, p.SpeedAccelerationFactor, p.Stamina));
        Assert.Equal((Robber.BaseSpeed, record.prevSpdProPortion, 90), (Robber.setSpeed, Robber.prevSpeedProportion, Robber.EnergyLevelsArr[0]));
        Assert.Equal(Robber.speed, QEL_AIPlayer.fCurVelocity, 0.2f);
        Assert.Equal("206 15", $"{QEL_ObjPlacing._Two_LaneSlide[0].Name} {QEL_ObjPlacing._Two_LaneSlide.Length}");
        Assert.Equal(QEL_ObjPlacing.tPos, QEL_MovingObjPlacing.Car_IceVan.Position);
    }

    [Fact]
    public void Some_properties_can_be_read_before_language_and_settings_are_loaded() =>
        Assert.Equal(("Failed", Server.GetPageLink("/install")), (QEL_Constants.MP_Failed, QEL_GameView.smsShareUrl));

    /// <summary>
    /// Other code may write to some properties whose value is calculated, such as counts and whether the player has pressed Play.
    /// </summary>
    [Fact]
    public void Writing_to_calculated_properties_changes_nothing()
    {
        OpenHomeScreen();
        Hero.nBezierAnimUIelementCount = QEL_GameView.nDailyChallengeCount = 7;
        QEL_MP_NetworkManager.playBtnClicked = QEL_GameView.pMultiplayerManager.bMP_PlayBtnClicked = true;
        Assert.Equal((0, Hero.pQEL_DailyChallenge.Count + 1), (Hero.nBezierAnimUIelementCount, QEL_GameView.nDailyChallengeCount));
        Assert.Equal((false, false), (QEL_MP_NetworkManager.playBtnClicked, QEL_GameView.pMultiplayerManager.bMP_PlayBtnClicked));
    }

    // All components, including those of hidden screens.
    private static IEnumerable<Component> AllComponents => Scene.RootObjects.SelectMany(static top => top.FindAllInChildren<Component>(includeHidden: true));

    // Reads all public properties. Of classes without an instance, only the static ones are read.
    private static void AssertAllReadable(object[] instances)
    {
        var failures = new List<string>();
        foreach (Type type in typeof(QEL_Hero).Assembly.GetTypes().Where(static type => type.IsPublic && !type.ContainsGenericParameters))
            foreach (PropertyInfo name in type.GetProperties(Given))
            {
                object? of = instances.FirstOrDefault(one => one.GetType() == type);
                if (name.PropertyType.IsByRef || name.GetIndexParameters().Length > 0 || of is null && !name.GetMethod!.IsStatic) continue;
                try { name.GetValue(of); }
                catch (TargetInvocationException error) { failures.Add($"{type.Name}.{name.Name}: {error.InnerException!.Message}"); }
            }
        Assert.True(failures.Count == 0, string.Join('\n', failures));
    }
}
