using Engine;

namespace Game;

/// <summary>Provides the widgets of the HUD during a race.</summary>
public sealed partial class RaceDisplay(SceneObject panel)
{
    public SceneObject Rank = panel.GetWidget("Image_Position");
    public SceneObject Time = panel.GetWidget("Image_Time");
    public SceneObject Score = panel.GetWidget("Image_Score");
    public SceneObject RobberMap = panel.GetWidget("AI_MapObj");
    public SceneObject Coins = panel.GetWidget("Image_Coin");
    public SceneObject Header = panel.GetWidget("Image_ObjHead");
    public SceneObject BringBackMap = panel.GetWidget("BB_MapObj");
    public SceneObject RacerList = panel.GetWidget("playerlist");
    public SceneObject GroupScores = panel.GetWidget("Image_Rank");

    internal T GetHeaderWidget<T>(string path) where T : class => Header.GetWidget<T>(path);
}
