using Engine;

namespace Game;

public sealed partial class MissionInfoScript
{
    // ---- alerts/MissionInfoScript.cs

#nullable disable annotations
    public SceneObject CatchRobber, FindWord, BringBack, DoubleCollection, TripleCollection, SingleCollectionAndMore;
    public Text CatchRobTxt, FindTheWord, Word, BringBackTxt, D_CollectBelowTxt, D_NumObj1, D_NumObj2;
    public Text T_CollectBelowTxt, T_NumObj1, T_NumObj2, T_NumObj3, S_CollectBelowTxt, S_NumObj;
    public Image Ai_Face, BB_Img, D_CollectImg1, D_CollectImg2, T_CollectImg1, T_CollectImg2, T_CollectImg3, S_CollectImg;
#nullable restore annotations

    // ---- race/screens/MissionInfoScript.Race.cs

#nullable disable annotations
    public SceneObject MP_CatchRobber, MP_FindWord, MP_SingleCollectionAndMore;
    public Text MP_CatchRobTxt, MP_FindTheWord, MP_Word, MP_S_CollectBelowTxt, MP_S_NumObj;
    public Image MP_Ai_Face, MP_S_CollectImg;
#nullable restore annotations
}
