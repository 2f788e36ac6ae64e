using Engine;

namespace Game;

/// <summary>The panels that are visible during a run. The values are indices of <see cref="RunPanels.Panels"/>.</summary>
public enum RunPanel
{
    Chase, Countdown, SingleCollection, DoubleCollection, TripleCollection,
    BringBack, Challenge, Word, PowerUps, PauseButton, MapHint, FrameRate,
}

/// <summary>Shows and hides the panels that are visible during a run (the HUD).</summary>
public static partial class RunPanels
{
    internal static List<SceneObject> Panels = [];

    internal static SceneObject? GetPanel(RunPanel panel) => Panels.ElementAtOrDefault((int)panel);

    internal static bool IsPanelVisible(RunPanel panel) => GetPanel(panel) is { IsVisible: true };

    internal static void SetPanelVisible(RunPanel panel, bool isVisible)
    {
        if (GetPanel(panel) is not { } panelObject) return;
        // Show the panel before hiding it, because OnHidden, which resets its components, is only called for visible panels.
        panelObject.IsActive = true;
        panelObject.IsActive = isVisible;
    }
}
