/*
 * Gives second names to the state of the playable characters, the hero's body and the shadows. The
 * properties return references, so reading one yields the current value and assigning to one
 * writes straight into the owner's variable; no second copy can go out of step. Such a write runs
 * no setter code, so a caller who changes the index or a list has to refresh what depends on it.
 */
using Engine;

namespace Game;

// The state and the methods to which the given members of Hero forward.
internal partial class PlayableCharacters
{
    internal ref List<HeroProfile> pHeroData => ref profiles;
    internal ref int nHeroIndex => ref currentIndex;
    internal ref string[] Character_DisplayString => ref names;
    internal ref int[] Character_DisplayOrder => ref modelNumbers;
    internal ref SceneObject[] HeroCharacters_Low => ref models;
    internal ref Material?[] pHeroMaterials => ref materials;
    internal ref Picture?[] heroFaceSprites => ref faces;
    internal void HeroComponentsSel() => ShowCurrentModel();
}

internal partial class HeroBody
{
    internal ref Material? pHeroTransperent_Material => ref paleMaterial;
    internal ref MeshRenderer? pHero_MeshRenderer => ref renderer;
    internal ref SceneObject? Hero_HandWristPos => ref rightHand;
    internal ref SceneObject? Hero_HandWristPos_Left => ref leftHand;
}

internal partial class CharacterShadows
{
    internal ref SceneObject? Hero_Shadow => ref heroShadow;
    internal ref SceneObject? AI_Player_Shadow => ref robberShadow;
}
