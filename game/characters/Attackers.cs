using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets passers-by attack the hero from time to time, one after another.</summary>
internal sealed class Attackers(Hero hero)
{
    // In a chase, the attacker looks like a later robber: the one whose index is this much higher than that of the current robber.
    private const int ModelIndexOffsetFromRobber = 2;
    private const int MaxAttackerModelAttempts = 25;
    private static readonly Vector3 hiddenAttackerPosition = new(-2000);

    // The colliders of an attacker's body, with centre and size relative to the bone.
    private static readonly (string BonePath, Vector3 Center, Vector3 Size)[] attackerColliders =
    [
        ("Body/hip/spine/chest", new(-0.0001029996f, -0.0007660901f, 0.0002295997f), new(0.006165901f, 0.01006313f, 0.0042279f)),
        ("Body/hip/spine/chest/neck/head", new(0.0000555f, 0.001915321f, 0.0005458879f), new(0.002654366f, 0.00464324f, 0.003595325f)),
        ("Body/hip/thigh.L/shin.L", new(-0.0003084483f, 0.0001205195f, 0.001266024f), new(0.001926354f, 0.002994996f, 0.002155053f)),
        ("Body/hip/thigh.R/shin.R", new(-0.0002417819f, 0.0001205194f, 0.00121117f), new(0.002188515f, 0.002994996f, 0.002045344f)),
    ];

    /// <summary>A hidden attacker for each robber model, which is shown when it is needed.</summary>
    private SceneObject[] models = [];

    private int currentModelIndex;
    private bool hasAttacker;

    /// <summary>The last attacker. At first, he has no model.</summary>
    private Attacker latestAttacker = new();

    /// <summary>The attacker whom the hero meets next, or null if there is none.</summary>
    internal Attacker? Current => hasAttacker ? latestAttacker : null;

    internal bool IsCurrentFemale => RobberKind.All[currentModelIndex].IsFemale;

    internal void CreateModels() => models = [.. Enumerable.Range(0, GameTables.RobberCount).Select(CreateModel)];

    private static SceneObject CreateModel(int modelIndex)
    {
        SceneObject attacker = Content.LoadPrefab(Constants.RobberPrefabFolder + Constants.RobberNamePrefix + modelIndex)!.CreateObject();
        attacker.Name = Constants.AttackerTag;
        attacker.Tag = Constants.AttackerTag;
        attacker.Layer = Layers.FindNumberOrDefault(Constants.CharacterLayerName);
        attacker.Position = hiddenAttackerPosition;
        attacker.EulerAngles = new(0, 180, 0);
        Animator animator = attacker.GetOrAdd<Animator>();
        animator.ControllerPath = Constants.AttackerAnimationControllerPath;
        animator.AppliesRootMotion = false;
        animator.PausesWithPhysics = true;
        if (attacker.Get<BoxCollider>() is { } bodyCollider) bodyCollider.IsEnabled = false;
        foreach ((string name, Vector3 center, Vector3 size) in attackerColliders)
        {
            SceneObject bone = attacker.FindChild(name)!;
            bone.Tag = Constants.AttackerTag;
            bone.Add(new BoxCollider { LocalCenter = center, Size = size });
        }
        Content.LoadPrefab("People/Threat")?.CreateObject().SetParent(attacker, keepWorldTransform: false);
        attacker.IsActive = false;
        return attacker;
    }

    /// <summary>
    /// Removes an attacker who is no longer on the hero's street. Without an attacker, decides at random whether a new one appears.
    /// </summary>
    internal void UpdateAttackerOnNewStreet(Run run)
    {
        if (hasAttacker)
        {
            if (hero.Path.CurrentStreetIndex != latestAttacker.StartStreetIndex) RemoveAttacker();
            return;
        }
        if (hero.Path.IsInAlley || RandomStreams.AttackerChoice(0, 100) > run.SpawnChances.AttackerChancePercent) return;

        currentModelIndex = ChooseModelIndex(run);
        SceneObject model = models[currentModelIndex];
        model.IsActive = true;
        model.Get<Attacker>()?.Remove();
        latestAttacker = model.Add<Attacker>();
        hasAttacker = true;
    }

    // Chooses a model for the attacker that differs from the model of the chased robber.
    private int ChooseModelIndex(Run run)
    {
        if (!run.IsMission) return (run.RobberIndex + ModelIndexOffsetFromRobber) % models.Length;

        int model = RandomStreams.AttackerChoice(0, models.Length);
        for (int attempt = 0; model == run.RobberIndex && attempt < MaxAttackerModelAttempts; attempt++)
            model = RandomStreams.AttackerChoice(0, models.Length);
        return model;
    }

    internal void RemoveAttacker()
    {
        hasAttacker = false;
        currentModelIndex = 0;
        foreach (SceneObject model in models)
        {
            model.Position = hiddenAttackerPosition;
            model.Get<Attacker>()?.Remove();
            model.IsActive = false;
        }
    }
}
