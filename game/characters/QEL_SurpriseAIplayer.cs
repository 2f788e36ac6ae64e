using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;
using static Game.SurpriseAIplayerActions;

namespace Game;

/// <summary>The ways in which a passer-by attacks the hero.</summary>
public enum SurpriseAIplayerActions { Idle_Distraction, stand_Throw, Run_Slide }

/// <summary>
/// An attacker: a passer-by who hits the hero, throws a bottle at him, or slides into his legs. There is only one at a time, and his state is static.
/// </summary>
public sealed partial class QEL_SurpriseAIplayer : Component, IAnimationEventReceiver
{
    private const string AnimationParameter = "SurpriseAIstate";
    // The distances to the hero at which the attacker strikes, throws, starts to run and slides.
    private const float StrikeDistance = 1.5f, ThrowDistance = 6, MaxStartRunDistance = 20, MaxSlideDistance = 2;

    // A running attacker follows the hero's lane changes down to the first distance. From the second one on, he keeps his lane.
    private const float MinLaneFollowDistance = 5, MaxLaneKeepDistance = 4.8f;

    public static Animator? surpriseAIAnimController;
    public static SceneObject? SurpriseAI;

    /// <summary>The kind of attack, as the number of a <see cref="SurpriseAIplayerActions"/>.</summary>
    public static int playerAction;

    public static bool bCanStart;

    /// <summary>The street on which the attacker was placed.</summary>
    public static int nCurPathID;

    /// <summary>The distance of a standing attacker from the start of his street.</summary>
    public static float fDistfrmStart;

    /// <summary>The attacker's position in the network of streets.</summary>
    public static QEL_PathInfo? Surprise_PlayerObj;

    public QEL_Hero phero = null!;
    public Vector3 Standing_Pos;

    /// <summary>The attacker's right hand, and the bottle in it.</summary>
    public SceneObject? Wrist, ThrwObj;

    public float[] offsetRange = [];

    private static QEL_PathInfo AttackerPath => Surprise_PlayerObj!;

    private static SurpriseAIplayerActions AttackKind => (SurpriseAIplayerActions)playerAction;

    private static Human_Animation_Types AnimationState
    {
        get => (Human_Animation_Types)surpriseAIAnimController!.GetParameter(AnimationParameter);
        set => setSurprisePlayerAction((int)value);
    }

    public static void setSurprisePlayerAction(int action) => surpriseAIAnimController!.SetParameter(AnimationParameter, action);

    /// <summary>Clears the static state of the previous attacker.</summary>
    internal static void ResetStaticState()
    {
        SurpriseAI = null;
        Surprise_PlayerObj = null;
        bCanStart = false;
    }

    public override void OnStarted()
    {
        phero = QEL_GameView.pHero;
        SurpriseAI = Object;
        surpriseAIAnimController = Object.Get<Animator>();
        Object.FindInChildren<MeshRenderer>(includeHidden: true)?.CastsShadow = true;
        Surprise_PlayerObj = new();
        bCanStart = false;
        float laneWidth = phero.PlayerObj.fTotalOffsetDeviation;
        offsetRange = [-laneWidth, 0, laneWidth];

        playerAction = playerActionSel();
        if (AttackKind == Run_Slide) PlaceOnStreetAhead();
        else if (!idle_StandingPos_Selection())
        {
            phero.destroy_SurprisePlayer();
            return;
        }
        UpdateScale();
        if (AttackKind == stand_Throw) CreateBottle();
        if (AttackerPath.IsInAlley) phero.destroy_SurprisePlayer();
    }

    public int playerActionSel() => (int)AttackerPlan.ChooseAttack(phero.PlayerObj.GetNextStreet(Side.Straight).Exists, RandomStreams.AttackerActions);

    // ---- The place where the attacker stands

    /// <summary>Places the attacker on a street that the hero may take next. Returns false if there is none.</summary>
    public bool idle_StandingPos_Selection()
    {
        QEL_PathInfo hero = phero.PlayerObj;
        float laneOffset = offsetRange[RandomStreams.AttackerActions(0, 3)];
        if (!hero.GetNextStreet(Side.Straight).Exists && !hero.GetNextStreet(Side.Left).Exists && !hero.GetNextStreet(Side.Right).Exists) return false;
        NextStreet street;
        do street = hero.GetNextStreet(RandomStreams.AttackerActions(0, Side.Count));
        while (!street.Exists);

        nCurPathID = street.StreetIndex;
        fDistfrmStart = DistanceSel();
        laneOffset = hero.offset_Adjustment_fr_Splpowers(laneOffset, nCurPathID, fDistfrmStart);
        Standing_Pos = hero.findPos(nCurPathID, fDistfrmStart, laneOffset);
        AttackerPath.PathInitWithParam(nCurPathID, 0, false);
        AttackerPath.fDistFrmStrtPnt = fDistfrmStart;
        LaneChange.PlaceInLane(laneOffset);
        Object.Position = Standing_Pos;
        FaceHero();
        return true;
    }

    /// <summary>Returns the distance from the start of the street at which the attacker has room to stand between the objects.</summary>
    public float DistanceSel() =>
        phero.PlayerObj.FindFreePlaces(nCurPathID, sizeAlongStreet: 1, gap: 2, maxFailedTries: 200).FirstOrDefault()?.Distance
            ?? RandomStreams.AttackerActions.NextFloat(3, 5);

    private void FaceHero() => Object.LookAt(phero.player.Position with { Y = Object.Position.Y });

    // ---- One frame

    public override void FrameStep()
    {
        if (!QEL_Hero.bStrtButton || QEL_Hero.bPauseButton || !QEL_Hero.bRobbingSceneFinished || !bCanStart) return;
        UpdateScale();
        switch (AttackKind)
        {
            case Run_Slide: UpdateSlideAttack(); break;
            case stand_Throw: UpdateBottleAttack(); break;
            default: UpdateStrikeAttack(); break;
        }
        if (QEL_Hero.bGameOver && AttackKind != Run_Slide) RetreatFromFallingHero();
    }

    private void UpdateScale() => Object.LocalScale = new(DistanceScaling.Attacker.GetScale(Vector3.Distance(phero.player.Position, Object.Position)));

    // Moves the attacker back while the hero falls towards him, so that their models don't overlap.
    private void RetreatFromFallingHero()
    {
        const float minDistance = 0.45f, retreatPerSecond = 20;
        Vector3 heroDirection = phero.movingDirOfPlayer;
        float distance = Vector3.Dot(Object.Position - phero.player.Position, heroDirection);
        if (!IsHeroWithin(minDistance) || distance >= minDistance) return;
        Object.Position += (minDistance - distance) * (1 - MathF.Exp(-retreatPerSecond * Clock.DeltaTime)) * heroDirection;
    }

    private void UpdateStrikeAttack()
    {
        if (!QEL_Hero.bGameOver) FaceHero();
        if (AnimationState is Human_Anim_Distract_punch or Human_Anim_Rkick or Human_Anim_Distract_UpperKick or Human_Anim_Distract_legSweep) return;
        AnimationState = bCanAttack() ? AttackerPlan.ChooseBlowAnimation(RandomStreams.AttackerActions) : Human_Anim_Distraction;
    }

    public bool bCanAttack() => IsHeroWithin(StrikeDistance);
    public bool bCanThrow() => IsHeroWithin(ThrowDistance);

    private bool IsHeroWithin(float distance) =>
        phero.PlayerObj.currentPathIndex == nCurPathID && Vector3.Distance(phero.player.Position, Object.Position) < distance;

    private void UpdateSlideAttack()
    {
        SlideTacklingWithRunnigAction();
        QEL_PathInfo hero = phero.PlayerObj;
        if (AttackerPath.currentPathIndex != hero.currentPathIndex || AttackerPath.bTraverseReverse == hero.bTraverseReverse) return;

        // The attacker and the hero run towards each other, so the same lane has opposite offsets for them.
        bool isInHerosLane = phero.offset_Laneoffset == -offset_Laneoffset;
        if (QEL_Hero.bGameOver)
        {
            if (isInHerosLane) LaneChange.Start(offset_Laneoffset == 0 ? offsetRange[2] : phero.offset_Laneoffset);
            return;
        }
        float distance = AttackerPath.DistanceToStreetEnd - hero.fDistFrmStrtPnt;
        if (distance > MinLaneFollowDistance && !isInHerosLane) ChangeLaneIfFree(-phero.offset_Laneoffset);
        else if (distance is > MaxLaneKeepDistance and < MinLaneFollowDistance) fDestinationLaneOffset = -phero.fDestinationLaneOffset;
        if (distance is <= 0 or >= MaxSlideDistance || AnimationState == Human_Anim_Sliding) return;
        AnimationState = Human_Anim_Sliding;
        PlaySound(SoundIdx.Sound_Slide);
    }

    /// <summary>Activates the attacker. A running attacker first waits until the hero is near.</summary>
    internal void StartWhenHeroIsNear()
    {
        if (AttackKind != Run_Slide)
        {
            bCanStart = true;
            return;
        }
        if (Vector3.Distance(phero.player.Position, Object.Position) >= MaxStartRunDistance) return;
        bCanStart = true;
        AnimationState = Human_Anim_Running;
        Voice.Volume = 0.6f;
        Voice.Pitch = phero.surprisePlayerId is 1 or 4 ? QEL_Hero.FemaleVoicePitch : 1;
        PlaySound(SoundIdx.Sound_EnemyShout);
    }

    private SoundSource Voice => Object.Get<SoundSource>()
        ?? (SoundSource)Object.Add(new SoundSource { IsPositional = true, FullVolumeDistance = 8, SilentDistance = 30 });

    private void PlaySound(SoundIdx sound)
    {
        if (phero.IsSoundOn) Voice.PlayOnce(phero._AudioClips[(int)sound]);
    }

    /// <summary>Handles an event of an animation clip: 2 ends a jump or slide, 3 throws the bottle.</summary>
    public void EndOfAnimCheck(int val)
    {
        if (val == 2) AnimationState = Human_Anim_Running;
        else if (val == 3) surprisePlayerThrowobj();
    }
}
