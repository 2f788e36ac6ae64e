using System.Numerics;
using Engine;
using Game;
using static Game.Constants;

namespace Tests.Rules;

public sealed class ContactRulesTests : RulesGame
{
    [Fact]
    public void Each_obstacle_has_its_own_fall_unless_the_hero_is_protected()
    {
        OpenHomeScreen();
        foreach ((string tag, string name, string expectedClip) in new[]
        {
            (ObstacleTag, "100", "GameOver"), (ObstacleTag, "203", "RunToStop"), (ObstacleTag, "607", "RunToStop"),
            (ObstacleTag, "401", "RunToStop"), (ObstacleTag, "Brick29", "FallBack"), (ObstacleTag, "a name", "GameOver"),
            (AlleyObstacleTag, "1901", "FallBack"), (PorterTag, "Drop", "GameOver"),
            (PorterTag, "Lift_1", "FallBack"), (PowerUpTag, "905", "FallBack"), (PowerUpTag, "906", "GameOver"),
            (EndGateTag, "EndGate", "RunToStop"),
        })
        {
            BeginMission();
            Run.ActivePowerUps.Start(PowerUpKind.Shield);
            SceneObject obstacle = PlaceObject(tag, name);
            StepSeconds(0.4);
            Assert.Equal(tag == EndGateTag, Run.IsOver);

            if (!Run.IsOver)
            {
                Run.EndPowerUps();
                obstacle = PlaceObject(tag, name);
                StepSeconds(0.4);
            }
            Assert.True(Run.IsOver, $"{tag} {name} does nothing");
            Assert.True(Hero.AnimationControl.Animator!.IsInState(expectedClip), $"{tag} {name}");
            obstacle.Destroy();
        }
    }

    [Fact]
    public void Every_object_is_visible_and_every_obstacle_has_a_sound_and_the_right_size()
    {
        OpenHomeScreen();
        Town.ShownObstacles.Hide(Run.Throws.HeldObject);
        foreach (ObjectTableRow row in ObjectTable.Current.Rows.Where(static row => !row.HasFixedPlace && row.Id is < 800 or >= 900))
        {
            List<StreetObject> placedObjects = [row.CreateStreetObject(StreetMap.HomeStreetIndex, 10, 0, default, row.MinGapToNextObject, 0)];
            if (row.Id >= 900) Town.ShownPickups.ShowPowerUps(placedObjects);
            else Town.ShownObstacles.Show(placedObjects, Run.RequestedThrowables);
            SceneObject? sceneObject = Town.ShownObstacles.SceneObjects.Concat(Town.ShownPickups.PowerUps).SingleOrDefault();
            Assert.True(sceneObject?.FindInChildren<MeshRenderer>() is { Object.IsVisible: true }, $"{row.Name} is not visible");
            if (sceneObject.Tag == ObstacleTag)
            {
                Assert.True(FallReaction.CausedBy(row.Id).Sound != SoundEffect.None, $"a collision with {row.Name} makes no sound");
                BoxCollider collider = sceneObject.Get<BoxCollider>()!;
                float underside = collider.LocalCenter.Y - collider.Size.Y / 2;
                float top = collider.LocalCenter.Y + collider.Size.Y / 2;
                Assert.True(
                    new[] { collider.Size.X - row.SizeAcrossStreet, underside - row.UndersideHeight, top - row.Height }
                        .All(static deviation => MathF.Abs(deviation) < 0.001f),
                    $"{row.Name} is {collider.Size.X} wide and reaches from {underside} to {top}, not as its row says");
            }
            Town.ShownObstacles.Hide(Run.Throws.HeldObject);
            Town.ShownPickups.HidePowerUps();
        }
    }

    [Theory]
    [InlineData(CollectionItemType.Coin, "MissionCoins")]
    [InlineData(CollectionItemType.Ring, "3")]
    public void Collected_items_do_not_come_back_when_the_street_is_filled_again(CollectionItemType itemType, string itemName)
    {
        OpenHomeScreen();
        BeginMission(new() { Type = MissionType.Collection, CollectionItemType = itemType, ItemPercent = 1, Target = 1000 });
        RunnerPath heroPath = Hero.Path;
        float distance = heroPath.DistanceOnStreet + 1.5f;
        List<StreetObject> placedItems = Run.PlacedObjects.MissionItems;
        placedItems.Add(new()
        {
            StreetIndex = heroPath.CurrentStreetIndex, DistanceFromStreetStart = distance, Id = (int)itemType, Height = 0.3f,
            Position = StreetMap.Town.GetObjectPose(heroPath.CurrentStreetIndex, distance, Run.Lanes.LaneOffset).Position,
        });
        Town.ShownPickups.ShowMissionItems(placedItems, Run.ActivePowerUps.CoinValue);
        Assert.NotNull(Scene.Find(itemName));
        StepSeconds(1);
        Assert.Equal(1, Run.MissionProgress.ProgressTowardsTarget);
        Town.ShownPickups.HideMissionItems();
        Town.ShownPickups.ShowMissionItems(placedItems, Run.ActivePowerUps.CoinValue);
        Assert.Null(Scene.Find(itemName));
    }

    [Fact]
    public void Hero_takes_only_one_of_two_items_at_the_same_place()
    {
        OpenHomeScreen();
        BeginMission(new() { Type = MissionType.Collection, CollectionItemType = CollectionItemType.Ring, ItemPercent = 1, Target = 1000 });
        SceneObject first = PlaceObject(CollectionItemTag, "3"), second = PlaceObject(CollectionItemTag, "3");
        Assert.Equal(first.Position, second.Position);
        StepSeconds(0.6);
        Assert.Equal(1, Run.MissionProgress.ProgressTowardsTarget);
    }

    // In each attempt, the player pauses one frame later. In one of them, this is the frame in which the hero reaches the object.
    [Theory]
    [InlineData(ObstacleTag)]
    [InlineData(CoinTag)]
    public void Hero_touches_an_object_after_the_pause_and_not_during_it(string tag)
    {
        OpenHomeScreen();
        for (int framesBeforePause = 0; framesBeforePause < 15; framesBeforePause++)
        {
            BeginMission();
            SceneObject touchedObject = PlaceObject(tag, "100");
            StepFrames(framesBeforePause);
            PressKey(Key.Back);
            bool hasTouchedBefore = HasTouchedObject();
            StepSeconds(0.5);
            Assert.Equal(hasTouchedBefore, HasTouchedObject());
            if (Screens.CurrentScreen == GameScreen.Pause) PauseDialogControl.StartResumeCountdown();
            StepSeconds(3.5);
            Assert.True(HasTouchedObject());
            touchedObject.Destroy();
        }

        static bool HasTouchedObject() => Run.IsOver || Run.Score.CoinCount > 0;
    }

    [Fact]
    public void Each_power_up_has_an_effect_and_a_pause_delays_its_end()
    {
        OpenHomeScreen();
        foreach (PowerUpKind power in Enum.GetValues<PowerUpKind>())
        {
            BeginMission();
            SceneObject pickup = PlaceObject(PowerUpTag, $"{(int)power}");
            StepSeconds(0.6);
            pickup.Destroy(); // traps don't disappear by themselves
            Assert.True(Run.ActivePowerUps.IsAnyActive || Run.IsOver || Run.Energy.EnergyWarning.IsActive, $"{power} does nothing");
            if (!Run.ActivePowerUps.IsAnyActive) continue;

            float duration = Assert.Single(Run.ActivePowerUps.InOrderTaken).DurationSeconds;
            Run.PauseControl.SetRunAndSoundsPaused(true);
            StepSeconds(duration);
            Run.PauseControl.SetRunAndSoundsPaused(false);
            StepSeconds(duration - 1);
            Assert.True(Run.ActivePowerUps.IsAnyActive, $"{power} runs on in a pause");
            StepSeconds(1.1);
            Assert.False(Run.ActivePowerUps.IsAnyActive, $"{power} never ends");
        }
    }

    // In this kind of mission, the hero can run out of energy.
    private static Mission CreateWordMission(int heroStartEnergy) => new()
    {
        Type = MissionType.Word, Word = "TOWN", MissingLetterPercent = 55, LettersPer20Meters = 4, HeroStartEnergy = heroStartEnergy, StarCount = -1,
    };

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Bottle_of_an_attacker_costs_energy_unless_the_hero_has_a_shield(bool hasShield)
    {
        OpenHomeScreen();
        BeginMission(CreateWordMission(heroStartEnergy: 100));
        if (hasShield) Run.ActivePowerUps.Start(PowerUpKind.Shield);
        float energyBefore = HeroEnergy;
        PlaceObject("", Attacker.BottleName);
        StepSeconds(2.5);
        Assert.InRange(energyBefore - HeroEnergy, hasShield ? 0 : 0.03f, hasShield ? 0.02f : 0.06f);
    }

    [Fact]
    public void Health_item_that_the_fallen_hero_touches_still_helps_after_his_revive()
    {
        OpenHomeScreen();
        BeginMission(CreateWordMission(heroStartEnergy: 40));
        PlaceObject(ObstacleTag, "203");
        StepSeconds(0.4);
        Assert.True(Run.IsOver);
        PlaceObject(PowerUpTag, $"{(int)PowerUpKind.HealthKit}", ahead: 0);
        StepSeconds(1);
        Run.Revive.BeginRevive(paysWithKeys: false);
        StepSeconds(6);
        Assert.InRange(HeroEnergy, 0.42f, 0.6f);
    }

    [Fact]
    public void Hero_holds_the_magnet_while_it_works()
    {
        OpenHomeScreen();
        BeginMission();
        PlaceObject(PowerUpTag, "900");
        StepSeconds(1);
        SceneObject magnet = Town.StreetEffects.Magnet!;
        Assert.True(magnet.IsVisible);
        StepSeconds(Run.ActivePowerUps.InOrderTaken[0].DurationSeconds);
        Assert.False(Run.ActivePowerUps.IsAnyActive || magnet.IsVisible);
    }

    [Fact]
    public void Hero_flickers_before_his_shield_ends_although_it_was_upgraded_meanwhile()
    {
        OpenHomeScreen();
        BeginMission();
        PlaceObject(PowerUpTag, "907");
        StepSeconds(1);
        MeshRenderer renderer = Hero.Model.FindInChildren<MeshRenderer>()!;
        Material? shieldMaterial = renderer.Material;
        BuyUpgrade(UpgradeKind.Shield);
        int flickerCount = 0;
        for (Material? previousMaterial = shieldMaterial; Run.ActivePowerUps.HasShield; previousMaterial = renderer.Material)
        {
            StepFrames();
            if (Run.ActivePowerUps.HasShield && previousMaterial == shieldMaterial && renderer.Material != shieldMaterial) flickerCount++;
        }
        Assert.Equal(3, flickerCount);
    }

    [Theory]
    [InlineData(3.5f)]
    [InlineData(5.5f)]
    [InlineData(7.7f)]
    public void Hero_falls_in_front_of_a_taxi_and_not_inside_it(float speed)
    {
        const int taxiId = 402;
        OpenHomeScreen();
        for (float ahead = 6; ahead < 6.1f; ahead += 0.02f)
        {
            BeginMission();
            RunnerPath path = Hero.Path;
            float distance = path.DistanceOnStreet + ahead;
            StreetObject taxi = ObjectTable.Current.FindById(taxiId)!.CreateStreetObject(path.CurrentStreetIndex, distance, 0,
                StreetMap.Town.GetObjectPose(path.CurrentStreetIndex, distance, 0), 0, 0);
            Run.PlacedObjects.Obstacles.Add(taxi);
            Town.ShownObstacles.Show([taxi], Run.RequestedThrowables);
            Run.ObjectsAhead.AddNewObjects();
            while (!Run.IsOver)
            {
                Run.Speed.SetSpeed(speed);
                StepFrames();
            }
            Assert.InRange(path.GetDistanceAhead(taxi) - taxi.SizeAlongStreet / 2, -0.04f, 0.15f);
        }
    }

    [Fact]
    public void Porters_appear_a_second_before_a_fast_hero_reaches_them()
    {
        const int alleyIndex = 34;
        const float fastSpeed = 6;
        OpenHomeScreen();
        BeginMission();
        Game.PlaceHeroOnStreet(alleyIndex, isStreetReversed: false);
        SceneObject porterPlace = Town.StreetModels.Streets[alleyIndex].Children.First(static child => child.Tag == PorterTag);
        porterPlace.IsActive = true;
        Town.Porters.PlacePorterPair(porterPlace);
        while (!porterPlace.FindChild("1")!.IsVisible)
        {
            Run.Speed.SetSpeed(fastSpeed);
            StepFrames();
        }
        Assert.Equal(1, Vector3.Distance(Hero.Model.Position, porterPlace.Position) / fastSpeed, 0.05f);
    }

    [Fact]
    public void Hero_cannot_fall_twice()
    {
        OpenHomeScreen();
        BeginMission();
        PlaceObject(ObstacleTag, "203");
        StepSeconds(0.4);
        PlaceObject(PorterTag, "Lift", ahead: 0);
        StepSeconds(0.2);
        Assert.True(Hero.AnimationControl.Animator!.IsInState("RunToStop"));
    }
}
