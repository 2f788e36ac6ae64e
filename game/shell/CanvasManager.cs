using Engine;

namespace Game;

/// <summary>The panels that are visible during a run. The values are indices of <see cref="CanvasManager.canvasList"/>.</summary>
public enum CanvasName
{
    ChaseGameCanvas, CountDownCanvas, SingleCollectionMissionCanvas, DoubleCollectionMissionCanvas, TripleCollectionMissionCanvas,
    BringBackItemMissionCanvas, ChallengeMissionCanvas, WordFindingCanvas, SpecialPowerShowingCanvas, PauseButtonCanvas, HandTapCanvas, FPSCanvas,
}

/// <summary>Shows and hides the panels that are visible during a run (the HUD).</summary>
public static class CanvasManager
{
    public static List<SceneObject> canvasList = [];
    public static bool isDebugEnabled = true;

    public static void addCanvas(SceneObject? canvasObj)
    {
        if (canvasObj is null) LogErrorIfEnabled("#### Canvas Object Empty Error ####");
        else canvasList.Add(canvasObj);
    }

    public static SceneObject? getCanvas(int canvasObjEnum)
    {
        if (canvasObjEnum >= 0 && canvasObjEnum < canvasList.Count) return canvasList[canvasObjEnum];
        LogErrorIfEnabled("#### Canvas Invalid Enum ####");
        return null;
    }

    public static void enableCanvas(int canvasObjEnum, bool val)
    {
        if (canvasObjEnum < 0 || canvasObjEnum >= canvasList.Count)
        {
            LogErrorIfEnabled("#### Canvas Object Empty Error ####");
            return;
        }
        // Show the panel before hiding it, because OnHidden, which resets its components, is only called for visible panels.
        canvasList[canvasObjEnum].IsActive = true;
        canvasList[canvasObjEnum].IsActive = val;
    }

    public static bool isCanvasEnabled(int canvasObjEnum) => getCanvas(canvasObjEnum) is { IsVisible: true };

    private static void LogErrorIfEnabled(string message)
    {
        if (isDebugEnabled) Log.Error(message);
    }
}
