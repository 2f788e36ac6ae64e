using Engine;

namespace Game;

/// <summary>The porters: people who pass boxes to each other across the alleys.</summary>
internal sealed partial class Porters
{
    private const string ControllerPath = "SingleLaneObjects/Animations/CharacterAnimOverRider";

    private SceneObject[] models = new SceneObject[8];

    internal IReadOnlyList<SceneObject> Models => models;

    internal void CreateModels()
    {
        for (int i = 0; i < models.Length; i++)
        {
            string path = $"{Constants.PorterPrefabFolder}Robber{i / 2 + 1}";
            SceneObject porter = Content.LoadPrefab(path)?.CreateObject() ?? throw new InvalidDataException($"the game cannot start without {path}");
            porter.Name = $"{Constants.PorterNamePrefix}_{i}";
            porter.Tag = Constants.PorterTag;
            porter.Layer = Layers.Default;
            porter.Position = new(-2000);
            porter.Angles = new(0, 180, 0);
            Animator animator = porter.GetOrAdd<Animator>();
            animator.ControllerPath = ControllerPath;
            animator.PausesWithPhysics = true;
            porter.Get<Body>()?.Remove();
            porter.IsActive = false;
            models[i] = porter;
        }
    }
    /// <summary>Lets two porters start to pass their box.</summary>
    /// <param name="trigger">The trigger that the hero touches shortly before he reaches the porters.</param>
    internal static void StartPassingBox(SceneObject trigger, float animationSpeed)
    {
        TryStartPorter("1");
        if (TryStartPorter("2")) trigger.IsActive = false;

        bool TryStartPorter(string placeName)
        {
            if (trigger.Parent?.FindChild(placeName) is not { } porter) return false;
            porter.IsActive = true;
            if (porter.FindInChildren<Animator>() is not { } animator) return false;
            animator.SetParameter("AnimVal", 1);
            animator.SetParameter("TimeVal", 1f);
            animator.Speed = animationSpeed;
            return true;
        }
    }
}
