using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// What happens when balls and bottles hit the robber.
public sealed partial class QEL_AIPlayer
{
    private const float ShardSeconds = 4;

    /// <summary>Whether the animation of a hit is playing.</summary>
    public static bool AI_Attacked;

    /// <summary>The position of the last object that touched the robber. It ensures that each object hits him only once.</summary>
    public Vector3 lastCollidedEnergyItemPos;

    /// <summary>The name of the last object that hit the robber. It is the number of its kind in the object table.</summary>
    public string CollidedBottleTypeName = "";

    /// <summary>The robber's animator. The clip in its slot "attacked" is replaced before each hit, because it depends on the object.</summary>
    public Animator? AI_AnimOverRider;

    public void CallAIAnimationOverride() => AI_AnimOverRider = Object.Get<Animator>();

    private void setHitClip(string clip) => AI_AnimOverRider?.SetSlotClip("attacked", clip);

    private static string HitClipFor(string thing) => thing switch
    {
        "700" or "701" or "702" or "500" => pHero.AttackAnim1,
        "703" or "704" or "501" => pHero.AttackAnim2,
        "705" or "706" or "502" => pHero.AttackAnim3,
        _ => pHero.DefaultAttackClip,
    };

    private static void clearHits()
    {
        AI_Attacked = bAttacked = false;
        dAttackedTotTime = 2;
        triggerObj = null;
    }

    public override void OnCollision(Collider other)
    {
        SceneObject thing = (other.Object.FindInParents<Body>() ?? (Component)other).Object;
        if (thing.Position.NearlyEquals(lastCollidedEnergyItemPos)) return;
        lastCollidedEnergyItemPos = thing.Position;
        bool thrown = thing.Tag == QEL_Constants.Tag_ThrowObj;
        if (!thrown && thing.Tag != QEL_Constants.Tag_KickObj) return;

        CollidedBottleTypeName = thing.Name;
        setHitClip(HitClipFor(thing.Name));
        State = Human_Anim_Attacked;
        AI_Attacked = true;
        showHit(thing.Position);
        EnergyMeterCalcFrEnemy(thing.Tag);
        if (thrown) hitByBottle(other, thing);
        else hitByBall(thing);
    }

    private void hitByBottle(Collider contact, SceneObject bottle)
    {
        BottleHittedCrackAnimation(contact);
        spdCalc_inAttackedState(0);
        scoreInRace(ChallengesTypes.CT_Throw, bottle);
        count(ref pHero.nTot_ThrowCount, QEL_Constants.playerPref_ThrowCount, 6);
        bottle.IsActive = false;
    }

    private void hitByBall(SceneObject ball)
    {
        bool plastic = ball.Name == "503";
        pHero.playSound(plastic ? SoundIdx.Sud_Obj_PlasticBallHit : SoundIdx.Sud_Obj_Ballhit);
        pHero.playSound(plastic ? SoundIdx.Sound_PlasticHit : SoundIdx.Sound_BallHit);
        if (ball.Get<QEL_KickObjects>() is { } flight)
        {
            if (ball.Get<Body>() is { } body) body.Velocity = Vector3.Zero;
            flight.didCollide = true;
            if (ball.Get<CapsuleCollider>() is { } shape) shape.IsEnabled = false;
        }
        spdCalc_inAttackedState(1);
        scoreInRace(ChallengesTypes.CT_Kick, ball);
        count(ref pHero.nTot_KickCount, QEL_Constants.playerPref_KickCount, 4);
    }

    private static void scoreInRace(ChallengesTypes kind, SceneObject thing)
    {
        if (QEL_Hero.Racing && pHero.IsOnMission(MissionTypes.MT_Challenges) && pHero.pMissionData.nChallengesInnerItemType == (int)kind)
            QEL_Hero.addRacePoint(thing.Position);
    }

    private static void count(ref int hits, string key, int badge)
    {
        hits++;
        QEL_Preference.getInstance()._Set(key, hits);
        QEL_Achivements.completeAchivements((int)Achivements_Type.AchiveGameObjectsUsed, hits, badge);
    }

    // ---- The energy that a hit costs

    public void EnergyMeterCalcFrEnemy(string tag)
    {
        bool missionRace = QEL_Hero.Racing && pHero.OnMission;
        Energy before = energy;
        // The loss of energy by a hit is spread over two seconds. If the last one is still going on, its rest is added to the new one.
        DecreaseExtraEnergy = before.IsChanging ? before.Level - before.To : 0;
        float remaining = before.Level - DecreaseExtraEnergy;
        if (pHero.InLesson) remaining = hitInLesson(remaining);
        else if (pHero.IsOnMission(MissionTypes.MT_Challenges)) remaining = hitInChallenge(remaining, tag);
        else if (!missionRace || pHero.IsOnMission(MissionTypes.MT_Catching)) remaining = Math.Max(Spent, remaining - calculateHitLoss(tag));
        if (missionRace) return;
        energy = before.WithChange(remaining - before.Level + DecreaseExtraEnergy);
        lightEnergyBar();
    }

    private float calculateHitLoss(string tag)
    {
        float loss = ChooseDamageValue(CollidedBottleTypeName) * DamageFactor / HitsToFall(tag);
        int percent = (int)(loss * 100);
        if (Path.nEnergyMeter >= loss) QEL_GameView.ShowEnergyReducedValue(percent, CollidedBottleTypeName);
        return loss;
    }

    private static float DamageFactor => QEL_Hero.Racing ? 1 : HeroPath.DamageValue;

    // Returns how many hits by bottles or balls bring the current robber down.
    private static int HitsToFall(string tag)
    {
        int[] hitsByRobber;
        if (tag == QEL_Constants.Tag_ThrowObj) hitsByRobber = QEL_Constants.Wanted_Throw_Count;
        else if (tag == QEL_Constants.Tag_KickObj) hitsByRobber = QEL_Constants.Wanted_Kick_Count;
        else return 2;

        // The lists include the additional hits from the remote settings, which only apply to a chase outside races.
        int excludedHits = pHero.IsChase && !QEL_Hero.Racing ? 0 : QEL_GameView.chaseAdditionBallBottle;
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

    // Returns the robber's energy after a hit in a lesson, and changes his speed and the hero's as the lesson requires.
    private static float hitInLesson(float left)
    {
        switch (pHero.nMissionID)
        {
            case Lesson.Chase:
                bool endIsFar = Path.currentPathIndex == 17 && Path.fDistFrmStrtPnt < Path.pathLength[17] - 1.75f;
                pHero.setRunSpeed(endIsFar ? 3.25f : 3);
                Path.speed = endIsFar ? 1.75f : 2.2f;
                return 0.05f;
            case Lesson.Throw or Lesson.Kick:
                left = Math.Max(0, left - (pHero.nMissionID == Lesson.Throw ? 0.4f : 0.45f));
                if (left < 0.25f) Path.speed *= 0.75f;
                pHero.nCollectedItemCount++;
                return left;
            case Lesson.CatchAlone:
                Path.speed *= 0.75f;
                return Math.Max(0, left - 0.3f);
            default:
                return left;
        }
    }

    // Returns the robber's energy after a hit in a challenge. Only hits of the kind that the challenge asks for count.
    private static float hitInChallenge(float left, string tag)
    {
        ChallengesTypes requiredKind = (ChallengesTypes)pHero.pMissionData.nChallengesInnerItemType;
        ChallengesTypes hitKind = tag == QEL_Constants.Tag_ThrowObj ? ChallengesTypes.CT_Throw : ChallengesTypes.CT_Kick;
        if (hitKind != requiredKind) return left;
        pHero.nCollectedItemCount++;
        return left - 1f / Math.Max(1, pHero.pMissionData.nTargetCount);
    }

    /// <summary>Slows the robber down after a hit. Two seconds later, his lead has decreased by the same percentage as his energy.</summary>
    public void spdCalc_inAttackedState(int type)
    {
        if (pHero.IsOnMission(MissionTypes.MT_Challenges)) return;

        bAttacked = true;
        dAttackedStartTime = Clock.SceneTime;
        string hitTag = type == 0 ? QEL_Constants.Tag_ThrowObj : QEL_Constants.Tag_KickObj;
        float energyLoss = ChooseDamageValue(CollidedBottleTypeName) * DamageFactor / HitsToFall(hitTag);
        float lead = QEL_Constants.INITIAL_DISTGAP_BTW_HERO_ENEMY;
        float newLead = lead * (1 - (int)(energyLoss * 100) / 100f);
        if (!pHero.InLesson) Path.speed = HeroPath.speed - (lead - newLead) / (float)dAttackedTotTime;
        QEL_Constants.INITIAL_DISTGAP_BTW_HERO_ENEMY = newLead;
    }

    // ---- Objects that break when they hit the robber

    public void BottleHittedCrackAnimation(Collider col)
    {
        SceneObject thing = (col.Object.FindInParents<Body>() ?? (Component)col).Object;
        (SceneObject? shards, SoundIdx sound, float volume, Action? cry) = thing.Name switch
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
        if (cry is null) return;

        thing.LocalScale = thing.Name == "704" ? new(0.007f, 0.007f, 0.004f) : new(0.01f);
        pHero.playSound(sound, volume);
        CallAfter(0.2f, cry);
        if (shards is null) return;
        SceneObject broken = shards.Copy();
        broken.Position = thing.Position + 0.2f * WorldSpace.Up;
        broken.Rotation = thing.Rotation;
        if (broken.Get<Body>() is null) broken.Add<Body>();
        broken.IsActive = true;
        broken.Destroy(ShardSeconds);
    }

    public void Waitglassbreak() => shout(SoundIdx.Sound_GlassBreak);
    public void WaitplungerShout() => shout(SoundIdx.Sound_PlungerHit);
    public void WaitHammerShout() => shout(SoundIdx.Sound_HammerHit);
    public void WaitVaseShout() => shout(SoundIdx.Sound_FlowerVaseHit);
    public void WaitPinShout() => shout(SoundIdx.Sound_BowlingPinHit);

    private static void shout(SoundIdx sound) => pHero.playSound(sound);
}
