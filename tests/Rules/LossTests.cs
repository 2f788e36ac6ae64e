using Game;
using static Game.CatchingModeTypes;
using static Game.MissionTypes;

namespace Tests.Rules;

/// <summary>Checks each way to lose a run: the hero's animation, the message, and whether a revive is offered.</summary>
public sealed class LossTests : RulesGame
{
    public enum LossCause { Hit, Pit, Wall, Energy, Time, Distance, PassedItems }

    [Theory]
    [InlineData(LossCause.Hit, "RunToStop", null, true)]
    [InlineData(LossCause.Pit, "PitFall", null, true)]
    [InlineData(LossCause.Wall, "RunToStop", null, true)]
    [InlineData(LossCause.Energy, "looser", "OutOfEnergy", true)]
    [InlineData(LossCause.Time, "looser", "TimeUp", false)]
    [InlineData(LossCause.Distance, "looser", "DistanceExceed", false)]
    [InlineData(LossCause.PassedItems, "RunToStop", null, false)] // at the gate
    public void Each_way_to_lose_a_run_has_its_own_animation_and_message(LossCause cause, string expectedClip, string? messageKey, bool offersRevive)
    {
        OpenHomeScreen();
        Hero.dLiftTime_of_WordFindingMode = 1000;
        MissionTypes missionType = cause switch
        {
            LossCause.Energy => MT_WordFinding,
            LossCause.Time or LossCause.Distance => MT_Catching,
            _ => MT_Collection,
        };
        BeginMission(new()
        {
            nMissionType = (int)missionType, nTargetCount = 1000, HeroStartEnergy = 100, nLevelStarCount = -1,
            WordTobeFind = "TOWN", nCollectionInnerItemType = 1, nCatchingInnerItemType = (int)(cause == LossCause.Time ? CT_Time : CT_Dist),
        });
        CauseLoss(cause);

        bool wasExplained = false, wasReviveOffered = false;
        while (QEL_GameView.CurrentScreen != ScreenModes.Screen_GameOverScreen)
        {
            StepFrames();
            if (!QEL_Hero.bGameOver) continue;
            if (!wasReviveOffered)
                Assert.True(QEL_AnimStatesCntrler.HeroAnimator!.IsInState(expectedClip) || QEL_AnimStatesCntrler.HeroAnimator.IsChangingState,
                    QEL_AnimStatesCntrler.HeroAnimator.CurrentStateName);
            wasExplained |= QEL_GameView.DistanceExceedCanvas is { IsVisible: true } messageCanvas
                && messageCanvas.Get<DistanceExceededScript>()!.contentTxt!.Value == QEL_Hero.pQelTranslator!.getString(messageKey ?? "");
            wasReviveOffered |= QEL_GameView.CurrentScreen == ScreenModes.Screen_SurviveScreen;
        }
        Assert.Equal((messageKey is not null, offersRevive), (wasExplained, wasReviveOffered));

        StepSeconds(3); // behind the result, the hero still shakes his head
        Assert.Equal(1, Hero.pMissionData.nRetryCount);
    }

    private static void CauseLoss(LossCause cause)
    {
        QEL_PathInfo heroPath = Hero.PlayerObj;
        switch (cause)
        {
            case LossCause.Hit:
                PlaceObject(QEL_Constants.Tag_DynamicObj, "203");
                break;
            case LossCause.Pit:
                heroPath.pObj.ObjListInCurPathOfHero.Add(new(0, heroPath.currentPathIndex, heroPath.fDistFrmStrtPnt + 2, 0)
                {
                    objType = (int)Collision_Based_Anim_Type.Collision_Type_Pit, fLength = 1.4f, fWidth = 0.9f, fHeight = 0.1f,
                });
                break;
            case LossCause.Wall:
                Hero.PlaceHeroOnStreet(Enumerable.Range(0, 30).First(street => !StreetMap.Town.GetNextStreet(street, false, 0).Exists), false);
                break;
            case LossCause.Energy:
                heroPath.nEnergyMeter = 0.01f;
                break;
            case LossCause.Time or LossCause.Distance:
                Hero.pMissionData.nTargetCount = 3;
                break;
            case LossCause.PassedItems:
                Hero.nNoOfCollectionObjHeroCrossed = 2000;
                break;
        }
    }
}
