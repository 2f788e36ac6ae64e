using Engine;

namespace Desktop;

/// <summary>Prepares the first screen on another thread, while the system opens the window.</summary>
internal static class StartupPreloader
{
    internal static Task StartPreloading() => Task.Run(static () =>
    {
        Game.Start.ResetGame();
        PreloadFirstScreen();
        Game.Start.ResetGame();
    });

    // Builds the first screen once without showing it. This compiles its code and prepares its pictures for the graphics card.
    private static void PreloadFirstScreen()
    {
        SceneObject screen = Panel.LoadWithoutComponents("LoadingScreen");
        screen.IsActive = true;
        UserInterface.UpdateQuadLists();
        foreach (Engine.Image image in screen.FindAllInChildren<Engine.Image>())
            if (image.Picture is { } picture) GpuTexture.PrepareMipmaps(picture);
    }
}
