/*
 * Exposes the loading screen's progress state by reference under a second set of names, so a value
 * assigned here is the one the screen itself reads next.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenLoadingScreen
{
    extension(LoadingScreen screen)
    {
        /// <summary>Does nothing, because the loading screen itself checks whether the town is loaded.</summary>
        public void sceneLoaded(SceneLoad scene, int mode) { }

        // ---- screens/LoadingScreen.cs

        public ref float tempVal => ref screen.SilhouetteFillFraction;
        public ref SceneLoad? async => ref screen.TownSceneLoad;
        // Only sets or reads the flag; no loading starts from this property.
        public ref bool canSwitch => ref screen.CanStartLoadingTown;
        public ref Image? CharacterColorFilling => ref Private.coloredSilhouette(screen);
    }

    private static class Private
    {
        /// <summary>
        /// Bound by name and type at run time, so renaming the field in LoadingScreen still
        /// compiles but fails on first use.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref Image? coloredSilhouette(LoadingScreen owner);
    }
}
