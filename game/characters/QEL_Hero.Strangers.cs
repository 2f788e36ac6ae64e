using System.Numerics;
using Engine;

namespace Game;

// Now and then a passer-by turns out to be another robber.
public sealed partial class QEL_Hero
{
    private const int NextFaceButOne = 2, MostFaceDraws = 25;
    private static readonly Vector3 strangersWait = new(-2000);

    // What the hero can run into: by bone, in its units.
    private static readonly (string Bone, Vector3 Centre, Vector3 Size)[] strangersBody =
    [
        ("Body/hip/spine/chest", new(-0.0001029996f, -0.0007660901f, 0.0002295997f), new(0.006165901f, 0.01006313f, 0.0042279f)),
        ("Body/hip/spine/chest/neck/head", new(0.0000555f, 0.001915321f, 0.0005458879f), new(0.002654366f, 0.00464324f, 0.003595325f)),
        ("Body/hip/thigh.L/shin.L", new(-0.0003084483f, 0.0001205195f, 0.001266024f), new(0.001926354f, 0.002994996f, 0.002155053f)),
        ("Body/hip/thigh.R/shin.R", new(-0.0002417819f, 0.0001205194f, 0.00121117f), new(0.002188515f, 0.002994996f, 0.002045344f)),
    ];

    /// <summary>One for each robber's model, hidden until he is called.</summary>
    public SceneObject[] SurpriseCharacters = [];

    public int surprisePlayerId;

    public void Surprise_CharInstantiation() => SurpriseCharacters = [.. Enumerable.Range(0, QEL_FileReading.nAIPlayerCount).Select(makeStranger)];

    private static SceneObject makeStranger(int model)
    {
        SceneObject made = Content.Object(QEL_Constants.Path_AIPlayerModels_Low + QEL_Constants.AIPlayerString + model)!.Make();
        (made.Name, made.Tag, made.Layer) = (QEL_Constants.SurpriseAIplayer, QEL_Constants.SurpriseAIplayer, Layer(QEL_Constants.layer_Characters));
        (made.Position, made.Angles) = (strangersWait, new(0, 180, 0));
        Animator body = made.Get<Animator>() ?? made.Add<Animator>();
        (body.Controller, body.MovesRoot, body.StopsWithBodies) = (QEL_Constants.Path_Controller_SurpriseAIPlayer, false, true);
        if (made.Get<BoxCollider>() is { } whole) whole.On = false;
        foreach ((string name, Vector3 centre, Vector3 size) in strangersBody)
        {
            SceneObject bone = made.Child(name)!;
            bone.Tag = QEL_Constants.SurpriseAIplayer;
            bone.Add(new BoxCollider { Centre = centre, Size = size });
        }
        Content.Object("People/Threat")?.Make().SetParent(made, keepPlace: false);
        made.Active = false;
        return made;
    }

    /// <summary>The hero is on a new street: the last stranger goes, or a new one comes into play.</summary>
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

    // Nobody meets the robber whom he is chasing.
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
