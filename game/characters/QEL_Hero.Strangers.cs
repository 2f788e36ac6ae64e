using System.Numerics;
using Engine;

namespace Game;

// The attackers: from time to time, a passer-by turns out to be another robber and attacks the hero.
public sealed partial class QEL_Hero
{
    private const int NextFaceButOne = 2, MostFaceDraws = 25;
    private static readonly Vector3 strangersWait = new(-2000);

    // The colliders of an attacker's body: the bone, and centre and size in the units of the bone.
    private static readonly (string Bone, Vector3 Centre, Vector3 Size)[] strangersBody =
    [
        ("Body/hip/spine/chest", new(-0.0001029996f, -0.0007660901f, 0.0002295997f), new(0.006165901f, 0.01006313f, 0.0042279f)),
        ("Body/hip/spine/chest/neck/head", new(0.0000555f, 0.001915321f, 0.0005458879f), new(0.002654366f, 0.00464324f, 0.003595325f)),
        ("Body/hip/thigh.L/shin.L", new(-0.0003084483f, 0.0001205195f, 0.001266024f), new(0.001926354f, 0.002994996f, 0.002155053f)),
        ("Body/hip/thigh.R/shin.R", new(-0.0002417819f, 0.0001205194f, 0.00121117f), new(0.002188515f, 0.002994996f, 0.002045344f)),
    ];

    /// <summary>One attacker for each robber's model. They are hidden until they are needed.</summary>
    public SceneObject[] SurpriseCharacters = [];

    public int surprisePlayerId;

    public void Surprise_CharInstantiation() => SurpriseCharacters = [.. Enumerable.Range(0, QEL_FileReading.nAIPlayerCount).Select(makeStranger)];

    private static SceneObject makeStranger(int model)
    {
        SceneObject attacker = Content.Object(QEL_Constants.Path_AIPlayerModels_Low + QEL_Constants.AIPlayerString + model)!.Make();
        (attacker.Name, attacker.Tag, attacker.Layer) = (QEL_Constants.SurpriseAIplayer, QEL_Constants.SurpriseAIplayer, Layer(QEL_Constants.layer_Characters));
        (attacker.Position, attacker.Angles) = (strangersWait, new(0, 180, 0));
        Animator animator = attacker.Get<Animator>() ?? attacker.Add<Animator>();
        (animator.Controller, animator.MovesRoot, animator.StopsWithBodies) = (QEL_Constants.Path_Controller_SurpriseAIPlayer, false, true);
        if (attacker.Get<BoxCollider>() is { } whole) whole.On = false;
        foreach ((string name, Vector3 centre, Vector3 size) in strangersBody)
        {
            SceneObject bone = attacker.Child(name)!;
            bone.Tag = QEL_Constants.SurpriseAIplayer;
            bone.Add(new BoxCollider { Centre = centre, Size = size });
        }
        Content.Object("People/Threat")?.Make().SetParent(attacker, keepPlace: false);
        attacker.Active = false;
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
        if (PlayerObj.InAlley || Draws.Strangers(0, 100) > QEL_Constants.nSurpriseAI_SelProb) return;

        surprisePlayerId = chooseStranger();
        SceneObject stranger = SurpriseCharacters[surprisePlayerId];
        stranger.Active = true;
        QEL_SurpriseAIplayer.forget();
        stranger.Get<QEL_SurpriseAIplayer>()?.Remove();
        stranger.Add<QEL_SurpriseAIplayer>();
        isSurpriseAiAvailable = true;
    }

    // Chooses the attacker's model. It must not be the one of the robber whom the hero is chasing.
    private int chooseStranger()
    {
        int faces = SurpriseCharacters.Length;
        if (!OnMission) return (nAIPlayerIndex + NextFaceButOne) % faces;

        int drawn = Draws.Strangers(0, faces);
        for (int again = 0; drawn == nAIPlayerIndex && again < MostFaceDraws; again++) drawn = Draws.Strangers(0, faces);
        return drawn;
    }

    public void surprisePlayerActionInit()
    {
        if (isSurpriseAiAvailable && !QEL_SurpriseAIplayer.bCanStart && QEL_SurpriseAIplayer.SurpriseAI is { Gone: false } stranger)
            stranger.Get<QEL_SurpriseAIplayer>()?.startWhenNear();
    }

    public void destroy_SurprisePlayer()
    {
        isSurpriseAiAvailable = false;
        surprisePlayerId = 0;
        foreach (SceneObject stranger in SurpriseCharacters)
        {
            stranger.Position = strangersWait;
            stranger.Get<QEL_SurpriseAIplayer>()?.Remove();
            stranger.Active = false;
        }
    }
}
