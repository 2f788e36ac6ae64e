/*
 * Guards the layer of old names that forwards to the game. Two tests rely on reflection: one
 * resolves the private members named by the unsafe accessors, the other invokes the getters of the
 * given properties and collects those that throw. The remaining tests read, write or call given
 * members in various states, from before the start to the middle of a chase, and compare them with
 * the game's own values. Several only require that a call doesn't throw. State set before the home
 * screen opens differs from that afterwards, so the place of OpenHomeScreen within a test matters.
 */
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Game;
using Tests.Characters;

namespace Tests.Given;

public sealed class GivenNameTests : ChaseGame
{
    private const BindingFlags DeclaredPublicMembers = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    // The compiler doesn't check these names. A renamed property would make the given members that refer to it throw.
    [Fact]
    public void Given_members_find_the_private_members_to_which_they_refer()
    {
        const BindingFlags all = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        List<string> missingMembers = [];
        int count = 0;
        foreach (MethodInfo accessor in typeof(GivenNames).Assembly.GetTypes().SelectMany(static type => type.GetMethods(all | BindingFlags.DeclaredOnly)))
        {
            if (accessor.GetCustomAttribute<UnsafeAccessorAttribute>() is not { } attribute) continue;
            count++;
            ParameterInfo[] parameters = accessor.GetParameters();
            // Without an explicit name, an accessor refers to the member that has its own name.
            string name = attribute.Name ?? accessor.Name;
            // The first parameter only tells which type owns the member. A static class can't be
            // the type of a parameter, so an attribute with the name of the class takes its place.
            Type owner = parameters[0].GetCustomAttribute<UnsafeAccessorTypeAttribute>() is { } staticClass ? Type.GetType(staticClass.TypeName)! : parameters[0].ParameterType;
            if (owner.IsByRef) owner = owner.GetElementType()!; // the field belongs to a struct
            // The search must use the matching kind of binding, because an instance member isn't
            // found among static ones or the other way round.
            bool isStatic = attribute.Kind is UnsafeAccessorKind.StaticField or UnsafeAccessorKind.StaticMethod;
            BindingFlags flags = BindingFlags.Public | BindingFlags.NonPublic | (isStatic ? BindingFlags.Static : BindingFlags.Instance);
            // Accessors of fields return a reference, so the type of the field is turned into a
            // reference type before the comparison. Generic methods are not looked up: they count
            // as found. Other methods must match in their exact parameter types, without the first
            // parameter, which isn't an argument.
            Type? memberType = attribute.Kind is UnsafeAccessorKind.Field or UnsafeAccessorKind.StaticField ? owner.GetField(name, flags)?.FieldType.MakeByRefType()
                : accessor.IsGenericMethod ? accessor.ReturnType
                : owner.GetMethod(name, flags, [.. parameters.Skip(1).Select(static parameter => parameter.ParameterType)])?.ReturnType;
            // A missing member gives null here, so this reports both unknown names and wrong
            // types.
            if (memberType != accessor.ReturnType) missingMembers.Add($"{owner.Name}.{name}");
        }
        Assert.Empty(missingMembers);
        // Without this, a search that finds no accessors would pass.
        Assert.True(count > 1000);
    }

    [Fact]
    public void Given_members_can_change_readonly_fields()
    {
        var lives = new Lives(25, 3, "count", "time");
        int faultCount = 0;
        for (int normalLifeCount = 0; normalLifeCount < 200_000; normalLifeCount++) // long enough for the runtime to optimise this loop
        {
            lives.nTotGivenLifeCount = normalLifeCount;
            // The comparison with 25 is evaluated first: with 25 lives, the store is full for a
            // limit of up to 25 and no longer full from 26. A stale, cached limit would give a
            // wrong answer in some rounds. Faults are counted so that the loop has no assertion
            // inside.
            if (lives.IsFull != normalLifeCount <= 25) faultCount++;
        }
        Assert.Equal(0, faultCount);
    }

    [Fact]
    public void Daily_challenges_are_locked_until_the_map_is_loaded()
    {
        // Asked before the home screen exists, so this must give false instead of throwing.
        Assert.False(PelloranGame.bCan_DC_Play());
        OpenHomeScreen();
        UnlockLevel(11);
        Assert.True(PelloranGame.bCan_DC_Play());
        // Removing the map again must lock the challenges under both names, although level 11
        // stays unlocked.
        Screens.pMapObj = null!;
        Assert.Equal((false, false), (PelloranGame.bCan_DC_Play(), Game.bCanPlayDailyChallenges()));
    }

    [Fact]
    public void Public_properties_can_be_read_on_the_home_screen()
    {
        OpenHomeScreen();
        AssertAllReadable([Hero.Path, Run.PlacedObjects, Run.PlayerInput, .. AllComponents]);
    }

    [Fact]
    public void Public_properties_can_be_read_during_a_chase()
    {
        StartChase();
        // Two seconds of running let the speeds and placed objects take on real values before they
        // are read.
        FollowRobber(seconds: 2);
        AssertAllReadable([Hero.Path, Run.PlacedObjects, .. AllComponents]);

        RunnerPath pathInfo = Hero.Path;
        RobberProfile robberData = Town.Robbers.Profiles[Run.RobberIndex];
        Assert.Equal(robberData.MinSpeed, pathInfo.MinSpeed);
        Assert.Equal(robberData.AccelerationFactor, pathInfo.SpeedAccelerationFactor);
        Assert.Equal(Hero.Characters.CurrentProfile.Stamina, pathInfo.Stamina);
        Assert.Equal(RobberPath.BaseSpeed, RobberPath.setSpeed);
        Assert.Equal(robberData.PreviousSpeedProportion, RobberPath.prevSpeedProportion);
        Assert.Equal(90, RobberPath.EnergyLevelsArr[0]);
        // The two speeds may differ by up to 0.2, unlike the values above, which must be equal.
        Assert.Equal(RobberPath.Speed, Robber.fCurVelocity, 0.2f);
        Assert.Equal("206 15", $"{ObjectTemplates._Two_LaneSlide[0].Name} {ObjectTemplates._Two_LaneSlide.Length}");
        Assert.Equal(ObjectTemplates.UnusedObjectPosition, QEL_MovingObjPlacing.Car_IceVan.Position);
    }

    [Fact]
    public void Some_properties_can_be_read_before_language_and_settings_are_loaded()
    {
        // The home screen is deliberately not opened here. Some texts have a default at this
        // point, whereas TimeUp is still null, and reading either must not throw.
        Assert.Equal("Failed", QEL_Constants.MP_Failed);
        Assert.Equal((null, "Match Draw", 10), (QEL_Constants.TimeUp, QEL_Constants.sMatchDraw, QEL_Constants.sLeagueName.Length));
        Assert.Equal(Server.GetPageLink("/install"), Screens.smsShareUrl);
        Assert.Equal(-1, new PelloranGame().pathIDFrFindingPosBasedGivenDist);
    }

    /// <summary>
    /// With no instances, only static properties are read, and of these only the ones with value
    /// types.
    /// </summary>
    [Fact]
    public void Static_values_can_be_read_before_the_start() => AssertAllReadable([]);

    [Fact]
    public void Static_methods_can_be_called_before_the_town_is_loaded()
    {
        // These calls have no assertions of their own; an exception in one of them fails the test.
        Screens.AssignChaseDiffFactorFromRemote();
        Screens.AssignMissionDiffFactorFromRemote();
        Screens.AssignRateitLevels();
        Screens.FetchDataAsync().Dispose();
        Screens.HS_ShowNoInternetAlert();
        Screens.MP_PauseEvent();
        Screens.surviveCloseButEvents();
        RaceLobbyScreen.updateCoinValue();
        // The street passed in must not be chosen again.
        Assert.NotEqual(4, new RunnerPath().selectRandom_StartPath(4));
    }

    [Fact]
    public void Given_clocks_count_from_the_same_moment_as_the_times_beside_them()
    {
        OpenHomeScreen();
        Adverts adverts = Online.Adverts;
        // The limit of a minute is in milliseconds here and in seconds below. Clocks that count
        // from different moments would be much further apart.
        Assert.InRange(adverts.currentTimeMillis() - adverts.lastIntetAdShown, 0, 60_000);
        Screens.RatingRequest.OnShowEvent();
        Assert.Equal(Screens.RatingRequest.lastRateItShowTime, Screens.RatingRequest.currentTimeInSeconds(), 60f);
    }

    [Fact]
    public void Time_of_the_last_friends_update_is_renewed_without_a_handler()
    {
        OpenHomeScreen();
        // No request gets an answer, so the new time can't depend on a reply from the server.
        Web.NetworkOverride = static (_, _, _) => null;
        double lastUpdate = Screens.timeTorRefreshFBlistDict;
        // The clock jumps while the app is still active; the background and foreground notices
        // then make the game notice it. A frame after each notice lets it be handled before the
        // next one.
        SystemTime.Now = SystemTime.Now.AddHours(7);
        App.NotifyEnteredBackground();
        StepFrames();
        App.NotifyEnteredForeground();
        StepFrames();
        Assert.Equal(lastUpdate + 7 * 3600, Screens.timeTorRefreshFBlistDict);
    }

    [Fact]
    public void Map_camera_and_race_display_can_be_created_without_parameters()
    {
        OpenHomeScreen();
        // A display created by other code must share the objects of the running game instead of
        // having its own.
        Assert.Equal(Game.pMP_GameCanvasData.obj_GameCanvas_Image_Time, new RaceDisplay().obj_GameCanvas_Image_Time);
        new MapCamera().setCameraStartPos();
    }

    [Fact]
    public void Random_number_generators_and_levels_can_be_passed_by_reference()
    {
        OpenHomeScreen();
        // The upper limit of whole numbers is exclusive, so 3 is the only possible result. The
        // overload for fractions gets equal limits for the same certainty.
        Assert.Equal(3, Screens.RandomValueGen_Obj(3, 4, ref RaceManager.sysRandomWithSeed_ObjInfo, "sysRandomWithSeed_ObjInfo"));
        Assert.Equal(3, Screens.RandomValueGen_Obj(3.0, 3.0, ref RaceManager.sysRandomWithSeed_ObjInfo, "sysRandomWithSeed_ObjInfo"));

        var level = new Mission { nDynamicObjPlacingProb = 50 };
        Game.pQEL_LevGenerator.ResetLevelsWithRemoteValues(ref level, 0);
        Assert.Equal(50, level.nDynamicObjPlacingProb);
    }

    [Fact]
    public void New_rating_request_knows_the_earlier_ones()
    {
        OpenHomeScreen();
        Screens.RatingRequest.OnShowEvent();
        // The count has to come from outside the instance, since this one has never shown a
        // request.
        Assert.Equal(1, new RatingRequest().nRateItShownCount);
    }

    [Fact]
    public void New_map_knows_the_unlocked_levels()
    {
        OpenHomeScreen();
        UnlockLevel(9);
        Assert.Equal(9, new LevelMap().getUnlockedLevel());
    }

    [Fact]
    public void Runners_can_be_moved_across_a_junction_before_they_have_left_their_first_street()
    {
        StartChase();
        Vector3 start = Run.Runner.CenterLinePoint, step = new(0, 0, 5);
        Game.MovingInBetweenPath(start, start + step, start - step, start + 2 * step);
        RobberModel.Get<Robber>()!.MovingInBetweenPath_AIPlayer(start, start + step, start - step, start + 2 * step);
        // The lower limit proves that the runner has moved at all, the upper one that it went no
        // further than one step of 5.
        Assert.InRange(Vector3.Distance(start, Hero.Model.Position), 0.01f, 5);
        Assert.InRange(Vector3.Distance(start, RobberModel.Position), 0.01f, 5);
    }

    /// <summary>
    /// Other code may write to some properties whose value is calculated, such as counts and whether the player has pressed Play.
    /// </summary>
    [Fact]
    public void Writing_to_calculated_properties_changes_nothing()
    {
        OpenHomeScreen();
        // Neither assignment may throw; the values are read back below and must still be the
        // calculated ones.
        Game.nBezierAnimUIelementCount = Screens.nDailyChallengeCount = 7;
        RaceConnection.playBtnClicked = RaceManager.bMP_PlayBtnClicked = true;
        Assert.Equal(0, Game.nBezierAnimUIelementCount);
        Assert.Equal(Levels.DailyChallenges.All.Count + 1, Screens.nDailyChallengeCount);
        Assert.False(RaceConnection.playBtnClicked);
        Assert.False(RaceManager.bMP_PlayBtnClicked);
    }

    [Fact]
    public void Writing_to_other_properties_changes_the_game()
    {
        OpenHomeScreen();
        SceneObject otherToast = Screens.LoadPanel("ToastCanvas");
        // From now on, toasts must appear on this panel and no longer on the one loaded by the
        // game.
        Screens.ToastCanvas = otherToast;
        Screens.Start_Toast("Hello");
        Assert.True(otherToast.IsVisible);

        long seconds = Screens.currentTimeSecs();
        // Moving the reference date back by a day makes the count of seconds a day larger. The 5
        // extra seconds allow for the time that passes between the two readings.
        Screens.June2017 = Screens.June2017.AddDays(-1);
        Assert.InRange(Screens.currentTimeSecs() - seconds, Constants.SecondsPerDay, Constants.SecondsPerDay + 5);

        // The key must be replaced before the name is saved, because it decides where the name is
        // stored.
        Screens.kGetNickName = "another key";
        Profile.NickName.SaveChosenName("Mia");
        Assert.Equal("Mia", Preferences.GetText("another key", ""));

        Game.AskTime_Update["AAAAAAAAAA"] = "5";
        Game.AskTime_Update["BBBBBBBBBB"] = "6";
        Game.AsktimetoString();
        // Each entry is a friend and a time separated by a comma and closed by a tilde, including
        // the last one.
        Assert.Equal("AAAAAAAAAA,5~BBBBBBBBBB,6~", SaveData.Get(ScreenConstants.CoinRequestTimesByFriendKey, ""));

        QEL_Constants.TimeUp = "Too late";
        QEL_Constants.Score = "Points";
        QEL_Constants.sLeagueName[1] = "Runner";
        // Titles are numbered from 1, so title 2 is the entry with index 1.
        Assert.Equal(("Too late", "Points", "Runner"), (Texts.TimeUp, ScreenTexts.Score, League.GetPlayerTitle(2)));

        QEL_Constants.collectionItemsImg[(int)CollectionItemType.Ring] = "Images/Other";
        Assert.Equal("Images/Other", GamePictures.GetPicturePath(CollectionItemType.Ring));
    }

    [Fact]
    public void Level_of_an_upgrade_is_the_same_in_all_given_members()
    {
        OpenHomeScreen();
        SetAmount(Currency.Key, 75);
        Game.pPurchaseItemsData_Boost[0].nCurUpgradeState = 1;
        Assert.True(Screens.canUpgrade(0));
        // The 75 keys are gone by now, so the count must be read after canUpgrade. The level set
        // through the item also appears in the array.
        Assert.Equal((0, 1), (QEL_Constants.nTotKeysCount, QEL_Constants.nUpgrade_CurState[0]));
        // An item that isn't in the shop has no shared level and keeps the 3 from its constructor.
        Assert.Equal(3, new QEL_PurchaseItemsData("An item outside the shop", "", "", 3, []).nCurUpgradeState);
    }

    // Includes the components of hidden screens.
    private static IEnumerable<Component> AllComponents =>
        Scene.RootObjects.SelectMany(static rootObject => rootObject.FindAllInChildren<Component>(includeHidden: true));

    // Reads all given properties, which are extension members. The compiler makes each of them a static method `get_Name` with the instance as its only
    // parameter, if it has one. If a class has none of these instances, only its static properties are read. Before the start, there are no
    // widgets, so only numbers and other values are read.
    private static void AssertAllReadable(object[] instances)
    {
        var failures = new List<string>();
        int count = 0;
        foreach (Type type in typeof(GivenNames).Assembly.GetTypes().Where(static type => type is { IsPublic: true, ContainsGenericParameters: false }))
            foreach (MethodInfo getter in type.GetMethods(DeclaredPublicMembers).Where(static method => method.IsStatic && method.Name.StartsWith("get_", StringComparison.Ordinal)))
            {
                // An instance is matched by its exact class, so one of a derived class doesn't
                // count. If none fits, the entry is null and the getter is skipped below.
                object?[] owner = [.. getter.GetParameters().Select(parameter => instances.FirstOrDefault(instance => instance.GetType() == parameter.ParameterType))];
                // A getter that returns a reference is judged by the type it refers to, since the
                // reference type itself isn't a value type.
                Type valueType = getter.ReturnType.IsByRef ? getter.ReturnType.GetElementType()! : getter.ReturnType;
                if (owner.Contains(null) || PelloranGame.Current is null && !valueType.IsValueType) continue;

                count++;
                // Reflection wraps the exception of a getter. Catching it here lets the loop go
                // on, so that one run lists all failing properties with their own messages.
                try { getter.Invoke(null, owner); }
                catch (TargetInvocationException exception) { failures.Add($"{type.Name}.{getter.Name[4..]}: {exception.InnerException!.Message}"); }
            }
        Assert.True(failures.Count == 0, string.Join('\n', failures));
        // Skipped getters aren't counted, so this notices if most instances were no longer found.
        Assert.True(count > 300);
    }
}
