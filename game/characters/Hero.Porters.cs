using Engine;

namespace Game;

// The porters: people who pass boxes to each other across the alleys.
public sealed partial class Hero
{
    private const string PorterControllerPath = "SingleLaneObjects/Animations/CharacterAnimOverRider";

    public SceneObject[] Porters = new SceneObject[8];

    private void CreatePorters()
    {
        for (int i = 0; i < Porters.Length; i++)
        {
            string path = $"{Constants.PorterPrefabFolder}Robber{i / 2 + 1}";
            SceneObject porter = Content.LoadPrefab(path)?.CreateObject() ?? throw new InvalidDataException($"the game cannot start without {path}");
            porter.Name = $"{Constants.PorterNamePrefix}_{i}";
            porter.Tag = Constants.PorterTag;
            porter.Layer = Layers.Default;
            porter.Position = new(-2000);
            porter.Angles = new(0, 180, 0);
            Animator animator = porter.GetOrAdd<Animator>();
            animator.ControllerPath = PorterControllerPath;
            animator.PausesWithPhysics = true;
            porter.Get<Body>()?.Remove();
            porter.IsActive = false;
            Porters[i] = porter;
        }
        StreetObjectPool.SortPorterClips(Porters[0].Get<Animator>()!.AvailableClipNames);
    }
}
