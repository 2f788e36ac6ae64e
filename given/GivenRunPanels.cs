/*
 * Addresses the panels of a run by number, where the number is the position in RunPanels.Panels.
 * Lookups go through FindPanel, and a missing panel leads to a log message instead of an
 * exception. The messages appear only while isDebugEnabled is true.
 */
using System.Runtime.InteropServices;
using Engine;

namespace Game;

public static class GivenRunPanels
{
    extension(RunPanels)
    {
        public static ref bool isDebugEnabled => ref isDebugEnabled;

        // ---- screens/display/RunPanels.cs

        public static ref List<SceneObject> canvasList => ref RunPanels.Panels;

        // The panel gets the next free number, so panels have to be added in the order of
        // RunPanel.
        public static void addCanvas(SceneObject? canvasObj)
        {
            if (canvasObj is null) LogError("#### Canvas Object Empty Error ####");
            else RunPanels.Panels.Add(canvasObj);
        }

        public static SceneObject? getCanvas(int canvasObjEnum)
        {
            SceneObject? panel = RunPanels.FindPanel((RunPanel)canvasObjEnum);
            if (panel is null) LogError("#### Canvas Invalid Enum ####");
            return panel;
        }

        public static void enableCanvas(int canvasObjEnum, bool val)
        {
            if (RunPanels.FindPanel((RunPanel)canvasObjEnum) is null) LogError("#### Canvas Object Empty Error ####");
            else RunPanels.SetPanelVisible((RunPanel)canvasObjEnum, val);
        }

        public static bool isCanvasEnabled(int canvasObjEnum) => RunPanels.getCanvas(canvasObjEnum) is { IsVisible: true };

        /// <summary>Returns a panel, or null if the panels aren't loaded yet or the number is unknown.</summary>
        internal static SceneObject? FindPanel(RunPanel panel) => RunPanels.Panels.ElementAtOrDefault((int)panel);

        // The reference points into the list's present array. Use it at once, because adding a
        // panel can move the list to a new array.
        internal static ref SceneObject GetPanelReference(RunPanel panel) =>
            ref RunPanels.FindPanel(panel) is null ? ref panelBeforeStart : ref CollectionsMarshal.AsSpan(RunPanels.Panels)[(int)panel];
    }

    private static bool isDebugEnabled = true;

    /// <summary>
    /// Shared by all panel numbers without a panel; a value written here isn't moved to the list
    /// later.
    /// </summary>
    private static SceneObject panelBeforeStart = null!;

    private static void LogError(string message)
    {
        if (RunPanels.isDebugEnabled) Log.Error(message);
    }
}
