using Engine;
using Game;
using static Game.CatchingMode;
using static Game.MissionType;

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
        MissionType missionType = cause switch
        {
            LossCause.Energy => Word,
            LossCause.Time or LossCause.Distance => Catch,
            _ => Collection,
        };
        BeginMission(new()
        {
            Type = missionType, Target = 1000, HasRobber = missionType == Catch, HeroStartEnergy = 100, RobberStartEnergy = 100, StarCount = -1,
            Word = "TOWN", MissingLetterPercent = 55, LettersPer20Meters = 4,
            CollectionItemType = CollectionItemType.Diamond, ItemPercent = 1, CatchingMode = cause == LossCause.Time ? Time : Distance,
        });
        bool canHappenWithShield = cause is not (LossCause.Hit or LossCause.Pit or LossCause.Wall);
        if (canHappenWithShield) Run.ActivePowerUps.Start(PowerUpKind.Shield);
        CauseLoss(cause);

        bool wasExplained = false, wasReviveOffered = false;
        while (Screens.CurrentScreen != GameScreen.GameOver)
        {
            StepFrames();
            if (!Run.IsOver) continue;
            Assert.False(Run.Protection.HasPaleLook, "the shield has ended, but the hero is still pale");
            if (!wasReviveOffered)
                Assert.True(Hero.AnimationControl.Animator!.IsInState(expectedClip) || Hero.AnimationControl.Animator.IsChangingState,
                    Hero.AnimationControl.Animator.CurrentStateName);
            wasExplained |= Screens.LossReasonPanel.Object is { IsVisible: true } messageCanvas
                && messageCanvas.Get<LossReasonPanel>()!.MessageText!.Value == Texts.Get(messageKey ?? "");
            wasReviveOffered |= Screens.CurrentScreen == GameScreen.Revive;
        }
        Assert.Equal((messageKey is not null, offersRevive), (wasExplained, wasReviveOffered));

        StepSeconds(3); // behind the result, the hero still shakes his head
        Assert.Equal(1, Run.Mission.FailedRunCount);
    }

    [Fact]
    public void Hit_at_a_dead_end_is_heard_when_the_hero_reaches_the_wall()
    {
        OpenHomeScreen();
        StartRun();
        CauseLoss(LossCause.Wall);
        while (!Run.IsOver)
        {
            ClearStreets();
            StepFrames();
        }
        Assert.DoesNotContain(SoundInstance.StartedSounds, IsTumble);
        StepSeconds(0.3f);
        Assert.Contains(SoundInstance.StartedSounds, IsTumble);

        static bool IsTumble(SoundInstance sound) => sound.Clip.Name == "humanroll";
    }

    private static void CauseLoss(LossCause cause)
    {
        RunnerPath heroPath = Hero.Path;
        switch (cause)
        {
            case LossCause.Hit:
                PlaceObject(Constants.ObstacleTag, "203");
                break;
            case LossCause.Pit:
                Run.ObjectsAhead.StreetObjects.Add(new(0, heroPath.CurrentStreetIndex, heroPath.DistanceOnStreet + 2, 0)
                {
                    Kind = StreetObjectKind.Pit, SizeAcrossStreet = 1.4f, SizeAlongStreet = 0.9f, Height = 0.1f,
                });
                break;
            case LossCause.Wall:
                Game.PlaceHeroOnStreet(Enumerable.Range(0, 30).First(street => !StreetMap.Town.GetNextStreet(street, false, Side.Straight).Exists), false);
                break;
            case LossCause.Energy:
                HeroEnergy = 0.01f;
                break;
            case LossCause.Time or LossCause.Distance:
                Run.Mission.Target = 3;
                break;
            case LossCause.PassedItems:
                for (int passedItem = 0; passedItem < 2000; passedItem++) Run.MissionProgress.CountPassedObject();
                break;
        }
    }
}
