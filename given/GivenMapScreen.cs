/*
 * Gives MapScreen further names for its counters, hint hand and button actions. Static members
 * reach their objects through the current game, while instance members work on the screen they are
 * called on. Private members are reached through Private.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenMapScreen
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(MapScreen screen)
    {
        public static Text keyCount => Screens.MapScreen.Object.GetWidget<Text>("HS_KeyCount");
        public static Text coinCount => Screens.MapScreen.Object.GetWidget<Text>("HS_CoinCount");
        public static Text lifeCount => Screens.MapScreen.Object.GetWidget<Text>("LifeIcon/LifeCount");
        public SceneObject NativeAdGameBtn => screen.Object.GetWidget("GG_BtnObj");

        public static Screens gameViewObj => PelloranGame.Current?.Screens!;

        /// <summary>Does nothing, because its button is never shown.</summary>
        public void GG_Event(string unitId) { }

        // ---- screens/map/MapScreen.cs

        internal ref Widget HandTapParent
        {
            get
            {
                // Looks the hand up just while the field is null. If the hint panel is not found
                // the field stays null, and the next read searches again.
                Private.pointingHand(screen) ??= RunPanels.FindPanel(RunPanel.MapHint)?.GetWidget<Widget>("HandTapParent");
                return ref Private.pointingHand(screen)!;
            }
        }

        // Without sound, or while the next level is shown, the second argument is false; GoBack is
        // passed on either way.
        public void mapBackButtonEvents(bool sound) => ButtonHandler.Call(screen.GoBack, sound && !Private.get_IsShowingNextLevel());
        public void HS_AddLife() => ButtonHandler.Call(screen.OpenLivesDialog, !Private.get_IsShowingNextLevel());
    }

    private static class Private
    {
        [UnsafeAccessor(StaticMethod)] public static extern bool get_IsShowingNextLevel(MapScreen? type = null);
        [UnsafeAccessor(Field)] public static extern ref Widget? pointingHand(MapScreen owner);
    }
}
