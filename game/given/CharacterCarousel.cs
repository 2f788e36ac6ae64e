using Engine;

namespace Game;

// The state and the methods to which given members of other classes forward.
internal partial class CharacterCarousel
{
    internal CharacterRing Ring => ring;
    internal ref SceneObject[] characters_List => ref characters;
    internal ref Animator[] CS_hero_anim => ref animators;
    internal ref SceneObject? heroSelection_onGUICam => ref cameraObject;
    internal ref Camera? HS_selectionCamera => ref camera;
    internal ref int array_size => ref characterCount;
    internal ref float characters_circle_radius => ref ringRadius;
    internal ref float camera_circle_radius => ref cameraDistance;
    internal ref int centre_character => ref frontIndex;
    internal ref int selected_character => ref selectedIndex;
    internal ref int playing_character => ref playerIndex;
    internal ref bool canScrollInMenuScreen => ref canTurn;
    internal ref bool bFBbtnClick => ref isFriendListOpen;
    internal ref bool bHS_about => ref isCreditsDialogOpen;
    internal ref System.Numerics.Vector2 CS_touchPosition => ref touchPosition;
    internal ref TouchPhase CS_touchPhase => ref touchPhase;
    internal int character_Selection_movement(float selectX, float selectY, int phase) => FollowTouch(selectX, selectY, (TouchPhase)phase);
}

internal partial class OwnedCharacters
{
    internal ref bool canUpgradeCharPref => ref hasOldList;

    internal int[] ready_character_idx
    {
        get => Array.ConvertAll(isOwned, static isOwned => isOwned ? 1 : 0);
        set => isOwned = Array.ConvertAll(value, static flag => flag == 1);
    }
}

public partial class CharacterRing
{
    internal ref bool mov_btn => ref isTurningAutomatically;
    internal ref float dest_angle => ref cameraAngle;
    internal ref float source_angle => ref cameraAngleAtTouch;
    internal ref float fling_dest_angle => ref swipeTargetAngle;
    internal ref float HScam_move_tym => ref turnFraction;
    internal ref float btn_SourceAngle => ref turnStartAngle;
    internal ref float btn_DestinationAngle => ref turnTargetAngle;
    internal ref float HSbtn_start_tym => ref turnStartTime;
}
