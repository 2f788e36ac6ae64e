using Engine;

namespace Game;

public static partial class CanvasManager
{
    // ---- shell/CanvasManager.cs

    public static ref List<SceneObject> canvasList => ref Panels;
    public static ref bool isDebugEnabled => ref logsErrors;
    public static void addCanvas(SceneObject? canvasObj) => AddPanel(canvasObj);
    public static SceneObject? getCanvas(int canvasObjEnum) => GetPanel(canvasObjEnum);
    public static void enableCanvas(int canvasObjEnum, bool val) => SetPanelVisible(canvasObjEnum, val);
    public static bool isCanvasEnabled(int canvasObjEnum) => IsPanelVisible(canvasObjEnum);
}
