using System.Numerics;
using Engine;

namespace Game;

/// <summary>The round shadows of the hero and the robber, and the shadow of the hero who lies on the ground.</summary>
internal sealed class CharacterShadows(Hero hero)
{
    private static readonly Vector3 shadowEulerAngles = new(89.98f, 0, 0), robberShadowPosition = new(0, 0.00496f, 0.00038f);
    internal static readonly Vector3 HeroShadowPosition = new(0, 0.004957264f, 0.001880343f);
    internal const float ShadowScaleOnGround = 0.001495727f;

    private SceneObject? robberShadow, fallenHeroShadow, robberModel;

    /// <summary>The round shadow of the running hero.</summary>
    internal SceneObject? HeroShadow { get; private set; }

    /// <summary>Uses the shadow of the robber that is already in the town.</summary>
    internal void UseExistingRobberShadow() => robberShadow = Scene.Find("AI_Shadow");

    /// <summary>Creates the hero's shadows, or moves them to a new model.</summary>
    internal void AddHeroShadows()
    {
        HeroShadow ??= CreateShadow();
        PlaceShadowsUnderFeet();
        fallenHeroShadow ??= Content.LoadPrefab("People/Shade")?.CreateObject();
        fallenHeroShadow?.SetParent(hero.Body.GetBone("Body/hip"), keepWorldTransform: false);
        fallenHeroShadow?.IsActive = false;
    }

    /// <summary>Gives a new robber a shadow. The shadow of the last robber was destroyed together with that robber.</summary>
    internal void AddRobberShadow(SceneObject newRobberModel)
    {
        robberModel = newRobberModel;
        if (robberShadow is not { IsDestroyed: false }) robberShadow = CreateShadow();
        PlaceShadowsUnderFeet();
    }

    private static SceneObject? CreateShadow() => Content.LoadPrefab("HeroMaterials/low/Hero_Shadow")?.CreateObject();

    internal void SetHeroShadowVisible(bool isVisible) => HeroShadow?.IsActive = isVisible;

    /// <summary>Shows the shadow of the hero who lies on the ground, while his round shadow is hidden.</summary>
    internal void UpdateFallenHeroShadow() =>
        fallenHeroShadow?.IsActive = HeroShadow is { IsActive: false } && hero.AnimationState != CharacterAnimation.FallingIntoPit;

    /// <summary>Puts the round shadows under the feet of the hero and the robber.</summary>
    internal void PlaceShadowsUnderFeet()
    {
        if (HeroShadow is { IsDestroyed: false } && hero.Model is { IsDestroyed: false })
        {
            PlaceShadow(HeroShadow, "Hero_Shadow", hero.Model, HeroShadowPosition);
            hero.AnimationControl.SetShadowLimits();
        }
        if (robberShadow is { IsDestroyed: false } && robberModel is { IsDestroyed: false })
            PlaceShadow(robberShadow, "AI_Shadow", robberModel, robberShadowPosition);
    }

    private static void PlaceShadow(SceneObject shadow, string name, SceneObject character, Vector3 localPosition)
    {
        shadow.Name = name;
        shadow.SetParent(character.FindChild("Body"), keepWorldTransform: false);
        shadow.LocalPosition = localPosition;
        shadow.LocalEulerAngles = shadowEulerAngles;
        shadow.LocalScale = new(ShadowScaleOnGround);
        shadow.IsActive = true;
        if (shadow.FindInChildren<MeshRenderer>(includeHidden: true) is { } disc) disc.ShadowCaster = character;
    }
}
