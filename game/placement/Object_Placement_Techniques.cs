namespace Game;

/// <summary>The steps of filling the streets ahead with objects. They are spread over the first part of the hero's current street.</summary>
public enum Object_Placement_Techniques
{
    OPT_ObjDiffculty_AdjPathInfoSelection,
    OPT_StaticObj_RemovingOldObjInfo,
    OPT_StaticObj_InfoSel,
    OPT_StaticObj_Draw,
    OPT_Vehicle_RemovingOldObjInfo,
    OPT_Vehicle_InfoSel,
    OPT_Vehicle_DestructionOfOldObj_Draw,
    OPT_DynamicObj_RemovingOldObjInfo,
    OPT_DynamicObj_InfoSel,
    OPT_DynamicObj_DestructionOfOldObj_Draw,
    OPT_EnergyObj_RemovingOldObjInfo,
    OPT_EnergyObj_InfoSel,
    OPT_EnergyObj_DestructionOfOldObj_Draw,
    OPT_SpecialPowerSel,
    OPT_SurpriseAIplayerSelection,
}
