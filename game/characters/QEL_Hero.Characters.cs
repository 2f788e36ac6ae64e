using System.Numerics;
using Engine;

namespace Game;

// The playable characters, with their models, components and shadows.
public sealed partial class QEL_Hero
{
    private static readonly Vector3 hiddenCharacterPosition = new(-1000);
    private static readonly Vector3 shadowAngles = new(89.98f, 0, 0);
    internal static readonly Vector3 heroShadowPosition = new(0, 0.004957264f, 0.001880343f);
    private static readonly Vector3 robberShadowPosition = new(0, 0.00496f, 0.00038f);
    internal const float HeroShadowScale = 0.001495727f;
    private const float HeroShadowScaleInJump = 0.001972851f;

    public SceneObject[] HeroCharacters_Low = [];
    public Material?[] pHeroMaterials = [];
    public Material? pHeroTransperent_Material;
    public MeshRenderer? pHero_MeshRenderer;
    public Picture?[] heroFaceSprites = [];

    private const string VictimPrefabPath = "HeroMaterials/Girl";

    /// <summary>The paths of the character models that are loaded at start-up: all heroes, and the victim of the robbery.</summary>
    internal static string[] StartCharacterPrefabPaths =>
        [.. Enumerable.Range(0, QEL_Constants.Hero_FacePicx.Length).Select(static model => QEL_Constants.Path_Hero_Prefab_Low + model), VictimPrefabPath];

    /// <summary>Returns the model number of the character at a position of the character menu.</summary>
    public static int charDisplayMapping(int i) => Character_DisplayOrder[i];

    public void HeroCharInstantiation()
    {
        pHeroTransperent_Material = Content.LoadMaterial(QEL_Constants.Path_HeroMat_Transparent);
        pHeroMaterials = [.. pHeroData.Select((_, index) => Content.LoadMaterial(QEL_Constants.Path_HeroMaterials + charDisplayMapping(index)))];
        if (Object.Get<QEL_GameView>() is null)
        {
            Object.Add<QEL_GameView>();
            QEL_GameView._Start();
        }
        HeroCharacters_Low = [.. pHeroData.Select((_, index) => CreateCharacter(index))];
        QEL_GameView.InstantiateCharacter_select();
    }

    private static SceneObject CreateCharacter(int characterIndex)
    {
        SceneObject character = Content.LoadPrefab(QEL_Constants.Path_Hero_Prefab_Low + charDisplayMapping(characterIndex))!.CreateObject();
        character.Name = QEL_Constants.Hero_String + characterIndex;
        character.Tag = QEL_Constants.Tag_Hero + characterIndex;
        character.Layer = GetLayerNumber(QEL_Constants.layer_Characters);
        character.Position = hiddenCharacterPosition;
        character.Angles = new(0, 180, 0);
        return character;
    }

    public void changeCharacter(int idx)
    {
        nHeroIndex = idx;
        if (QEL_GameView.HeroFaceImg is { } face) face.Picture = heroFaceSprites.ElementAtOrDefault(idx);
        HeroComponentsSel();
    }

    /// <summary>Shows the model of the chosen hero, hides the others, and adds the hero's components.</summary>
    public void HeroComponentsSel()
    {
        for (int characterIndex = 0; characterIndex < HeroCharacters_Low.Length; characterIndex++)
        {
            SceneObject character = HeroCharacters_Low[characterIndex];
            character.IsActive = true;
            character.Position = hiddenCharacterPosition;
            if (characterIndex == nHeroIndex) continue;
            character.Get<QEL_AnimStatesCntrler>()?.Remove();
            if (character.Get<Animator>() is { } body) body.IsEnabled = false;
            character.IsActive = false;
        }
        player = HeroCharacters_Low[nHeroIndex];
        player.Position = heroStartPosition;
        player.LocalAngles = new(0, -30, 0);
        if (pQelCamControl?.pCamFollow is { } cameraFollow) cameraFollow.camTarget = player;

        SceneObject rightWrist = GetHeroBone(QEL_Constants.Path_Hero_Wrist);
        Hero_HandWristPos = rightWrist.FindChild(QEL_Constants.String_AIWrist)
            ?? new(QEL_Constants.String_AIWrist, rightWrist) { LocalPosition = new(-0.00027f, -0.00037f, 0.00056f) };
        Hero_HandWristPos_Left = GetHeroBone(QEL_Constants.Path_Hero_Wrist_Left);
        pHero_MeshRenderer = player.FindInChildren<MeshRenderer>(includeHidden: true);
        pHero_MeshRenderer?.CastsShadow = true;
        if (pHero_MeshRenderer is { } skin && pHeroMaterials[nHeroIndex] is { } clothes) skin.Material = clothes.Copy();

        AddHeroComponents();
        int robberIndex = nAIPlayerIndex;
        if (IsInChase || nMissionID <= Lesson.KickIndex || QEL_GameView.CurrentScreen == ScreenModes.Screen_HomeScreen) Chase_RobbScene_DataSel();
        nAIPlayerIndex = robberIndex; // Chase_RobbScene_DataSel has reset it
        HeroParametersSel();
        shadowprojectorCreation(true);
        CreateFallenHeroShadow();
        _AudioSource5.Pitch = IsHeroFemale ? FemaleVoicePitch : 1;
    }

    private SceneObject GetHeroBone(string bonePath) =>
        player.FindChild(bonePath) ?? throw new InvalidDataException($"{player.Name} has no bone {bonePath}");

    private void AddHeroComponents()
    {
        Animator animator = player.GetOrAdd<Animator>();
        animator.ControllerPath = QEL_Constants.Path_Controller_Hero;
        animator.HasRootMotion = false;
        animator.PausesWithPhysics = true;
        animator.IsEnabled = true;
        player.GetOrAdd<QEL_AnimStatesCntrler>();
        QEL_AnimStatesCntrler.HeroAnimator = animator;
        if (player.Get<CornerLean>() is null) player.Add(new CornerLean(() => PlayerObj.bMovingFinishdInPath));

        AddBoneTrigger(QEL_Constants.Path_Hero_thingR, new(-0.0001321874f, 0.002410851f, 0), new(0.001860363f, 0.004821712f, 0.002f));
        AddBoneTrigger(QEL_Constants.Path_Hero_thingL, new(-0.0001321874f, 0.002410851f, 0), new(0.001860363f, 0.004821712f, 0.002f));
        AddBoneTrigger(QEL_Constants.Path_Hero_Chest, Vector3.Zero, new(0.004f, 0.008f, 0.002f));
        SceneObject bodyBone = GetHeroBone("Body");
        if (bodyBone.Get<Body>() is not null) return;
        bodyBone.Add(new Body { IsKinematic = true, HasGravity = false });
        bodyBone.Add<QEL_EnergyItemCollision>();
    }

    // Adds a trigger collider to a bone of the hero, unless the bone already has one.
    private void AddBoneTrigger(string bonePath, Vector3 center, Vector3 size)
    {
        SceneObject boneObject = GetHeroBone(bonePath);
        if (boneObject.Get<BoxCollider>() is null) boneObject.Add(new BoxCollider { Center = center, Size = size, IsTrigger = true });
    }

    // ---- Shadows

    /// <summary>The shadow of the hero lying on the ground at the end of a run. It replaces the round shadow of the running hero.</summary>
    internal SceneObject? FallenHeroShadow;

    private void CreateFallenHeroShadow()
    {
        FallenHeroShadow ??= Content.LoadPrefab("People/Shade")?.CreateObject();
        if (FallenHeroShadow is not { } shadow) return;
        shadow.SetParent(GetHeroBone("Body/hip"), keepWorldPlace: false);
        shadow.IsActive = false;
    }

    public void shadowprojectorCreation(bool bheroforshadow)
    {
        // A robber's shadow is destroyed together with him. Then the next robber needs a new one.
        if (bheroforshadow) Hero_Shadow ??= CreateShadow();
        else if (AI_Player_Shadow is not { IsDestroyed: false }) AI_Player_Shadow = CreateShadow();
        AdjustShadowPosition();
    }

    private static SceneObject? CreateShadow() => Content.LoadPrefab("HeroMaterials/low/Hero_Shadow")?.CreateObject();

    public void AdjustShadowPosition()
    {
        if (Hero_Shadow is { IsDestroyed: false } && player is { IsDestroyed: false })
        {
            PlaceShadow(Hero_Shadow, "Hero_Shadow", player, heroShadowPosition);
            QEL_AnimStatesCntrler.Shadow_MinScale = new(HeroShadowScale);
            QEL_AnimStatesCntrler.Shadow_MaxScale = new(HeroShadowScaleInJump);
            QEL_AnimStatesCntrler.Shadow_MinVec_X = -0.006f;
            QEL_AnimStatesCntrler.Shadow_MinVec_Y = -0.002f;
            QEL_AnimStatesCntrler.Shadow_MinVec_Z = 0.00048f;
        }
        if (AI_Player_Shadow is { IsDestroyed: false } && QEL_AIPlayer.AI_Player is { IsDestroyed: false } robber)
            PlaceShadow(AI_Player_Shadow, "AI_Shadow", robber, robberShadowPosition);

        static void PlaceShadow(SceneObject shadow, string name, SceneObject character, Vector3 position)
        {
            shadow.Name = name;
            shadow.SetParent(character.FindChild("Body"), keepWorldPlace: false);
            shadow.LocalPosition = position;
            shadow.LocalAngles = shadowAngles;
            shadow.LocalScale = new(HeroShadowScale);
            shadow.IsActive = true;
            if (shadow.FindInChildren<MeshRenderer>(includeHidden: true) is { } disc) disc.ShadowOwner = character;
        }
    }

    /// <summary>Sets the layer of an object's direct children, but not of the object itself.</summary>
    public static void setLayerToAllChildrens(SceneObject go, string layername)
    {
        foreach (SceneObject child in go.Children) child.Layer = GetLayerNumber(layername);
    }

    private static int GetLayerNumber(string name) => Layers.FindNumber(name) ?? Layers.Default;
}
