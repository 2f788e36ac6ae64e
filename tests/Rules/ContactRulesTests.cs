using Engine;
using Game;
using static Game.QEL_Constants;

namespace Tests.Rules;

public sealed class ContactRulesTests : RulesGame
{
    [Fact]
    public void Each_obstacle_has_its_own_fall_unless_the_hero_is_protected()
    {
        OpenHomeScreen();
        foreach ((string tag, string name, string expectedClip) in new[]
        {
            (Tag_DynamicObj, "100", "GameOver"), (Tag_DynamicObj, "203", "RunToStop"), (Tag_DynamicObj, "607", "RunToStop"),
            (Tag_DynamicObj, "401", "RunToStop"), (Tag_DynamicObj, "Brick29", "FallBack"), (Tag_DynamicObj, "a name", "GameOver"),
            (Tag_SingleLaneHeroObj, "1901", "FallBack"), (Tag_SingleLanePassingObj, "Drop", "GameOver"),
            (Tag_SingleLanePassingObj, "Lift_1", "FallBack"), (Tag_SplPowers, "905", "FallBack"), (Tag_SplPowers, "906", "GameOver"),
            (Tag_MissionFailedGate, "EndGate", "RunToStop"),
        })
        {
            BeginMission();
            Hero.bInvisibleMode = true;
            SceneObject obstacle = PlaceObject(tag, name);
            StepSeconds(0.4);
            Assert.Equal(tag == Tag_MissionFailedGate, QEL_Hero.bGameOver);

            if (!QEL_Hero.bGameOver)
            {
                Hero.bInvisibleMode = false;
                obstacle = PlaceObject(tag, name);
                StepSeconds(0.4);
            }
            Assert.True(QEL_Hero.bGameOver, $"{tag} {name} does nothing");
            Assert.True(QEL_AnimStatesCntrler.HeroAnimator!.IsInState(expectedClip), $"{tag} {name}");
            obstacle.Destroy();
        }
    }

    [Fact]
    public void Every_object_is_visible_and_every_obstacle_has_a_sound_and_the_right_size()
    {
        OpenHomeScreen();
        QEL_ObjPlacing.objDestruction();
        foreach (ObjectTableRow row in ObjectTable.Current.Rows.Where(static row => !row.HasFixedPlace && row.Id is < 800 or >= 900))
        {
            List<QEL_ObjInfo> placedObjects = [row.CreateStreetObject(StreetMap.HomeStreetIndex, 10, 0, default, row.MinGap, 0)];
            if (row.Id >= 900) QEL_ObjPlacing.splPowersPlacing(ref placedObjects);
            else QEL_ObjPlacing.objPlaceAtRuntime(ref placedObjects);
            SceneObject? sceneObject = QEL_ObjPlacing.dynObjList.Concat(QEL_ObjPlacing.splPowersInstanceList).SingleOrDefault();
            Assert.True(sceneObject?.FindInChildren<MeshRenderer>() is { Object.IsVisible: true }, $"{row.Name} is not visible");
            if (sceneObject.Tag == Tag_DynamicObj)
            {
                Assert.True(Fall.CausedBy(row.Id).Sound != SoundIdx.Sound_None, $"a collision with {row.Name} makes no sound");
                BoxCollider collider = sceneObject.Get<BoxCollider>()!;
                float underside = collider.Center.Y - collider.Size.Y / 2;
                float top = collider.Center.Y + collider.Size.Y / 2;
                Assert.True(
                    new[] { collider.Size.X - row.SizeAcrossStreet, underside - row.UndersideHeight, top - row.Height }
                        .All(static deviation => MathF.Abs(deviation) < 0.001f),
                    $"{row.Name} is {collider.Size.X} wide and reaches from {underside} to {top}, not as its row says");
            }
            QEL_ObjPlacing.objDestruction();
            QEL_ObjPlacing.splPowersobjDestruction();
        }
    }

    [Theory]
    [InlineData(CollectionItemTypes.Coins)]
    [InlineData(CollectionItemTypes.Rings)]
    public void Collected_items_do_not_come_back_when_the_street_is_filled_again(CollectionItemTypes itemType)
    {
        OpenHomeScreen();
        BeginMission(new() { nMissionType = (int)MissionTypes.MT_Collection, nCollectionInnerItemType = (int)itemType, nTargetCount = 1000 });
        QEL_PathInfo heroPath = Hero.PlayerObj;
        float distance = heroPath.fDistFrmStrtPnt + 1.5f;
        List<QEL_ObjInfo> placedItems = heroPath.pObj.missionObj_PlacedDetails;
        placedItems.Add(new()
        {
            nPathId = heroPath.currentPathIndex, fDistFrmStrtPnt = distance, objID = (int)itemType, fHeight = 0.3f,
            ObjPos = heroPath.GetObjectPose(heroPath.currentPathIndex, distance, Hero.offset_Laneoffset).Position,
        });
        QEL_ObjPlacing.CollectionItemPlacing(ref placedItems);
        StepSeconds(1);
        Assert.Equal(1, Hero.nCollectedItemCount);
        QEL_ObjPlacing.collectionItemsDestruction();
        QEL_ObjPlacing.CollectionItemPlacing(ref placedItems);
        Assert.Empty(QEL_ObjPlacing.missionObjInstanceList);
    }

    [Fact]
    public void Each_power_up_has_an_effect_and_a_pause_delays_its_end()
    {
        OpenHomeScreen();
        foreach (SplPowerId power in Enum.GetValues<SplPowerId>())
        {
            BeginMission();
            SceneObject pickup = PlaceObject(Tag_SplPowers, $"{(int)power}");
            StepSeconds(0.6);
            pickup.Destroy(); // traps don't disappear by themselves
            Assert.True(Hero.bSplPowersActivated || QEL_Hero.bGameOver || Hero.PlayerObj.bEnergyMeterChangesinBezier, $"{power} does nothing");
            if (!Hero.bSplPowersActivated) continue;

            QEL_DisplayProperties timerDisplay = Assert.Single(QEL_GameView.pQelDispProp);
            float startTime = timerDisplay.fStrtTime;
            Hero.ShiftTimersByPause(5);
            Assert.True(timerDisplay.fStrtTime == startTime + 5, $"{power} runs on in a pause");
            Hero.ShiftTimersByPause(-5 - timerDisplay.fTotTime); // as if its time had passed
            StepFrames(2);
            Assert.False(Hero.bSplPowersActivated, $"{power} never ends");
        }
    }

    [Fact]
    public void Hero_holds_the_magnet_while_it_works()
    {
        OpenHomeScreen();
        BeginMission();
        PlaceObject(Tag_SplPowers, "900");
        StepSeconds(1);
        Assert.True(Hero._Go_Magnet!.IsVisible);
        StepSeconds(QEL_GameView.fUpdateMagnetPowerOnHitonly);
        Assert.False(Hero.bMagnet || Hero._Go_Magnet.IsVisible);
    }

    [Fact]
    public void Hero_flickers_before_his_shield_ends_although_it_was_upgraded_meanwhile()
    {
        OpenHomeScreen();
        BeginMission();
        PlaceObject(Tag_SplPowers, "907");
        StepSeconds(1);
        Material? shieldMaterial = Hero.pHero_MeshRenderer!.Material;
        fInvisbleMode_TotTime += 5;
        int flickerCount = 0;
        for (Material? previousMaterial = shieldMaterial; Hero.bInvisibleMode; previousMaterial = Hero.pHero_MeshRenderer.Material)
        {
            StepFrames();
            if (Hero.bInvisibleMode && previousMaterial == shieldMaterial && Hero.pHero_MeshRenderer.Material != shieldMaterial) flickerCount++;
        }
        Assert.Equal(3, flickerCount);
    }

    [Fact]
    public void Hero_cannot_fall_twice_or_while_he_holds_the_robber()
    {
        OpenHomeScreen();
        BeginMission();
        Hero.nAIPlayerActionState = 2;
        PlaceObject(Tag_DynamicObj, "203");
        StepSeconds(0.4);
        Assert.False(QEL_Hero.bGameOver);

        Hero.nAIPlayerActionState = 0;
        PlaceObject(Tag_DynamicObj, "203");
        StepSeconds(0.4);
        PlaceObject(Tag_SingleLanePassingObj, "Lift", ahead: 0);
        StepSeconds(0.2);
        Assert.True(QEL_AnimStatesCntrler.HeroAnimator!.IsInState("RunToStop"));
    }
}
