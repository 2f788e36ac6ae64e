using System.Numerics;
using Engine;

namespace Game;

// The attackers: from time to time, a passer-by turns out to be another robber and attacks the hero.
public sealed partial class QEL_Hero
{
    private const int FaceOffset = 2, MaxFaceDraws = 25;
    private static readonly Vector3 attackerParkingPlace = new(-2000);

    // The colliders of an attacker's body: the bone, and centre and size in the units of the bone.
    private static readonly (string Bone, Vector3 Centre, Vector3 Size)[] attackerColliders =
    [
        ("Body/hip/spine/chest", new(-0.0001029996f, -0.0007660901f, 0.0002295997f), new(0.006165901f, 0.01006313f, 0.0042279f)),
        ("Body/hip/spine/chest/neck/head", new(0.0000555f, 0.001915321f, 0.0005458879f), new(0.002654366f, 0.00464324f, 0.003595325f)),
        ("Body/hip/thigh.L/shin.L", new(-0.0003084483f, 0.0001205195f, 0.001266024f), new(0.001926354f, 0.002994996f, 0.002155053f)),
        ("Body/hip/thigh.R/shin.R", new(-0.0002417819f, 0.0001205194f, 0.00121117f), new(0.002188515f, 0.002994996f, 0.002045344f)),
    ];

    /// <summary>One attacker for each robber's model. They are hidden until they are needed.</summary>
    public SceneObject[] SurpriseCharacters = [];

    public int surprisePlayerId;

    public void Surprise_CharInstantiation() => SurpriseCharacters = [.. Enumerable.Range(0, QEL_FileReading.nAIPlayerCount).Select(makeAttacker)];

    private static SceneObject makeAttacker(int model)
    {
        SceneObject attacker = Content.Prefab(QEL_Constants.Path_AIPlayerModels_Low + QEL_Constants.AIPlayerString + model)!.Create();
        (attacker.Name, attacker.Tag, attacker.Layer) = (QEL_Constants.SurpriseAIplayer, QEL_Constants.SurpriseAIplayer, Layer(QEL_Constants.layer_Characters));
        (attacker.Position, attacker.Angles) = (attackerParkingPlace, new(0, 180, 0));
        Animator animator = attacker.Get<Animator>() ?? attacker.Add<Animator>();
        (animator.ControllerPath, animator.HasRootMotion, animator.PausesWithPhysics) = (QEL_Constants.Path_Controller_SurpriseAIPlayer, false, true);
        if (attacker.Get<BoxCollider>() is { } whole) whole.IsEnabled = false;
        foreach ((string name, Vector3 centre, Vector3 size) in attackerColliders)
        {
            SceneObject bone = attacker.FindChild(name)!;
            bone.Tag = QEL_Constants.SurpriseAIplayer;
            bone.Add(new BoxCollider { Centre = centre, Size = size });
        }
        Content.Prefab("People/Threat")?.Create().SetParent(attacker, keepPlace: false);
        attacker.IsActive = false;
        return attacker;
    }

    /// <summary>Called when the hero enters a new street. Removes the last attacker, or creates a new one.</summary>
    public void SurpriseAIPlayerDataSelection()
    {
        if (isSurpriseAiAvailable)
        {
            if (PlayerObj.currentPathIndex != QEL_SurpriseAIplayer.nCurPathID) destroy_SurprisePlayer();
            return;
        }
        if (PlayerObj.InAlley || RandomStreams.Attackers(0, 100) > QEL_Constants.nSurpriseAI_SelProb) return;

        surprisePlayerId = chooseAttackerModel();
        SceneObject stranger = SurpriseCharacters[surprisePlayerId];
        stranger.IsActive = true;
        QEL_SurpriseAIplayer.clearState();
        stranger.Get<QEL_SurpriseAIplayer>()?.Remove();
        stranger.Add<QEL_SurpriseAIplayer>();
        isSurpriseAiAvailable = true;
    }

    // Chooses the attacker's model. It must not be the one of the robber whom the hero is chasing.
    private int chooseAttackerModel()
    {
        int faces = SurpriseCharacters.Length;
        if (!OnMission) return (nAIPlayerIndex + FaceOffset) % faces;

        int drawn = RandomStreams.Attackers(0, faces);
        for (int again = 0; drawn == nAIPlayerIndex && again < MaxFaceDraws; again++) drawn = RandomStreams.Attackers(0, faces);
        return drawn;
    }

    public void surprisePlayerActionInit()
    {
        if (isSurpriseAiAvailable && !QEL_SurpriseAIplayer.bCanStart && QEL_SurpriseAIplayer.SurpriseAI is { IsDestroyed: false } stranger)
            stranger.Get<QEL_SurpriseAIplayer>()?.startWhenNear();
    }

    public void destroy_SurprisePlayer()
    {
        isSurpriseAiAvailable = false;
        surprisePlayerId = 0;
        foreach (SceneObject stranger in SurpriseCharacters)
        {
            stranger.Position = attackerParkingPlace;
            stranger.Get<QEL_SurpriseAIplayer>()?.Remove();
            stranger.IsActive = false;
        }
    }
}
