/*
 * Gives MissionGoalDialog further names for its animation steps, its state and the widgets that
 * show a goal. Steps and state forward to the dialog, with private members reached through
 * Private, whereas the goal widgets are searched by path below dialog.Object on each read. There
 * are two widget trees, MP_MasterObj for a race and MasterObj for other runs, and closing picks
 * the animation that goes with the kind of run. HS_CloseMissionInfo plays that animation and hides
 * the dialog later; MissionInfoBottomToTopComplete starts the run if the mission info is still the
 * current screen.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenMissionGoalDialog
{
    extension(MissionGoalDialog dialog)
    {
        // ---- screens/dialogs/MissionGoalDialog.cs

        public ref SceneObject MasterObj => ref Private.goalDialog(dialog);
        // Assigning here replaces the object the dialog itself uses from then on, not just what
        // this name returns.
        public ref SceneObject TapToContinueObj => ref Private.tapHint(dialog);
        public ref SceneObject HandTapAnim => ref Private.tappingHand(dialog);
        public ref ClipPlayer currAnim => ref Private.goalDialogAnimation(dialog);
        public ref Vector2 pTouchPositon => ref dialog.TouchStartPosition;
        public ref bool didSwipe => ref Private.hasSwipedUp(dialog);
        public void MissionInfoTopToBottomComplete() => Private.ShowTapHint(dialog);
        public void ShowHandTapAnim() => Private.ShowTappingHand(dialog);
        public void HS_TapToContinue() => dialog.CloseAndStartRun();
        // Plays the closing clip and hides the dialog afterwards, but does not start the run
        // itself. Needs a current game, because it asks the game for the kind of run.
        public void HS_CloseMissionInfo(bool sound)
        {
            if (sound) PelloranGame.Current.Sounds.PlayClick();
            (PelloranGame.Current.Run.IsRace ? dialog.MP_currAnim : dialog.currAnim).Play("AlertDisappearToTop");
            // Hide is put off by 1.1 so that the clip can be seen. Called directly, it would take
            // the dialog away as the clip begins.
            dialog.CallAfter(1.1f, dialog.Hide);
        }
        public void MissionInfoBottomToTopComplete()
        {
            // If another screen has become current by the time this is called, nothing happens, so
            // a late call cannot start a run from elsewhere.
            if (PelloranGame.Current.Screens.CurrentScreen == GameScreen.MissionInfo) Private.StartRun(dialog);
        }
        // Hides at once: any waiting must be done by the caller, for example by scheduling this
        // call.
        public void closeAlertAfterTime() => dialog.Hide();
        public void MissionInfoBack() => dialog.GoBack();

        // These lookups keep nothing, so a widget that is replaced in the scene is found on the
        // next read. The paths must match the names in the dialog's object tree; renaming an
        // object there breaks the lookup without a compile error.
        public SceneObject CatchRobber => dialog.Object.GetWidget("MasterObj/CatchRobber");
        public SceneObject FindWord => dialog.Object.GetWidget("MasterObj/FindWord");
        public SceneObject BringBack => dialog.Object.GetWidget("MasterObj/BringBack");
        public SceneObject DoubleCollection => dialog.Object.GetWidget("MasterObj/DoubleCollection");
        public SceneObject TripleCollection => dialog.Object.GetWidget("MasterObj/TripleCollection");
        public SceneObject SingleCollectionAndMore => dialog.Object.GetWidget("MasterObj/SingleCollection");
        public Text CatchRobTxt => dialog.Object.GetWidget<Text>("MasterObj/CatchRobber/CatchTxt");
        public Text FindTheWord => dialog.Object.GetWidget<Text>("MasterObj/FindWord/FindTheWord");
        public Text Word => dialog.Object.GetWidget<Text>("MasterObj/FindWord/Word");
        public Text BringBackTxt => dialog.Object.GetWidget<Text>("MasterObj/BringBack/BringBackTxt");
        public Text D_CollectBelowTxt => dialog.Object.GetWidget<Text>("MasterObj/DoubleCollection/CollectBelow");
        public Text D_NumObj1 => dialog.Object.GetWidget<Text>("MasterObj/DoubleCollection/NumObj1");
        public Text D_NumObj2 => dialog.Object.GetWidget<Text>("MasterObj/DoubleCollection/NumObj2");
        public Text T_CollectBelowTxt => dialog.Object.GetWidget<Text>("MasterObj/TripleCollection/CollectBelow");
        public Text T_NumObj1 => dialog.Object.GetWidget<Text>("MasterObj/TripleCollection/NumObj1");
        public Text T_NumObj2 => dialog.Object.GetWidget<Text>("MasterObj/TripleCollection/NumObj2");
        public Text T_NumObj3 => dialog.Object.GetWidget<Text>("MasterObj/TripleCollection/NumObj3");
        public Text S_CollectBelowTxt => dialog.Object.GetWidget<Text>("MasterObj/SingleCollection/CollectBelow");
        public Text S_NumObj => dialog.Object.GetWidget<Text>("MasterObj/SingleCollection/NumObj");
        public Image Ai_Face => dialog.Object.GetWidget<Image>("MasterObj/CatchRobber/AI_Face");
        public Image BB_Img => dialog.Object.GetWidget<Image>("MasterObj/BringBack/BB_Img");
        public Image D_CollectImg1 => dialog.Object.GetWidget<Image>("MasterObj/DoubleCollection/CollectImg1");
        public Image D_CollectImg2 => dialog.Object.GetWidget<Image>("MasterObj/DoubleCollection/CollectImg2");
        public Image T_CollectImg1 => dialog.Object.GetWidget<Image>("MasterObj/TripleCollection/CollectImg1");
        public Image T_CollectImg2 => dialog.Object.GetWidget<Image>("MasterObj/TripleCollection/CollectImg2");
        public Image T_CollectImg3 => dialog.Object.GetWidget<Image>("MasterObj/TripleCollection/CollectImg3");
        public Image S_CollectImg => dialog.Object.GetWidget<Image>("MasterObj/SingleCollection/CollectImg");

        // ---- screens/dialogs/MissionGoalDialog.Race.cs

        public ref SceneObject MP_MasterObj => ref Private.raceGoalDialog(dialog);
        // Has no ref, unlike currAnim, so callers can play the race animation but cannot replace
        // the player.
        public ClipPlayer MP_currAnim => dialog.RaceGoalAnimation;

        // The names under MP_MasterObj repeat those under MasterObj, so the root in the path
        // decides which tree is changed. Writing to Word does not touch MP_Word.
        public SceneObject MP_CatchRobber => dialog.Object.GetWidget("MP_MasterObj/CatchRobber");
        public SceneObject MP_FindWord => dialog.Object.GetWidget("MP_MasterObj/FindWord");
        public SceneObject MP_SingleCollectionAndMore => dialog.Object.GetWidget("MP_MasterObj/SingleCollection");
        public Text MP_CatchRobTxt => dialog.Object.GetWidget<Text>("MP_MasterObj/CatchRobber/CatchTxt");
        public Text MP_FindTheWord => dialog.Object.GetWidget<Text>("MP_MasterObj/FindWord/FindTheWord");
        public Text MP_Word => dialog.Object.GetWidget<Text>("MP_MasterObj/FindWord/Word");
        public Text MP_S_CollectBelowTxt => dialog.Object.GetWidget<Text>("MP_MasterObj/SingleCollection/CollectBelow");
        public Text MP_S_NumObj => dialog.Object.GetWidget<Text>("MP_MasterObj/SingleCollection/NumObj");
        public Image MP_Ai_Face => dialog.Object.GetWidget<Image>("MP_MasterObj/CatchRobber/AI_Face");
        public Image MP_S_CollectImg => dialog.Object.GetWidget<Image>("MP_MasterObj/SingleCollection/CollectImg");
    }

    private static class Private
    {
        /// <summary>
        /// An accessor finds its target by the name of the extern method and its exact signature.
        /// Renaming the member in MissionGoalDialog therefore still compiles, but fails when the
        /// accessor is first called.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void ShowTapHint(MissionGoalDialog owner);
        [UnsafeAccessor(Field)] public static extern ref ClipPlayer goalDialogAnimation(MissionGoalDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject goalDialog(MissionGoalDialog owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasSwipedUp(MissionGoalDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject raceGoalDialog(MissionGoalDialog owner);
        [UnsafeAccessor(Method)] public static extern void ShowTappingHand(MissionGoalDialog owner);
        [UnsafeAccessor(Method)] public static extern void StartRun(MissionGoalDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject tapHint(MissionGoalDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject tappingHand(MissionGoalDialog owner);
    }
}
