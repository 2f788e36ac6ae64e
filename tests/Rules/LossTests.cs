using Game;
using static Game.CatchingModeTypes;
using static Game.MissionTypes;

namespace Tests.Rules;

/// <summary>Checks each way to lose a run: the hero's animation, the message, and whether a revive is offered.</summary>
public sealed class LossTests : RulesGame
{
    public enum Way { Hit, Pit, Wall, Energy, Time, Distance, Passed }

    [Theory]
    [InlineData(Way.Hit, "RunToStop", null, true)]
    [InlineData(Way.Pit, "PitFall", null, true)]
    [InlineData(Way.Wall, "RunToStop", null, true)]
    [InlineData(Way.Energy, "looser", "OutOfEnergy", true)]
    [InlineData(Way.Time, "looser", "TimeUp", false)]
    [InlineData(Way.Distance, "looser", "DistanceExceed", false)]
    [InlineData(Way.Passed, "RunToStop", null, false)] // at the gate
    public void Each_way_to_lose_a_run_has_its_own_end(Way way, string clip, string? why, bool mayGoOn)
    {
        OpenHomeScreen();
        Hero.dLiftTime_of_WordFindingMode = 1000;
        Begin(new()
        {
            nMissionType = (int)(way switch { Way.Energy => MT_WordFinding, Way.Time or Way.Distance => MT_Catching, _ => MT_Collection }), WordTobeFind = "TOWN",
            nCollectionInnerItemType = 1, nTargetCount = 1000, nCatchingInnerItemType = (int)(way == Way.Time ? CT_Time : CT_Dist), HeroStartEnergy = 100, nLevelStarCount = -1,
        });
        Lose(way);

        bool explained = false, offered = false;
        while (QEL_GameView.CurrentScreen != ScreenModes.Screen_GameOverScreen)
        {
            Step();
            if (!QEL_Hero.bGameOver) continue;
            if (!offered) Assert.True(QEL_AnimStatesCntrler.HeroAnimator!.IsInState(clip) || QEL_AnimStatesCntrler.HeroAnimator.IsChangingState, QEL_AnimStatesCntrler.HeroAnimator.CurrentStateName);
            explained |= QEL_GameView.DistanceExceedCanvas is { IsVisible: true } notice && notice.Get<DistanceExceededScript>()!.contentTxt!.Value == QEL_Hero.pQelTranslator!.getString(why ?? "");
            offered |= QEL_GameView.CurrentScreen == ScreenModes.Screen_SurviveScreen;
        }
        Assert.Equal((why is not null, mayGoOn), (explained, offered));

        StepSeconds(3); // behind the result, the hero still shakes his head
        Assert.Equal(1, Hero.pMissionData.nRetryCount);
    }

    private static void Lose(Way way)
    {
        QEL_PathInfo p = Hero.PlayerObj;
        switch (way)
        {
            case Way.Hit:
                PlaceObject(QEL_Constants.Tag_DynamicObj, "203");
                break;
            case Way.Pit:
                p.pObj.ObjListInCurPathOfHero.Add(new(0, p.currentPathIndex, p.fDistFrmStrtPnt + 2, 0)
                {
                    objType = (int)Collision_Based_Anim_Type.Collision_Type_Pit, fLength = 1.4f, fWidth = 0.9f, fHeight = 0.1f,
                });
                break;
            case Way.Wall:
                Hero.PlaceHeroOnStreet(Enumerable.Range(0, 30).First(street => !StreetMap.Town.GetNextStreet(street, false, 0).Exists), false);
                break;
            case Way.Energy:
                p.nEnergyMeter = 0.01f;
                break;
            case Way.Time or Way.Distance:
                Hero.pMissionData.nTargetCount = 3;
                break;
            case Way.Passed:
                Hero.nNoOfCollectionObjHeroCrossed = 2000;
                break;
        }
    }
}
