/*
 * Opens the private scene objects of a RaceDisplay under a second set of names. Each property
 * returns a ref from the accessor of the same display, so a caller can both use the object and put
 * another in its place. Nothing is stored here.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRaceDisplay
{
    extension(RaceDisplay display)
    {
        // ---- screens/race/run/RaceDisplay.cs

        public ref SceneObject obj_GameCanvas_Image_Pos => ref Private.rankDisplay(display);
        public ref SceneObject obj_GameCanvas_Image_Time => ref Private.timeDisplay(display);
        public ref SceneObject obj_GameCanvas_Image_Score => ref Private.scoreDisplay(display);
        public ref SceneObject obj_GameCanvas_AI_MapObj => ref Private.robberMap(display);
        public ref SceneObject obj_GameCanvas_Image_Coin => ref Private.coinDisplay(display);
        public ref SceneObject obj_GameCanvas_Image_ObjHead => ref Private.header(display);
        public ref SceneObject obj_GameCanvas_BB_MapObj => ref Private.bringBackMap(display);
        public ref SceneObject obj_GameCanvas_playerlist => ref Private.racerList(display);
        public ref SceneObject obj_GameCanvas_Image_Rank => ref Private.groupScoreContainer(display);
    }

    private static class Private
    {
        /// <summary>
        /// The accessor name must equal the name of the private field in RaceDisplay. The link is
        /// made at run time, so a mismatch does not stop the build but throws when the property is
        /// first used.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref SceneObject bringBackMap(RaceDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject coinDisplay(RaceDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject groupScoreContainer(RaceDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject header(RaceDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject racerList(RaceDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject rankDisplay(RaceDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject robberMap(RaceDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject scoreDisplay(RaceDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject timeDisplay(RaceDisplay owner);
    }
}
