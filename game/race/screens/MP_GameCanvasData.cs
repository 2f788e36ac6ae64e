using Engine;

namespace Game;

/// <summary>Provides the widgets of the HUD during a race.</summary>
public sealed class MP_GameCanvasData(SceneObject panel)
{
    public SceneObject obj_GameCanvas_Image_Pos = panel.GetWidget("Image_Position");
    public SceneObject obj_GameCanvas_Image_Time = panel.GetWidget("Image_Time");
    public SceneObject obj_GameCanvas_Image_Score = panel.GetWidget("Image_Score");
    public SceneObject obj_GameCanvas_AI_MapObj = panel.GetWidget("AI_MapObj");
    public SceneObject obj_GameCanvas_Image_Coin = panel.GetWidget("Image_Coin");
    public SceneObject obj_GameCanvas_Image_ObjHead = panel.GetWidget("Image_ObjHead");
    public SceneObject obj_GameCanvas_BB_MapObj = panel.GetWidget("BB_MapObj");
    public SceneObject obj_GameCanvas_playerlist = panel.GetWidget("playerlist");
    public SceneObject obj_GameCanvas_Image_Rank = panel.GetWidget("Image_Rank");

    internal T GetHeaderWidget<T>(string path) where T : class => obj_GameCanvas_Image_ObjHead.GetWidget<T>(path);
}
