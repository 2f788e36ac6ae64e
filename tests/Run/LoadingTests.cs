/*
 * Checks the loading screen from its opening until the town has taken over, and the end of the
 * game when a scene cannot be read. Loading goes on beside the frames, so the tests keep stepping
 * or running posted actions until it is done.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests.Run;

public sealed class LoadingTests : TestGame
{
    [Fact]
    public void Loading_screen_stays_until_the_town_has_started_on_a_slow_disk()
    {
        Start.OpenLoadingScreen();
        Step();
        LoadingScreen screen = Scene.FindComponent<LoadingScreen>()!;
        StepSeconds(0.3);
        // Kept to prove at the end that the same load was used throughout and none was started
        // anew.
        SceneLoad? load = screen.async;
        Assert.NotNull(load);
        (Image square, Vector2 window) = (screen.Object.GetWidget<Image>("Square"), screen.Object.Get<Canvas>()!.WindowSize);
        Assert.True(square.Size.X >= window.X && square.Size.Y >= window.Y);
        while (!QEL_GameView.HasGameStarted)
        {
            Assert.False(screen.IsRemoved);
            // Gives the loading time to get on between two frames.
            Thread.Sleep(1);
            Step();
        }
        Assert.Same(load, screen.async);
        Assert.False(square.IsEnabled);
        StepSeconds(4);
        Assert.True(screen.IsRemoved);
        Assert.Null(Scene.Find("Loading Camera"));
    }

    [Fact]
    public void Unreadable_town_ends_the_game()
    {
        Start.OpenLoadingScreen();
        Step();
        LoadingScreen screen = Scene.FindComponent<LoadingScreen>()!;
        string packaged = Content.FolderPath;
        try
        {
            // The folder is shared by the whole game, so it is put back in the finally block even
            // if loading throws.
            Content.FolderPath = PlayerFiles.FolderPath;
            File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(PlayerFiles.FolderPath, "Scenes", "Torn")).FullName, "town.object"), "obj");
            (screen.async, screen.canSwitch) = (Scene.Load("Torn"), false);
            while (Scene.IsLoading) MainThread.RunPostedActions();
        }
        finally { Content.FolderPath = packaged; }
        Step(3);
        Assert.True(App.ShouldExit);
        Assert.Contains("town.object(1)", Assert.Single(Errors), StringComparison.Ordinal);
        Errors.Clear();
    }
}
