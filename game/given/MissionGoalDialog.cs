using System.Numerics;
using Engine;

namespace Game;

public sealed partial class MissionGoalDialog
{
    // ---- alerts/MissionGoalDialog.cs

    public ref SceneObject MasterObj => ref goalDialog;
    public ref SceneObject TapToContinueObj => ref tapHint;
    public ref SceneObject HandTapAnim => ref tappingHand;
    public ref ClipPlayer currAnim => ref goalAnimation;
    public ref Vector2 pTouchPositon => ref TouchStartPosition;
    public ref bool didSwipe => ref hasSwipedUp;
    public void MissionInfoTopToBottomComplete() => EndOpeningAnimation();
    public void ShowHandTapAnim() => ShowTappingHand();
    public void HS_TapToContinue() => Continue();
    public void HS_CloseMissionInfo(bool sound) => Close(sound);
    public void MissionInfoBottomToTopComplete() => StartRun();
    public void closeAlertAfterTime() => Hide();
    public void MissionInfoBack() => GoBack();

    public SceneObject CatchRobber => Object.GetWidget("MasterObj/CatchRobber");
    public SceneObject FindWord => Object.GetWidget("MasterObj/FindWord");
    public SceneObject BringBack => Object.GetWidget("MasterObj/BringBack");
    public SceneObject DoubleCollection => Object.GetWidget("MasterObj/DoubleCollection");
    public SceneObject TripleCollection => Object.GetWidget("MasterObj/TripleCollection");
    public SceneObject SingleCollectionAndMore => Object.GetWidget("MasterObj/SingleCollection");
    public Text CatchRobTxt => Object.GetWidget<Text>("MasterObj/CatchRobber/CatchTxt");
    public Text FindTheWord => Object.GetWidget<Text>("MasterObj/FindWord/FindTheWord");
    public Text Word => Object.GetWidget<Text>("MasterObj/FindWord/Word");
    public Text BringBackTxt => Object.GetWidget<Text>("MasterObj/BringBack/BringBackTxt");
    public Text D_CollectBelowTxt => Object.GetWidget<Text>("MasterObj/DoubleCollection/CollectBelow");
    public Text D_NumObj1 => Object.GetWidget<Text>("MasterObj/DoubleCollection/NumObj1");
    public Text D_NumObj2 => Object.GetWidget<Text>("MasterObj/DoubleCollection/NumObj2");
    public Text T_CollectBelowTxt => Object.GetWidget<Text>("MasterObj/TripleCollection/CollectBelow");
    public Text T_NumObj1 => Object.GetWidget<Text>("MasterObj/TripleCollection/NumObj1");
    public Text T_NumObj2 => Object.GetWidget<Text>("MasterObj/TripleCollection/NumObj2");
    public Text T_NumObj3 => Object.GetWidget<Text>("MasterObj/TripleCollection/NumObj3");
    public Text S_CollectBelowTxt => Object.GetWidget<Text>("MasterObj/SingleCollection/CollectBelow");
    public Text S_NumObj => Object.GetWidget<Text>("MasterObj/SingleCollection/NumObj");
    public Image Ai_Face => Object.GetWidget<Image>("MasterObj/CatchRobber/AI_Face");
    public Image BB_Img => Object.GetWidget<Image>("MasterObj/BringBack/BB_Img");
    public Image D_CollectImg1 => Object.GetWidget<Image>("MasterObj/DoubleCollection/CollectImg1");
    public Image D_CollectImg2 => Object.GetWidget<Image>("MasterObj/DoubleCollection/CollectImg2");
    public Image T_CollectImg1 => Object.GetWidget<Image>("MasterObj/TripleCollection/CollectImg1");
    public Image T_CollectImg2 => Object.GetWidget<Image>("MasterObj/TripleCollection/CollectImg2");
    public Image T_CollectImg3 => Object.GetWidget<Image>("MasterObj/TripleCollection/CollectImg3");
    public Image S_CollectImg => Object.GetWidget<Image>("MasterObj/SingleCollection/CollectImg");

    // ---- race/screens/MissionGoalDialog.Race.cs

    public ref SceneObject MP_MasterObj => ref raceGoalDialog;
    public ClipPlayer MP_currAnim => RaceGoalAnimation;

    public SceneObject MP_CatchRobber => Object.GetWidget("MP_MasterObj/CatchRobber");
    public SceneObject MP_FindWord => Object.GetWidget("MP_MasterObj/FindWord");
    public SceneObject MP_SingleCollectionAndMore => Object.GetWidget("MP_MasterObj/SingleCollection");
    public Text MP_CatchRobTxt => Object.GetWidget<Text>("MP_MasterObj/CatchRobber/CatchTxt");
    public Text MP_FindTheWord => Object.GetWidget<Text>("MP_MasterObj/FindWord/FindTheWord");
    public Text MP_Word => Object.GetWidget<Text>("MP_MasterObj/FindWord/Word");
    public Text MP_S_CollectBelowTxt => Object.GetWidget<Text>("MP_MasterObj/SingleCollection/CollectBelow");
    public Text MP_S_NumObj => Object.GetWidget<Text>("MP_MasterObj/SingleCollection/NumObj");
    public Image MP_Ai_Face => Object.GetWidget<Image>("MP_MasterObj/CatchRobber/AI_Face");
    public Image MP_S_CollectImg => Object.GetWidget<Image>("MP_MasterObj/SingleCollection/CollectImg");
}
