using Engine;

namespace Game;

// The characters of the menu stand in a circle, the camera outside it.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject MenuScreenCanvas;
    public static SceneObject[] characters_List, pOnGui_3dObj_Hero;
    public static SceneObject pOnGUI_3dObj_Camera, heroSelection_onGUICam, HS_selectionCamera;
    public static bool is3dObjNeeded;

    public static int array_size = 13;
    public static float characters_circle_radius = 1, camera_circle_radius = 3, HScam_cur_angle = 270, HScam_start_angle = 270, character_angle = 270;
    public static float source_angle = 270, fling_dest_angle, dest_angle, btn_SourceAngle, btn_DestinationAngle, ang_btwn_Characters, menu_btn_rotAng;
    public static float HSbtn_start_tym, HScam_move_tym;
    public static int selected_character, centre_character, playing_character;
    public static int[] Character_Buy_Coins, ready_character_idx, Character_DisplayOrder;
    public static string[] Character_DisplayString;

    public static bool mov_btn, coins_fission, canUpgradeCharPref, canScrollInMenuScreen;
    public static Animator[] CS_hero_anim;
    public static QEL_Animator coin_curve, coin_move;
    public static float coin_move_tym, coin_tmp_tym;
    public static int coins_ary;
}
