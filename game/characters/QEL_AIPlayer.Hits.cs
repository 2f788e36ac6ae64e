using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// What happens when balls and bottles hit the robber.
public sealed partial class QEL_AIPlayer
{
    private const float ShardLifetimeSeconds = 4;

    /// <summary>Whether the robber's hit animation is playing.</summary>
    public static bool AI_Attacked;

    /// <summary>The position of the last object that touched the robber, so that repeated contacts with it are ignored.</summary>
    public Vector3 lastCollidedEnergyItemPos;

    /// <summary>The name of the last object that hit the robber, which is the ID of its kind in the object table.</summary>
    public string CollidedBottleTypeName = "";

    /// <summary>The robber's animator. Its hit animation is replaced before each hit to match the object.</summary>
    public Animator? AI_AnimOverRider;

    public void CallAIAnimationOverride() => AI_AnimOverRider = Object.Get<Animator>();

    private void SetHitAnimation(string clipName) => AI_AnimOverRider?.SetSlotClip("attacked", clipName);

    private static string GetHitClipName(string objectName) => objectName switch
    {
        "700" or "701" or "702" or "500" => pHero.AttackAnim1,
        "703" or "704" or "501" => pHero.AttackAnim2,
        "705" or "706" or "502" => pHero.AttackAnim3,
        _ => pHero.DefaultAttackClip,
    };

    private static void ResetHitState()
    {
        AI_Attacked = bAttacked = false;
        dAttackedTotTime = 2;
        triggerObj = null;
    }

    public override void OnCollision(Collider other)
    {
        SceneObject hitObject = (other.Object.FindInParents<Body>() ?? (Component)other).Object;
        if (hitObject.Position.NearlyEquals(lastCollidedEnergyItemPos)) return;
        lastCollidedEnergyItemPos = hitObject.Position;
        bool isThrown = hitObject.Tag == QEL_Constants.Tag_ThrowObj;
        if (!isThrown && hitObject.Tag != QEL_Constants.Tag_KickObj) return;

        CollidedBottleTypeName = hitObject.Name;
        SetHitAnimation(GetHitClipName(hitObject.Name));
        AnimationState = Human_Anim_Attacked;
        AI_Attacked = true;
        ShowHitEffect(hitObject.Position);
        EnergyMeterCalcFrEnemy(hitObject.Tag);
        if (isThrown) OnHitByBottle(other, hitObject);
        else OnHitByBall(hitObject);
    }

    private void OnHitByBottle(Collider bottleCollider, SceneObject bottle)
    {
        BottleHittedCrackAnimation(bottleCollider);
        spdCalc_inAttackedState(0);
        AddRacePointForHit(ChallengesTypes.CT_Throw, bottle);
        IncreaseHitCount(ref pHero.nTot_ThrowCount, QEL_Constants.playerPref_ThrowCount, 6);
        bottle.IsActive = false;
    }

    private void OnHitByBall(SceneObject ball)
    {
        bool isPlastic = ball.Name == "503";
        pHero.playSound(isPlastic ? SoundIdx.Sud_Obj_PlasticBallHit : SoundIdx.Sud_Obj_Ballhit);
        pHero.playSound(isPlastic ? SoundIdx.Sound_PlasticHit : SoundIdx.Sound_BallHit);
        if (ball.Get<QEL_KickObjects>() is { } ballFlight)
        {
            if (ball.Get<Body>() is { } body) body.Velocity = Vector3.Zero;
            ballFlight.didCollide = true;
            if (ball.Get<CapsuleCollider>() is { } ballCollider) ballCollider.IsEnabled = false;
        }
        spdCalc_inAttackedState(1);
        AddRacePointForHit(ChallengesTypes.CT_Kick, ball);
        IncreaseHitCount(ref pHero.nTot_KickCount, QEL_Constants.playerPref_KickCount, 4);
    }

    private static void AddRacePointForHit(ChallengesTypes hitKind, SceneObject hitObject)
    {
        if (QEL_Hero.IsInRace && pHero.CurrentChallenge == hitKind) QEL_Hero.AddRacePoint(hitObject.Position);
    }

    private static void IncreaseHitCount(ref int hitCount, string storageKey, int objectKind)
    {
        hitCount++;
        QEL_Preference.getInstance()._Set(storageKey, hitCount);
        QEL_Achivements.completeAchivements((int)Achivements_Type.AchiveGameObjectsUsed, hitCount, objectKind);
    }

    // ---- The energy that a hit costs

    public void EnergyMeterCalcFrEnemy(string tag)
    {
        bool isMissionRace = QEL_Hero.IsInRace && pHero.IsInMission;
        Energy before = RobberEnergy;
        // Each energy loss is spread over two seconds, so the rest of an earlier loss is added to the new one.
        DecreaseExtraEnergy = before.IsChanging ? before.Level - before.TargetLevel : 0;
        float remaining = before.Level - DecreaseExtraEnergy;
        if (pHero.IsInLesson) remaining = ReduceEnergyInLesson(remaining);
        else if (pHero.IsMissionOfType(MissionTypes.MT_Challenges)) remaining = ReduceEnergyInChallenge(remaining, tag);
        else if (!isMissionRace || pHero.IsMissionOfType(MissionTypes.MT_Catching))
        {
            float loss = CalculateEnergyLoss(tag);
            if (before.Level >= loss) QEL_GameView.ShowEnergyReducedValue((int)(loss * 100), CollidedBottleTypeName);
            remaining = Math.Max(MinEnergy, remaining - loss);
        }
        if (isMissionRace) return;
        RobberEnergy = before.StartChange(remaining - before.Level + DecreaseExtraEnergy);
        StartEnergyBarBlinking();
    }

    private float CalculateEnergyLoss(string hitObjectTag) =>
        ChooseDamageValue(CollidedBottleTypeName) * HitDamageFactor / GetRequiredHitCount(hitObjectTag);

    private static float HitDamageFactor => QEL_Hero.IsInRace ? 1 : HeroPath.DamageValue;

    // Returns how many hits by bottles or by balls it takes to use up the energy of the current robber.
    private static int GetRequiredHitCount(string hitObjectTag)
    {
        int[] hitsByRobber;
        if (hitObjectTag == QEL_Constants.Tag_ThrowObj) hitsByRobber = QEL_Constants.Wanted_Throw_Count;
        else if (hitObjectTag == QEL_Constants.Tag_KickObj) hitsByRobber = QEL_Constants.Wanted_Kick_Count;
        else return 2;

        // The lists include the additional hits from the remote settings, which only apply to a chase outside races.
        int excludedHits = pHero.IsInChase && !QEL_Hero.IsInRace ? 0 : QEL_GameView.chaseAdditionBallBottle;
        return Math.Max(1, hitsByRobber[pHero.nAIPlayerIndex] - excludedHits);
    }

    public float ChooseDamageValue(string BottleType) => 0.6f / 30 * BottleType switch
    {
        "701" => 30.71f,
        "702" => 18.26f,
        "703" or "503" => 12.45f,
        "704" => 8.3f,
        "705" => 39.84f,
        "706" => 49.8f,
        "500" => 41.5f,
        "501" => 29.05f,
        "502" => 16.6f,
        _ => 30,
    };

    // Returns the robber's energy after a hit in a lesson. Also changes the speeds of the robber and the hero.
    private static float ReduceEnergyInLesson(float energy)
    {
        switch (pHero.nMissionID)
        {
            case Lesson.ChaseIndex:
                bool isEndFar = RobberPath.currentPathIndex == 17 && RobberPath.fDistFrmStrtPnt < RobberPath.pathLength[17] - 1.75f;
                pHero.SetHeroSpeed(isEndFar ? 3.25f : 3);
                RobberPath.speed = isEndFar ? 1.75f : 2.2f;
                return 0.05f;
            case Lesson.ThrowIndex or Lesson.KickIndex:
                energy = Math.Max(0, energy - (pHero.nMissionID == Lesson.ThrowIndex ? 0.4f : 0.45f));
                if (energy < 0.25f) RobberPath.speed *= 0.75f;
                pHero.nCollectedItemCount++;
                return energy;
            case Lesson.CatchRobberIndex:
                RobberPath.speed *= 0.75f;
                return Math.Max(0, energy - 0.3f);
            default:
                return energy;
        }
    }

    // Returns the robber's energy after a hit in a challenge. Only hits of the kind that the challenge asks for count.
    private static float ReduceEnergyInChallenge(float energy, string hitObjectTag)
    {
        ChallengesTypes requiredKind = (ChallengesTypes)pHero.pMissionData.nChallengesInnerItemType;
        ChallengesTypes hitKind = hitObjectTag == QEL_Constants.Tag_ThrowObj ? ChallengesTypes.CT_Throw : ChallengesTypes.CT_Kick;
        if (hitKind != requiredKind) return energy;
        pHero.nCollectedItemCount++;
        return energy - 1f / Math.Max(1, pHero.pMissionData.nTargetCount);
    }

    /// <summary>Slows the robber down after a hit, so that within two seconds his lead decreases by the same percentage as his energy.</summary>
    public void spdCalc_inAttackedState(int type)
    {
        if (pHero.IsMissionOfType(MissionTypes.MT_Challenges)) return;

        bAttacked = true;
        dAttackedStartTime = Clock.SceneTime;
        string hitObjectTag = type == 0 ? QEL_Constants.Tag_ThrowObj : QEL_Constants.Tag_KickObj;
        float energyLoss = CalculateEnergyLoss(hitObjectTag);
        float lead = QEL_Constants.INITIAL_DISTGAP_BTW_HERO_ENEMY;
        float newLead = lead * (1 - (int)(energyLoss * 100) / 100f);
        if (!pHero.IsInLesson) RobberPath.speed = HeroPath.speed - (lead - newLead) / (float)dAttackedTotTime;
        QEL_Constants.INITIAL_DISTGAP_BTW_HERO_ENEMY = newLead;
    }

    // ---- Objects that break when they hit the robber

    public void BottleHittedCrackAnimation(Collider col)
    {
        SceneObject thrownObject = (col.Object.FindInParents<Body>() ?? (Component)col).Object;
        (SceneObject? shards, SoundIdx sound, float volume, Action? playShout) = thrownObject.Name switch
        {
            "700" => ((SceneObject?)QEL_ObjPlacing.Throw_BottleCrackAnim, SoundIdx.Sud_Obj_BottleHit, 1f, (Action?)Waitglassbreak),
            "701" => (QEL_ObjPlacing.secondBottleCrack, SoundIdx.Sud_Obj_BottleHit, 1, Waitglassbreak),
            "702" => (QEL_ObjPlacing.thirdBottleCrack, SoundIdx.Sud_Obj_BottleHit, 1, Waitglassbreak),
            "703" => (QEL_ObjPlacing.fourthBottleCrack, SoundIdx.Sud_Obj_BowlingPinHit, 0.9f, WaitPinShout),
            "704" => (QEL_ObjPlacing.fifthBottleCrack, SoundIdx.Sud_Obj_FlowerVaseHit, 1, WaitVaseShout),
            "705" => (QEL_ObjPlacing.sixthBottleCrack, SoundIdx.Sud_Obj_PlungerHit, 0.9f, WaitplungerShout),
            "706" => (QEL_ObjPlacing.seventhBottleCrack, SoundIdx.Sud_Obj_Hammerhit, 1, WaitHammerShout),
            _ => default,
        };
        if (playShout is null) return;

        thrownObject.LocalScale = thrownObject.Name == "704" ? new(0.007f, 0.007f, 0.004f) : new(0.01f);
        pHero.playSound(sound, volume);
        CallAfter(0.2f, playShout);
        if (shards is null) return;
        SceneObject shardsCopy = shards.Copy();
        shardsCopy.Position = thrownObject.Position + 0.2f * WorldSpace.Up;
        shardsCopy.Rotation = thrownObject.Rotation;
        shardsCopy.GetOrAdd<Body>();
        shardsCopy.IsActive = true;
        shardsCopy.Destroy(ShardLifetimeSeconds);
    }

    public void Waitglassbreak() => PlayShout(SoundIdx.Sound_GlassBreak);
    public void WaitplungerShout() => PlayShout(SoundIdx.Sound_PlungerHit);
    public void WaitHammerShout() => PlayShout(SoundIdx.Sound_HammerHit);
    public void WaitVaseShout() => PlayShout(SoundIdx.Sound_FlowerVaseHit);
    public void WaitPinShout() => PlayShout(SoundIdx.Sound_BowlingPinHit);

    private static void PlayShout(SoundIdx sound) => pHero.playSound(sound);
}
