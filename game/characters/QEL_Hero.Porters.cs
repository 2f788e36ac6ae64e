using Engine;

namespace Game;

// The people who pass boxes across the alleys.
public sealed partial class QEL_Hero
{
    private const string PorterControllerPath = "SingleLaneObjects/Animations/CharacterAnimOverRider";

    public SceneObject[] SingeLaneCharacters = new SceneObject[8];

    public void SingleLane_CharInstantiation()
    {
        for (int i = 0; i < SingeLaneCharacters.Length; i++)
        {
            string path = $"{QEL_Constants.Path_SingleLanePlayerModels}Robber{i / 2 + 1}";
            SceneObject porter = Content.Prefab(path)?.Create() ?? throw new InvalidDataException($"the game cannot start without {path}");
            (porter.Name, porter.Tag, porter.Layer) = ($"{QEL_Constants.SingleLaneChar}_{i}", QEL_Constants.Tag_SingleLanePassingObj, Layers.Default);
            (porter.Position, porter.Angles) = (new(-2000), new(0, 180, 0));
            Animator animator = porter.Get<Animator>() ?? porter.Add<Animator>();
            (animator.ControllerPath, animator.PausesWithPhysics) = (PorterControllerPath, true);
            porter.Get<Body>()?.Remove();
            porter.IsActive = false;
            SingeLaneCharacters[i] = porter;
        }
        QEL_ObjPlacing.sortPassingClips(SingeLaneCharacters[0].Get<Animator>()!.ClipNames);
    }
}
