using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Game;

namespace Desktop;

/// <summary>Prepares the game on another thread while the system opens the window.</summary>
internal static class StartupPreloader
{
    private static readonly Type[] firstNeededTypes =
    [
        typeof(GameLoop), typeof(Renderer), typeof(Shader), typeof(QuadBatch), typeof(Effects), typeof(FrameLimiter), typeof(InputDevices),
        typeof(GpuMesh), typeof(GpuTexture), typeof(Frame), typeof(Display), typeof(SceneObject), typeof(TextNode), typeof(Prefab),
    ];

    internal static Task Start() => Task.Run(static () =>
    {
        Game.Start.Reset();
        PreloadFirstScreen();
        Game.Start.Reset();
        foreach (Type type in firstNeededTypes)
            foreach (MethodInfo method in type.GetMethods(BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
                if (!method.IsAbstract && !method.ContainsGenericParameters) RuntimeHelpers.PrepareMethod(method.MethodHandle);
    });

    // Builds the first screen once, so that its code is compiled and its pictures are ready to be uploaded.
    private static void PreloadFirstScreen()
    {
        SceneObject screen = Panel.LoadWithoutComponents("LoadingScreen");
        screen.IsActive = true;
        Display.Update();
        foreach (Engine.Image image in screen.FindAllInChildren<Engine.Image>())
            if (image.Picture is { } picture) GpuTexture.Prepare(picture);
    }
}
