using Engine;

namespace Game;

public static partial class RunPanels
{
    public static bool isDebugEnabled = true;

    // ---- shell/RunPanels.cs

    public static ref List<SceneObject> canvasList => ref Panels;

    public static void addCanvas(SceneObject? canvasObj)
    {
        if (canvasObj is not null) Panels.Add(canvasObj);
        else if (isDebugEnabled) Log.Error("The panel is missing");
    }

    public static SceneObject? getCanvas(int canvasObjEnum) => GetPanel((RunPanel)canvasObjEnum);
    public static void enableCanvas(int canvasObjEnum, bool val) => SetPanelVisible((RunPanel)canvasObjEnum, val);
    public static bool isCanvasEnabled(int canvasObjEnum) => IsPanelVisible((RunPanel)canvasObjEnum);
}
