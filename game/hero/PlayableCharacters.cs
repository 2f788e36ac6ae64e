using Engine;
using System.Numerics;

namespace Game;

/// <summary>The characters among which the player can choose the hero: their names, abilities, models, materials and faces.</summary>
internal sealed class PlayableCharacters(Hero hero)
{
    private static readonly Vector3 hiddenModelPosition = new(-1000);

    // The companion's face is the picture of one of these characters. The male companion also has the model and clothes of his character.
    private const int MaleCompanionIndex = 0, FemaleCompanionIndex = 3;

    private List<HeroProfile> profiles = [];
    private string[] names = [];
    private int[] modelNumbers = [];
    private SceneObject[] models = [];
    private Material?[] materials = [];
    private Picture?[] faces = [];

    internal IReadOnlyList<HeroProfile> Profiles => profiles;
    internal IReadOnlyList<string> Names => names;

    /// <summary>The index of the chosen character. It is also its position in the character menu.</summary>
    internal int CurrentIndex { get; private set; }

    internal HeroProfile CurrentProfile => profiles[CurrentIndex];
    internal bool IsCurrentFemale => PlayableCharacter.All[CurrentIndex].IsFemale;

    internal Material? CurrentMaterial => materials.ElementAtOrDefault(CurrentIndex);

    internal Material? MaleCompanionMaterial => materials[MaleCompanionIndex];

    internal Picture? CurrentFace => faces.ElementAtOrDefault(CurrentIndex);
    internal Picture? CompanionFace => faces.ElementAtOrDefault(IsCurrentFemale ? MaleCompanionIndex : FemaleCompanionIndex);

    /// <summary>The paths of the character models that are loaded at start-up: all heroes, and the companion.</summary>
    internal static string[] PreloadedPrefabPaths =>
    [
        .. PlayableCharacter.All.Select(static character => Constants.LowDetailHeroPrefabPathPrefix + character.ModelNumber),
        Companion.WomanPrefabPath,
    ];

    /// <summary>Returns the model number of the character at a position of the character menu.</summary>
    internal int GetModelNumber(int characterIndex) => modelNumbers[characterIndex];

    // ---- The start of the game

    internal void LoadProfiles()
    {
        modelNumbers = Array.ConvertAll(PlayableCharacter.All, static character => character.ModelNumber);
        CurrentIndex = 0;
        profiles = [.. GameTables.HeroRows.Take(GameTables.HeroCount).Select(HeroProfile.Parse)];
    }

    /// <summary>Loads the names in the selected language. The first character has the name of the player.</summary>
    internal void LoadNames() =>
        names = Array.ConvertAll(PlayableCharacter.All, static character => character.NameKey is { } key ? Texts.Get(key) : "");

    internal void LoadMaterials() =>
        materials = [.. profiles.Select((_, index) => Content.LoadMaterial(Constants.HeroMaterialPathPrefix + GetModelNumber(index)))];

    internal void LoadFaces() =>
        faces = Array.ConvertAll(modelNumbers, static number => Content.LoadPicture(Constants.HeroFacePathPrefix + number));

    internal void CreateModels() => models = [.. profiles.Select((_, index) => CreateModel(index))];

    private SceneObject CreateModel(int characterIndex)
    {
        SceneObject model = Content.LoadPrefab(Constants.LowDetailHeroPrefabPathPrefix + GetModelNumber(characterIndex))!.CreateObject();
        model.Name = Constants.HeroNamePrefix + characterIndex;
        model.Tag = Constants.HeroTagPrefix + characterIndex;
        model.Layer = Layers.FindNumberOrDefault(Constants.CharacterLayerName);
        model.Position = hiddenModelPosition;
        model.EulerAngles = new(0, 180, 0);
        return model;
    }

    // ---- The player's choice

    /// <summary>Lets the hero appear as another character.</summary>
    internal void ChooseCharacter(int characterIndex)
    {
        CurrentIndex = characterIndex;
        ShowCurrentModel();
    }

    /// <summary>Shows the model of the chosen character, hides the others, and lets the hero use it.</summary>
    private void ShowCurrentModel()
    {
        for (int index = 0; index < models.Length; index++)
        {
            SceneObject model = models[index];
            model.IsActive = true;
            model.Position = hiddenModelPosition;
            if (index == CurrentIndex) continue;
            model.Get<HeroAnimationControl>()?.Remove();
            if (model.Get<Animator>() is { } animator) animator.IsEnabled = false;
            model.IsActive = false;
        }
        hero.UseModel(models[CurrentIndex]);
    }
}
