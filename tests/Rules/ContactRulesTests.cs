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
        foreach ((string tag, string name, string clip) in new[]
        {
            (Tag_DynamicObj, "100", "GameOver"), (Tag_DynamicObj, "203", "RunToStop"), (Tag_DynamicObj, "607", "RunToStop"),
            (Tag_DynamicObj, "401", "RunToStop"), (Tag_DynamicObj, "Brick29", "FallBack"), (Tag_DynamicObj, "a name", "GameOver"),
            (Tag_SingleLaneHeroObj, "1901", "FallBack"), (Tag_SingleLanePassingObj, "Drop", "GameOver"),
            (Tag_SingleLanePassingObj, "Lift_1", "FallBack"), (Tag_SplPowers, "905", "FallBack"), (Tag_SplPowers, "906", "GameOver"),
            (Tag_MissionFailedGate, "EndGate", "RunToStop"),
        })
        {
            Begin();
            Hero.bInvisibleMode = true;
            SceneObject thing = PlaceObject(tag, name);
            StepSeconds(0.4);
            Assert.Equal(tag == Tag_MissionFailedGate, QEL_Hero.bGameOver);

            if (!QEL_Hero.bGameOver)
            {
                Hero.bInvisibleMode = false;
                thing = PlaceObject(tag, name);
                StepSeconds(0.4);
            }
            Assert.True(QEL_Hero.bGameOver, $"{tag} {name} does nothing");
            Assert.True(QEL_AnimStatesCntrler.HeroAnimator!.IsInState(clip), $"{tag} {name}");
            thing.Destroy();
        }
    }

    [Fact]
    public void Every_object_is_visible_and_every_obstacle_has_a_sound_and_the_right_size()
    {
        OpenHomeScreen();
        QEL_ObjPlacing.objDestruction();
        foreach (ObjectTableRow row in ObjectTable.Current.Rows.Where(static row => !row.IsFixed && row.Id is < 800 or >= 900))
        {
            List<QEL_ObjInfo> record = [row.CreateStreetObject(StreetMap.HomeStreetIndex, 10, 0, default, row.MinGap, 0)];
            if (row.Id >= 900) QEL_ObjPlacing.splPowersPlacing(ref record);
            else QEL_ObjPlacing.objPlaceAtRuntime(ref record);
            SceneObject? thing = QEL_ObjPlacing.dynObjList.Concat(QEL_ObjPlacing.splPowersInstanceList).SingleOrDefault();
            Assert.True(thing?.FindInChildren<MeshRenderer>() is { Object.IsVisible: true }, $"{row.Name} is not visible");
            if (thing.Tag == Tag_DynamicObj)
            {
                Assert.True(Fall.CausedBy(row.Id).Sound != SoundIdx.Sound_None, $"a collision with {row.Name} makes no sound");
                BoxCollider box = thing.Get<BoxCollider>()!;
                (float underside, float top) = (box.Center.Y - box.Size.Y / 2, box.Center.Y + box.Size.Y / 2);
                Assert.True(
                    new[] { box.Size.X - row.SizeAcrossStreet, underside - row.UndersideHeight, top - row.Height }.All(static off => MathF.Abs(off) < 0.001f),
                    $"{row.Name} is {box.Size.X} wide and reaches from {underside} to {top}, not as its row says");
            }
            QEL_ObjPlacing.objDestruction();
            QEL_ObjPlacing.splPowersobjDestruction();
        }
    }

    [Theory]
    [InlineData(CollectionItemTypes.Coins)]
    [InlineData(CollectionItemTypes.Rings)]
    public void Collected_items_do_not_come_back_when_the_street_is_filled_again(CollectionItemTypes kind)
    {
        OpenHomeScreen();
        Begin(new() { nMissionType = (int)MissionTypes.MT_Collection, nCollectionInnerItemType = (int)kind, nTargetCount = 1000 });
        QEL_PathInfo p = Hero.PlayerObj;
        float at = p.fDistFrmStrtPnt + 1.5f;
        List<QEL_ObjInfo> placed = p.pObj.missionObj_PlacedDetails;
        placed.Add(new() { nPathId = p.currentPathIndex, fDistFrmStrtPnt = at, ObjPos = p.GetObjectPose(p.currentPathIndex, at, Hero.offset_Laneoffset).Position, objID = (int)kind, fHeight = 0.3f });
        QEL_ObjPlacing.CollectionItemPlacing(ref placed);
        StepSeconds(1);
        Assert.Equal(1, Hero.nCollectedItemCount);
        QEL_ObjPlacing.collectionItemsDestruction();
        QEL_ObjPlacing.CollectionItemPlacing(ref placed);
        Assert.Empty(QEL_ObjPlacing.missionObjInstanceList);
    }

    [Fact]
    public void Each_power_up_has_an_effect_and_a_pause_delays_its_end()
    {
        OpenHomeScreen();
        foreach (SplPowerId power in Enum.GetValues<SplPowerId>())
        {
            Begin();
            SceneObject thing = PlaceObject(Tag_SplPowers, $"{(int)power}");
            StepSeconds(0.6);
            thing.Destroy(); // traps don't disappear by themselves
            Assert.True(Hero.bSplPowersActivated || QEL_Hero.bGameOver || Hero.PlayerObj.bEnergyMeterChangesinBezier, $"{power} does nothing");
            if (!Hero.bSplPowersActivated) continue;

            QEL_DisplayProperties shown = Assert.Single(QEL_GameView.pQelDispProp);
            float since = shown.fStrtTime;
            Hero.ShiftTimersByPause(5);
            Assert.True(shown.fStrtTime == since + 5, $"{power} runs on in a pause");
            Hero.ShiftTimersByPause(-5 - shown.fTotTime); // as if its time had passed
            Step(2);
            Assert.False(Hero.bSplPowersActivated, $"{power} never ends");
        }
    }

    [Fact]
    public void Hero_holds_the_magnet_while_it_works()
    {
        OpenHomeScreen();
        Begin();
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
        Begin();
        PlaceObject(Tag_SplPowers, "907");
        StepSeconds(1);
        Material? pale = Hero.pHero_MeshRenderer!.Material;
        fInvisbleMode_TotTime += 5;
        int flickers = 0;
        for (Material? before = pale; Hero.bInvisibleMode; before = Hero.pHero_MeshRenderer.Material)
        {
            Step();
            if (Hero.bInvisibleMode && before == pale && Hero.pHero_MeshRenderer.Material != pale) flickers++;
        }
        Assert.Equal(3, flickers);
    }

    [Fact]
    public void Hero_cannot_fall_twice_or_while_he_holds_the_robber()
    {
        OpenHomeScreen();
        Begin();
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
