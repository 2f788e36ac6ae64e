using Engine;

namespace Game;

public partial class RaceDisplay
{
    // ---- race/screens/RaceDisplay.cs

    public ref SceneObject obj_GameCanvas_Image_Pos => ref Rank;
    public ref SceneObject obj_GameCanvas_Image_Time => ref Time;
    public ref SceneObject obj_GameCanvas_Image_Score => ref Score;
    public ref SceneObject obj_GameCanvas_AI_MapObj => ref RobberMap;
    public ref SceneObject obj_GameCanvas_Image_Coin => ref Coins;
    public ref SceneObject obj_GameCanvas_Image_ObjHead => ref Header;
    public ref SceneObject obj_GameCanvas_BB_MapObj => ref BringBackMap;
    public ref SceneObject obj_GameCanvas_playerlist => ref RacerList;
    public ref SceneObject obj_GameCanvas_Image_Rank => ref GroupScores;
}
