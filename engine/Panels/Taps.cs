namespace Engine;

/// <summary>Hands this frame's touches to the widgets below them.</summary>
internal static class Taps
{
    internal static void Hand() { }

    internal static void Fresh() { }
}
