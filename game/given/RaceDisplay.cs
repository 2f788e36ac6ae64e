/*
 * Gives the panels of the race display second names. Each property returns a reference to the
 * field, so an assignment replaces the object that the display itself uses.
 */
using Engine;

namespace Game;

public partial class RaceDisplay
{
    // ---- race/screens/RaceDisplay.cs

    public ref SceneObject obj_GameCanvas_Image_Pos => ref rankDisplay;
    public ref SceneObject obj_GameCanvas_Image_Time => ref time;
    public ref SceneObject obj_GameCanvas_Image_Score => ref score;
    public ref SceneObject obj_GameCanvas_AI_MapObj => ref robberMap;
    public ref SceneObject obj_GameCanvas_Image_Coin => ref coinDisplay;
    public ref SceneObject obj_GameCanvas_Image_ObjHead => ref header;
    public ref SceneObject obj_GameCanvas_BB_MapObj => ref bringBackMap;
    public ref SceneObject obj_GameCanvas_playerlist => ref racerList;
    public ref SceneObject obj_GameCanvas_Image_Rank => ref groupScores;

    /// <summary>
    /// A caller can swap in a whole new array here, not only change its elements.
    /// </summary>
    internal ref SceneObject[] FlyingLetterArray => ref flyingLetters;
}
