using Engine;

namespace Game;

/// <summary>For given static members whose state belongs to the component of a panel.</summary>
internal static class UnusedComponents
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    /// <summary>Returns the component, or an unused one before the panel is loaded, because programs may use static members at any time.</summary>
    internal static T OrUnused<T>(SceneObject? panel) where T : Component, new() => panel?.Get<T>() ?? Unused<T>.Component;

    internal static T PanelOrUnused<T>() where T : PanelComponent, new() => Screens.FindPanel<T>() ?? Unused<T>.Component;

    private static class Unused<T> where T : Component, new()
    {
        internal static readonly T Component = CreateForUnusedGame<T>();
    }

    // Some constructors use the current game, which doesn't exist before the start.
    private static T CreateForUnusedGame<T>() where T : new()
    {
        PelloranGame current = PelloranGame.CurrentReference;
        PelloranGame.CurrentReference = PelloranGame.CurrentOrUnused;
        try { return new(); }
        finally { PelloranGame.CurrentReference = current; }
    }
}
