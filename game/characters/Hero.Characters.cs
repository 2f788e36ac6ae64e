using System.Numerics;
using Engine;

namespace Game;

// The playable characters, with their models, components and shadows.
public sealed partial class Hero
{
    private static readonly Vector3 hiddenCharacterPosition = new(-1000);
    private static readonly Vector3 shadowAngles = new(89.98f, 0, 0);
    internal static readonly Vector3 heroShadowPosition = new(0, 0.004957264f, 0.001880343f);
    private static readonly Vector3 robberShadowPosition = new(0, 0.00496f, 0.00038f);
    internal const float HeroShadowScale = 0.001495727f;

    public SceneObject[] Characters = [];
    public Material?[] CharacterMaterials = [];
    public Material? PaleMaterial;
    public MeshRenderer? BodyRenderer;
    public Picture?[] CharacterFaces = [];

    internal HeroAnimationControl AnimationControl { get; private set; } = new();
    internal Animator BodyAnimator => AnimationControl.Animator!;

    /// <summary>The paths of the character models that are loaded at start-up: all heroes, and the victim of the robbery.</summary>
    internal static string[] StartCharacterPrefabPaths =>
        [.. Enumerable.Range(0, HeroFacePaths.Length).Select(static model => Constants.LowDetailHeroPrefabPathPrefix + model), Companion.WomanPrefabPath];

    /// <summary>Returns the model number of the character at a position of the character menu.</summary>
    internal int GetModelNumber(int ringIndex) => ModelNumbersByRingIndex[ringIndex];

    private void CreateCharacters()
    {
        PaleMaterial = Content.LoadMaterial(Constants.TransparentHeroMaterialPath);
        CharacterMaterials = [.. CharacterData.Select((_, index) => Content.LoadMaterial(Constants.HeroMaterialPathPrefix + GetModelNumber(index)))];
        if (Object.Get<GameView>() is null) Object.Add<GameView>();
        Characters = [.. CharacterData.Select((_, index) => CreateCharacter(index))];
        GameView.CreateCharacterRing();
    }

    private SceneObject CreateCharacter(int characterIndex)
    {
        SceneObject character = Content.LoadPrefab(Constants.LowDetailHeroPrefabPathPrefix + GetModelNumber(characterIndex))!.CreateObject();
        character.Name = Constants.HeroNamePrefix + characterIndex;
        character.Tag = Constants.HeroTagPrefix + characterIndex;
        character.Layer = GetLayerNumber(Constants.CharacterLayer);
        character.Position = hiddenCharacterPosition;
        character.Angles = new(0, 180, 0);
        return character;
    }

    internal void ChangeCharacter(int characterIndex)
    {
        CharacterIndex = characterIndex;
        ShowChosenCharacter();
    }

    /// <summary>Shows the model of the chosen hero, hides the others, and adds the hero's components.</summary>
    private void ShowChosenCharacter()
    {
        for (int characterIndex = 0; characterIndex < Characters.Length; characterIndex++)
        {
            SceneObject character = Characters[characterIndex];
            character.IsActive = true;
            character.Position = hiddenCharacterPosition;
            if (characterIndex == CharacterIndex) continue;
            character.Get<HeroAnimationControl>()?.Remove();
            if (character.Get<Animator>() is { } body) body.IsEnabled = false;
            character.IsActive = false;
        }
        Model = Characters[CharacterIndex];
        Model.Position = Robbery.HeroStartPosition;
        Model.LocalAngles = new(0, -30, 0);
        if (CameraControl?.FollowCamera is { } cameraFollow) cameraFollow.Target = Model;

        SceneObject rightWrist = GetHeroBone(Constants.RightHandEndBonePath);
        RightHand = rightWrist.FindChild(Constants.WristName)
            ?? new(Constants.WristName, rightWrist) { LocalPosition = new(-0.00027f, -0.00037f, 0.00056f) };
        LeftHand = GetHeroBone(Constants.LeftHandEndBonePath);
        BodyRenderer = Model.FindInChildren<MeshRenderer>(includeHidden: true);
        BodyRenderer?.CastsShadow = true;
        if (BodyRenderer is { } skin && CharacterMaterials[CharacterIndex] is { } clothes) skin.Material = clothes.Copy();

        AddHeroComponents();
        if (IsInChase || LevelIndex <= Lesson.KickIndex || GameView.CurrentScreen == GameScreen.Home) ResetHomeSquare(keepsRobberIndex: true);
        ApplyHeroAbilities();
        HeroShadow ??= CreateShadow();
        PlaceShadows();
        CreateFallenHeroShadow();
        Sounds.UpdateHeroVoice();
    }

    private SceneObject GetHeroBone(string bonePath) =>
        Model.FindChild(bonePath) ?? throw new InvalidDataException($"{Model.Name} has no bone {bonePath}");

    private void AddHeroComponents()
    {
        Animator animator = Model.GetOrAdd<Animator>();
        animator.ControllerPath = Constants.HeroControllerPath;
        animator.HasRootMotion = false;
        animator.PausesWithPhysics = true;
        animator.IsEnabled = true;
        AnimationControl = Model.GetOrAdd<HeroAnimationControl>();
        AnimationControl.UseAnimator(animator);
        if (Model.Get<CornerLean>() is null) Model.Add(new CornerLean(() => HeroPath.IsInJunction));

        AddBoneTrigger(Constants.RightThighBonePath, new(-0.0001321874f, 0.002410851f, 0), new(0.001860363f, 0.004821712f, 0.002f));
        AddBoneTrigger(Constants.LeftThighBonePath, new(-0.0001321874f, 0.002410851f, 0), new(0.001860363f, 0.004821712f, 0.002f));
        AddBoneTrigger(Constants.ChestBonePath, Vector3.Zero, new(0.004f, 0.008f, 0.002f));
        SceneObject bodyBone = GetHeroBone("Body");
        if (bodyBone.Get<Body>() is not null) return;
        bodyBone.Add(new Body { IsKinematic = true, HasGravity = false });
        bodyBone.Add<HeroContactReporter>();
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

    /// <summary>Gives the current robber a shadow. That of the last robber has been destroyed together with him.</summary>
    internal void AddRobberShadow()
    {
        if (robberShadow is not { IsDestroyed: false }) robberShadow = CreateShadow();
        PlaceShadows();
    }

    private static SceneObject? CreateShadow() => Content.LoadPrefab("HeroMaterials/low/Hero_Shadow")?.CreateObject();

    internal void PlaceShadows()
    {
        if (HeroShadow is { IsDestroyed: false } && Model is { IsDestroyed: false })
        {
            PlaceShadow(HeroShadow, "Hero_Shadow", Model, heroShadowPosition);
            AnimationControl.PrepareShadow();
        }
        if (robberShadow is { IsDestroyed: false } && Robber.Model is { IsDestroyed: false } robber)
            PlaceShadow(robberShadow, "AI_Shadow", robber, robberShadowPosition);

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
    internal static void SetLayerOfChildren(SceneObject sceneObject, string layerName)
    {
        foreach (SceneObject child in sceneObject.Children) child.Layer = GetLayerNumber(layerName);
    }

    internal static int GetLayerNumber(string name) => Layers.FindNumber(name) ?? Layers.Default;
}
