using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Game;

namespace Desktop;

/// <summary>Prepares the game on another thread while the system opens the window.</summary>
internal static class HeadStart
{
    private static readonly Type[] firstNeeded =
    [
        typeof(Play), typeof(Painter), typeof(Shader), typeof(Quads), typeof(Effects), typeof(Pace), typeof(Hands),
        typeof(MeshOnCard), typeof(PictureOnCard), typeof(Frame), typeof(Display), typeof(SceneObject), typeof(Outline), typeof(Template),
    ];

    internal static Task Take() => Task.Run(static () =>
    {
        Start.Fresh();
        RehearseFirstPicture();
        Start.Fresh();
        foreach (Type type in firstNeeded)
            foreach (MethodInfo method in type.GetMethods(BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
                if (!method.IsAbstract && !method.ContainsGenericParameters) RuntimeHelpers.PrepareMethod(method.MethodHandle);
    });

    // Builds the first screen once, so that its code is compiled and its pictures are ready to be uploaded.
    private static void RehearseFirstPicture()
    {
        SceneObject screen = Panel.LoadLooks("LoadingScreen");
        screen.Active = true;
        Display.Gather();
        foreach (Engine.Image image in screen.AllBelow<Engine.Image>())
            if (image.Picture is { } picture) PictureOnCard.Prepare(picture);
    }
}
