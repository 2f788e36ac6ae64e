using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Game;

namespace Tests.Characters;

public sealed class GivenNameTests : ChaseGame
{
    private const BindingFlags DeclaredPublicMembers = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    // The compiler doesn't check these names. A renamed property would make the given members that refer to it throw.
    [Fact]
    public void Given_members_find_the_private_fields_to_which_they_refer()
    {
        const BindingFlags all = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        List<string> missingFields = [];
        foreach (MethodInfo accessor in typeof(Hero).Assembly.GetTypes().SelectMany(static type => type.GetMethods(all | BindingFlags.DeclaredOnly)))
        {
            if (accessor.GetCustomAttribute<UnsafeAccessorAttribute>() is not { Kind: UnsafeAccessorKind.Field } attribute) continue;
            Type owner = accessor.GetParameters()[0].ParameterType;
            if (owner.GetField(attribute.Name ?? accessor.Name, all) is null) missingFields.Add($"{owner.Name}.{attribute.Name}");
        }
        Assert.Empty(missingFields);
    }

    [Fact]
    public void Public_properties_can_be_read_on_the_home_screen()
    {
        OpenHomeScreen();
        AssertAllReadable([Hero.HeroPath, Hero.PlacedObjects, Hero.TouchHandler, .. AllComponents]);
    }

    [Fact]
    public void Public_properties_can_be_read_during_a_chase()
    {
        StartChase();
        FollowRobber(seconds: 2);
        AssertAllReadable([Hero.HeroPath, Hero.PlacedObjects, .. AllComponents]);

        RunnerPath pathInfo = Hero.HeroPath;
        RobberProfile robberData = Hero.Robbers.Profiles[Hero.RobberIndex];
        Assert.Equal(robberData.MinSpeed, pathInfo.MinSpeed);
        Assert.Equal(robberData.AccelerationFactor, pathInfo.SpeedAccelerationFactor);
        Assert.Equal(Hero.Characters.CurrentProfile.Stamina, pathInfo.Stamina);
        Assert.Equal(RobberPath.BaseSpeed, RobberPath.setSpeed);
        Assert.Equal(robberData.PreviousSpeedProportion, RobberPath.prevSpeedProportion);
        Assert.Equal(90, RobberPath.EnergyLevelsArr[0]);
        Assert.Equal(RobberPath.Speed, Robber.fCurVelocity, 0.2f);
        Assert.Equal("206 15", $"{ObjectTemplates._Two_LaneSlide[0].Name} {ObjectTemplates._Two_LaneSlide.Length}");
        Assert.Equal(ObjectTemplates.UnusedObjectPosition, QEL_MovingObjPlacing.Car_IceVan.Position);
    }

    [Fact]
    public void Some_properties_can_be_read_before_language_and_settings_are_loaded()
    {
        Assert.Equal("Failed", Constants.MP_Failed);
        Assert.Equal(Server.GetPageLink("/install"), GameView.smsShareUrl);
    }

    [Fact]
    public void Runners_can_be_moved_across_a_junction_before_they_have_left_their_first_street()
    {
        StartChase();
        Vector3 start = Hero.Runner.CenterLinePoint, step = new(0, 0, 5);
        Hero.MovingInBetweenPath(start, start + step, start - step, start + 2 * step);
        RobberModel.Get<Robber>()!.MovingInBetweenPath_AIPlayer(start, start + step, start - step, start + 2 * step);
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
        Hero.nBezierAnimUIelementCount = GameView.nDailyChallengeCount = 7;
        RaceConnection.playBtnClicked = GameView.Multiplayer.bMP_PlayBtnClicked = true;
        Assert.Equal(0, Hero.nBezierAnimUIelementCount);
        Assert.Equal(Hero.DailyChallenges.All.Count + 1, GameView.nDailyChallengeCount);
        Assert.False(RaceConnection.playBtnClicked);
        Assert.False(GameView.Multiplayer.bMP_PlayBtnClicked);
    }

    [Fact]
    public void Writing_to_other_properties_changes_the_game()
    {
        OpenHomeScreen();
        SceneObject otherToast = GameView.LoadPanel("ToastCanvas");
        GameView.ToastCanvas = otherToast;
        GameView.Start_Toast("Hello");
        Assert.True(otherToast.IsVisible);

        long seconds = GameView.currentTimeSecs();
        GameView.June2017 = GameView.June2017.AddDays(-1);
        Assert.InRange(GameView.currentTimeSecs() - seconds, Constants.SecondsPerDay, Constants.SecondsPerDay + 5);

        GameView.kGetNickName = "another key";
        Hero.NickName.Store("Mia");
        Assert.Equal("Mia", Preferences.GetText("another key", ""));

        Constants.collectionItemsImg[(int)CollectionItemType.Ring] = "Images/Other";
        Assert.Equal("Images/Other", GamePictures.GetPath(CollectionItemType.Ring));
    }

    // Includes the components of hidden screens.
    private static IEnumerable<Component> AllComponents =>
        Scene.RootObjects.SelectMany(static rootObject => rootObject.FindAllInChildren<Component>(includeHidden: true));

    // Reads all public properties. If a class has none of these instances, only its static properties are read.
    private static void AssertAllReadable(object[] instances)
    {
        var failures = new List<string>();
        foreach (Type type in typeof(Hero).Assembly.GetTypes().Where(static type => type.IsPublic && !type.ContainsGenericParameters))
            foreach (PropertyInfo property in type.GetProperties(DeclaredPublicMembers))
            {
                object? owner = instances.FirstOrDefault(instance => instance.GetType() == type);
                bool hasOwner = owner is not null || property.GetMethod!.IsStatic;
                if (!hasOwner || property.PropertyType.IsByRef || property.GetIndexParameters().Length > 0) continue;

                try { property.GetValue(owner); }
                catch (TargetInvocationException exception) { failures.Add($"{type.Name}.{property.Name}: {exception.InnerException!.Message}"); }
            }
        Assert.True(failures.Count == 0, string.Join('\n', failures));
    }
}
