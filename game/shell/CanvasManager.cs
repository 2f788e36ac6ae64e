using Engine;

namespace Game;

/// <summary>The panels that are visible during a run. The values are indices of <see cref="CanvasManager.Panels"/>.</summary>
public enum RunPanel
{
    Chase, Countdown, SingleCollection, DoubleCollection, TripleCollection,
    BringBack, Challenge, Word, PowerUps, PauseButton, MapHint, FrameRate,
}

/// <summary>Shows and hides the panels that are visible during a run (the HUD).</summary>
public static partial class CanvasManager
{
    internal static List<SceneObject> Panels = [];
    private static bool logsErrors = true;

    internal static void AddPanel(SceneObject? canvasObj)
    {
        if (canvasObj is null) LogErrorIfEnabled("#### Canvas Object Empty Error ####");
        else Panels.Add(canvasObj);
    }

    internal static SceneObject? GetPanel(int canvasObjEnum)
    {
        if (canvasObjEnum >= 0 && canvasObjEnum < Panels.Count) return Panels[canvasObjEnum];
        LogErrorIfEnabled("#### Canvas Invalid Enum ####");
        return null;
    }

    internal static void SetPanelVisible(int canvasObjEnum, bool val)
    {
        if (canvasObjEnum < 0 || canvasObjEnum >= Panels.Count)
        {
            LogErrorIfEnabled("#### Canvas Object Empty Error ####");
            return;
        }
        // Show the panel before hiding it, because OnHidden, which resets its components, is only called for visible panels.
        Panels[canvasObjEnum].IsActive = true;
        Panels[canvasObjEnum].IsActive = val;
    }

    internal static bool IsPanelVisible(int canvasObjEnum) => GetPanel(canvasObjEnum) is { IsVisible: true };

    private static void LogErrorIfEnabled(string message)
    {
        if (logsErrors) Log.Error(message);
    }
}
