using Engine;

namespace Game;

public sealed partial class MissionInfoScript
{
    // ---- alerts/MissionInfoScript.cs

    public SceneObject CatchRobber => Object.Widget("MasterObj/CatchRobber");
    public SceneObject FindWord => Object.Widget("MasterObj/FindWord");
    public SceneObject BringBack => Object.Widget("MasterObj/BringBack");
    public SceneObject DoubleCollection => Object.Widget("MasterObj/DoubleCollection");
    public SceneObject TripleCollection => Object.Widget("MasterObj/TripleCollection");
    public SceneObject SingleCollectionAndMore => Object.Widget("MasterObj/SingleCollection");
    public Text CatchRobTxt => Object.Widget<Text>("MasterObj/CatchRobber/CatchTxt");
    public Text FindTheWord => Object.Widget<Text>("MasterObj/FindWord/FindTheWord");
    public Text Word => Object.Widget<Text>("MasterObj/FindWord/Word");
    public Text BringBackTxt => Object.Widget<Text>("MasterObj/BringBack/BringBackTxt");
    public Text D_CollectBelowTxt => Object.Widget<Text>("MasterObj/DoubleCollection/CollectBelow");
    public Text D_NumObj1 => Object.Widget<Text>("MasterObj/DoubleCollection/NumObj1");
    public Text D_NumObj2 => Object.Widget<Text>("MasterObj/DoubleCollection/NumObj2");
    public Text T_CollectBelowTxt => Object.Widget<Text>("MasterObj/TripleCollection/CollectBelow");
    public Text T_NumObj1 => Object.Widget<Text>("MasterObj/TripleCollection/NumObj1");
    public Text T_NumObj2 => Object.Widget<Text>("MasterObj/TripleCollection/NumObj2");
    public Text T_NumObj3 => Object.Widget<Text>("MasterObj/TripleCollection/NumObj3");
    public Text S_CollectBelowTxt => Object.Widget<Text>("MasterObj/SingleCollection/CollectBelow");
    public Text S_NumObj => Object.Widget<Text>("MasterObj/SingleCollection/NumObj");
    public Image Ai_Face => Object.Widget<Image>("MasterObj/CatchRobber/AI_Face");
    public Image BB_Img => Object.Widget<Image>("MasterObj/BringBack/BB_Img");
    public Image D_CollectImg1 => Object.Widget<Image>("MasterObj/DoubleCollection/CollectImg1");
    public Image D_CollectImg2 => Object.Widget<Image>("MasterObj/DoubleCollection/CollectImg2");
    public Image T_CollectImg1 => Object.Widget<Image>("MasterObj/TripleCollection/CollectImg1");
    public Image T_CollectImg2 => Object.Widget<Image>("MasterObj/TripleCollection/CollectImg2");
    public Image T_CollectImg3 => Object.Widget<Image>("MasterObj/TripleCollection/CollectImg3");
    public Image S_CollectImg => Object.Widget<Image>("MasterObj/SingleCollection/CollectImg");

    // ---- race/screens/MissionInfoScript.Race.cs

    public SceneObject MP_CatchRobber => Object.Widget("MP_MasterObj/CatchRobber");
    public SceneObject MP_FindWord => Object.Widget("MP_MasterObj/FindWord");
    public SceneObject MP_SingleCollectionAndMore => Object.Widget("MP_MasterObj/SingleCollection");
    public Text MP_CatchRobTxt => Object.Widget<Text>("MP_MasterObj/CatchRobber/CatchTxt");
    public Text MP_FindTheWord => Object.Widget<Text>("MP_MasterObj/FindWord/FindTheWord");
    public Text MP_Word => Object.Widget<Text>("MP_MasterObj/FindWord/Word");
    public Text MP_S_CollectBelowTxt => Object.Widget<Text>("MP_MasterObj/SingleCollection/CollectBelow");
    public Text MP_S_NumObj => Object.Widget<Text>("MP_MasterObj/SingleCollection/NumObj");
    public Image MP_Ai_Face => Object.Widget<Image>("MP_MasterObj/CatchRobber/AI_Face");
    public Image MP_S_CollectImg => Object.Widget<Image>("MP_MasterObj/SingleCollection/CollectImg");
}
