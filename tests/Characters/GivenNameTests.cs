using System.Reflection;
using Engine;
using Game;

namespace Tests.Characters;

public sealed class GivenNameTests : ChaseGame
{
    private const BindingFlags Given = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    [Fact]
    public void A_name_for_which_only_others_ask_answers_at_home()
    {
        ComeHome();
        AllAnswer([Hero.PlayerObj, Hero.PlayerObj.pObj, Hero.TchObj, .. Parts]);
    }

    [Fact]
    public void And_in_a_chase()
    {
        BeginChase();
        Follow(seconds: 2);
        AllAnswer([Hero.PlayerObj, Hero.PlayerObj.pObj, .. Parts]);

        QEL_PathInfo p = Hero.PlayerObj;
        QEL_AIPlayerData record = Hero.pAIPlayerData[Hero.nAIPlayerIndex];
        Assert.Equal((record.MinSpeed, record.SpdAccelerationFactor, Hero.pHeroData[Hero.nHeroIndex].HeroStamina), (p.MinSpeed, p.SpeedAccelerationFactor, p.Stamina));
        Assert.Equal((Robber.BaseSpeed, record.prevSpdProPortion, 90), (Robber.setSpeed, Robber.prevSpeedProportion, Robber.EnergyLevelsArr[0]));
        Assert.Equal(Robber.speed, QEL_AIPlayer.fCurVelocity, 0.2f);
        Assert.Equal("206 15", $"{QEL_ObjPlacing._Two_LaneSlide[0].Name} {QEL_ObjPlacing._Two_LaneSlide.Length}");
        Assert.Equal(QEL_ObjPlacing.tPos, QEL_MovingObjPlacing.Car_IceVan.Position);
    }

    [Fact]
    public void Some_answer_before_language_and_settings_are_there() =>
        Assert.Equal(("Failed", Server.Link("/install")), (QEL_Constants.MP_Failed, QEL_GameView.smsShareUrl));

    /// <summary>What tells how many there are, or that he has pressed Play, could always be written by whoever brought it about.</summary>
    [Fact]
    public void What_others_write_can_be_written_and_changes_nothing()
    {
        ComeHome();
        Hero.nBezierAnimUIelementCount = QEL_GameView.nDailyChallengeCount = 7;
        QEL_MP_NetworkManager.playBtnClicked = QEL_GameView.pMultiplayerManager.bMP_PlayBtnClicked = true;
        Assert.Equal((0, Hero.pQEL_DailyChallenge.Count + 1), (Hero.nBezierAnimUIelementCount, QEL_GameView.nDailyChallengeCount));
        Assert.Equal((false, false), (QEL_MP_NetworkManager.playBtnClicked, QEL_GameView.pMultiplayerManager.bMP_PlayBtnClicked));
    }

    // Those of all screens too, shown or not.
    private static IEnumerable<Component> Parts => Scene.Top.SelectMany(static top => top.AllBelow<Component>(hidden: true));

    // Classes that nobody has made are asked for what all of them share.
    private static void AllAnswer(object[] made)
    {
        var silent = new List<string>();
        foreach (Type type in typeof(QEL_Hero).Assembly.GetTypes().Where(static type => type.IsPublic && !type.ContainsGenericParameters))
            foreach (PropertyInfo name in type.GetProperties(Given))
            {
                object? of = made.FirstOrDefault(one => one.GetType() == type);
                if (name.PropertyType.IsByRef || name.GetIndexParameters().Length > 0 || of is null && !name.GetMethod!.IsStatic) continue;
                try { name.GetValue(of); }
                catch (TargetInvocationException slip) { silent.Add($"{type.Name}.{name.Name}: {slip.InnerException!.Message}"); }
            }
        Assert.True(silent.Count == 0, string.Join('\n', silent));
    }
}
