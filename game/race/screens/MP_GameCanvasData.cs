using Engine;

namespace Game;

/// <summary>The widgets of the display during a race.</summary>
public sealed class MP_GameCanvasData(SceneObject panel)
{
    public SceneObject obj_GameCanvas_Image_Pos = panel.Widget("Image_Position");
    public SceneObject obj_GameCanvas_Image_Time = panel.Widget("Image_Time");
    public SceneObject obj_GameCanvas_Image_Score = panel.Widget("Image_Score");
    public SceneObject obj_GameCanvas_AI_MapObj = panel.Widget("AI_MapObj");
    public SceneObject obj_GameCanvas_Image_Coin = panel.Widget("Image_Coin");
    public SceneObject obj_GameCanvas_Image_ObjHead = panel.Widget("Image_ObjHead");
    public SceneObject obj_GameCanvas_BB_MapObj = panel.Widget("BB_MapObj");
    public SceneObject obj_GameCanvas_playerlist = panel.Widget("playerlist");
    public SceneObject obj_GameCanvas_Image_Rank = panel.Widget("Image_Rank");

    internal T Head<T>(string path) where T : class => obj_GameCanvas_Image_ObjHead.Widget<T>(path);
}
