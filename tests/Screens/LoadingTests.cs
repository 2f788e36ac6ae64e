using System.Numerics;
using Engine;
using Game;

namespace Tests.Screens;

public sealed class LoadingTests : TestGame
{
    [Fact]
    public void Loading_screen_stays_until_the_town_has_started_on_a_slow_disk()
    {
        Start.OpenLoadingScreen();
        StepFrames();
        LoadingScreen screen = Scene.FindComponent<LoadingScreen>()!;
        StepSeconds(0.3);
        SceneLoad? load = screen.TownSceneLoad;
        Assert.NotNull(load);
        Image backdrop = screen.Object.GetWidget<Image>("Square");
        Vector2 windowSize = screen.Object.Get<Canvas>()!.WindowSizeInUnits;
        Assert.True(backdrop.Size.X >= windowSize.X && backdrop.Size.Y >= windowSize.Y);
        while (!PelloranGame.IsLoaded)
        {
            Assert.False(screen.IsRemoved);
            Thread.Sleep(1);
            StepFrames();
        }
        Assert.Same(load, screen.TownSceneLoad);
        Assert.False(backdrop.IsEnabled);
        StepSeconds(4);
        Assert.True(screen.IsRemoved);
        Assert.Null(Scene.Find("Loading Camera"));
    }

    [Fact]
    public void Game_continues_in_the_background_until_the_home_screen_is_ready()
    {
        Start.OpenLoadingScreen();
        StepFrames();
        App.NotifyEnteredBackground();
        long frameCount;
        do
        {
            frameCount = Clock.FrameCount;
            Thread.Sleep(1);
            StepFrames();
        }
        while (Clock.FrameCount > frameCount);
        Assert.Equal(Screens.HomeScreen.Object, TopmostDialog);
        Assert.True(TapDispatcher.CanTap(Scene.Find("Missions")!.Get<Button>()!));
    }

    [Fact]
    public void Unreadable_town_ends_the_game()
    {
        Start.OpenLoadingScreen();
        StepFrames();
        LoadingScreen screen = Scene.FindComponent<LoadingScreen>()!;
        string contentFolder = Content.FolderPath;
        try
        {
            Content.FolderPath = PlayerFiles.FolderPath;
            string sceneFolder = Directory.CreateDirectory(Path.Combine(PlayerFiles.FolderPath, "Scenes", "Torn")).FullName;
            File.WriteAllText(Path.Combine(sceneFolder, "town.object"), "obj");
            screen.TownSceneLoad = Scene.Load("Torn");
            screen.CanStartLoadingTown = false;
            while (Scene.IsLoading) MainThread.RunPostedActions();
        }
        finally { Content.FolderPath = contentFolder; }
        StepFrames(3);
        Assert.True(App.ShouldExit);
        Assert.Contains("town.object(1)", Assert.Single(LoggedErrors), StringComparison.Ordinal);
        LoggedErrors.Clear();
    }
}
