using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;

namespace Desktop;

/// <summary>Prepares the first screen on another thread, while the system opens the window.</summary>
internal static class StartupPreloader
{
    private static readonly Type[] typesNeededByFirstFrames =
    [
        typeof(GameLoop), typeof(Renderer), typeof(Shader), typeof(QuadBatch), typeof(EffectsRenderer), typeof(FrameLimiter), typeof(InputDevices),
        typeof(GpuMesh), typeof(GpuTexture), typeof(Frame), typeof(UserInterface), typeof(SceneObject), typeof(ContentFileLine), typeof(Prefab),
    ];

    internal static Task StartPreloading() => Task.Run(static () =>
    {
        Game.Start.ResetGame();
        PreloadFirstScreen();
        Game.Start.ResetGame();
        CompileFirstNeededMethods();
    });

    // Compiles all methods of the types that the first frames need.
    private static void CompileFirstNeededMethods()
    {
        const BindingFlags allMethods = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (Type type in typesNeededByFirstFrames)
            foreach (MethodInfo method in type.GetMethods(allMethods))
                if (!method.IsAbstract && !method.ContainsGenericParameters) RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }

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
