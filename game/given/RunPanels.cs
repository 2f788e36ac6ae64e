/*
 * Finds, shows and registers the panels of a run by number. The number of a panel is its position
 * in Panels, so the order of the calls to addCanvas matters. An unknown panel leads to a log entry
 * instead of an exception, if isDebugEnabled is set.
 */
using System.Runtime.InteropServices;
using Engine;

namespace Game;

public static partial class RunPanels
{
    public static bool isDebugEnabled = true;

    // ---- shell/RunPanels.cs

    public static ref List<SceneObject> canvasList => ref Panels;

    public static void addCanvas(SceneObject? canvasObj)
    {
        if (canvasObj is null) LogError("#### Canvas Object Empty Error ####");
        else Panels.Add(canvasObj);
    }

    public static SceneObject? getCanvas(int canvasObjEnum)
    {
        SceneObject? panel = GetPanel((RunPanel)canvasObjEnum);
        if (panel is null) LogError("#### Canvas Invalid Enum ####");
        return panel;
    }

    public static void enableCanvas(int canvasObjEnum, bool val)
    {
        if (GetPanel((RunPanel)canvasObjEnum) is null) LogError("#### Canvas Object Empty Error ####");
        else SetPanelVisible((RunPanel)canvasObjEnum, val);
    }

    /// <summary>
    /// A missing panel counts as not enabled, and getCanvas logs it.
    /// </summary>
    public static bool isCanvasEnabled(int canvasObjEnum) => getCanvas(canvasObjEnum) is { IsVisible: true };

    /// <summary>
    /// The reference points into the list's current storage. Don't keep it while panels are added,
    /// because the list may then move to a larger array. Before the panel exists, all panels share
    /// one substitute field.
    /// </summary>
    internal static ref SceneObject GetPanelReference(RunPanel panel) =>
        ref GetPanel(panel) is null ? ref panelBeforeStart : ref CollectionsMarshal.AsSpan(Panels)[(int)panel];

    private static SceneObject panelBeforeStart = null!;

    internal static void HideAll() => HideAfterRun();

    private static void LogError(string message)
    {
        if (isDebugEnabled) Log.Error(message);
    }
}
