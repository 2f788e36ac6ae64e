using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

// What happens when balls and bottles hit the robber.
public sealed partial class QEL_AIPlayer
{
    internal static int[] RequiredBallHits = null!; // the number of hits with which each robber is beaten
    internal static int[] RequiredBottleHits = null!;
    private const float ShardLifetimeSeconds = 4;

    /// <summary>Whether the robber's hit animation is playing.</summary>
    internal static bool IsHitAnimationPlaying;

    /// <summary>The position of the last object that touched the robber, so that repeated contacts with it are ignored.</summary>
    public Vector3 LastContactPosition;

    /// <summary>The name of the last object that hit the robber, which is the ID of its kind in the object table.</summary>
    public string LastHitObjectName = "";

    /// <summary>The robber's animator. Its hit animation is replaced before each hit to match the object.</summary>
    public Animator? Animator;

    private void FindAnimator() => Animator = Object.Get<Animator>();

    private void SetHitAnimation(string clipName) => Animator?.SetSlotClip("attacked", clipName);

    private static string GetHitClipName(string objectName) => objectName switch
    {
        "700" or "701" or "702" or "500" => Hero.HeadHitClip,
        "703" or "704" or "501" => Hero.BackHitClip,
        "705" or "706" or "502" => Hero.SeatHitClip,
        _ => Hero.LightHitClip,
    };

    private static void ResetHitState()
    {
        IsHitAnimationPlaying = WasJustHit = false;
        HitEffectSeconds = 2;
        PulledObject = null;
    }

    public override void OnCollision(Collider other)
    {
        SceneObject hitObject = (other.Object.FindInParents<Body>() ?? (Component)other).Object;
        if (hitObject.Position.NearlyEquals(LastContactPosition)) return;
        LastContactPosition = hitObject.Position;
        bool isThrown = hitObject.Tag == QEL_Constants.BottleTag;
        if (!isThrown && hitObject.Tag != QEL_Constants.BallTag) return;

        LastHitObjectName = hitObject.Name;
        SetHitAnimation(GetHitClipName(hitObject.Name));
        AnimationState = Attacked;
        IsHitAnimationPlaying = true;
        ShowHitEffect(hitObject.Position);
        ReduceEnergyAfterHit(hitObject.Tag);
        if (isThrown) OnHitByBottle(other, hitObject);
        else OnHitByBall(hitObject);
    }

    private void OnHitByBottle(Collider bottleCollider, SceneObject bottle)
    {
        BreakThrownObject(bottleCollider);
        SlowDownAfterHit(0);
        AddRacePointForHit(ChallengeType.Throw, bottle);
        IncreaseHitCount(ref Hero.ThrowHitCount, QEL_Constants.BottleHitCountKey, 6);
        bottle.IsActive = false;
    }

    private void OnHitByBall(SceneObject ball)
    {
        bool isPlastic = ball.Name == "503";
        Hero.PlaySound(isPlastic ? SoundEffect.PlasticBallHit : SoundEffect.BallHit);
        Hero.PlaySound(isPlastic ? SoundEffect.PlasticBallShout : SoundEffect.BallShout);
        if (ball.Get<QEL_KickObjects>() is { } ballFlight)
        {
            if (ball.Get<Body>() is { } body) body.Velocity = Vector3.Zero;
            ballFlight.IsCurveFinished = true;
            if (ball.Get<CapsuleCollider>() is { } ballCollider) ballCollider.IsEnabled = false;
        }
        SlowDownAfterHit(1);
        AddRacePointForHit(ChallengeType.Kick, ball);
        IncreaseHitCount(ref Hero.KickHitCount, QEL_Constants.BallHitCountKey, 4);
    }

    private static void AddRacePointForHit(ChallengeType hitKind, SceneObject hitObject)
    {
        if (QEL_Hero.IsInRace && Hero.CurrentChallenge == hitKind) QEL_Hero.AddRacePoint(hitObject.Position);
    }

    private static void IncreaseHitCount(ref int hitCount, string storageKey, int objectKind)
    {
        hitCount++;
        QEL_Preference.GetInstance().Set(storageKey, hitCount);
        QEL_Achivements.ReportProgress((int)AchievementType.Hits, hitCount, objectKind);
    }

    // ---- The energy that a hit costs

    private void ReduceEnergyAfterHit(string tag)
    {
        bool isMissionRace = QEL_Hero.IsInRace && Hero.IsInMission;
        Energy before = RobberEnergy;
        // Each energy loss is spread over two seconds, so the rest of an earlier loss is added to the new one.
        RemainingEnergyLoss = before.IsChanging ? before.Level - before.TargetLevel : 0;
        float remaining = before.Level - RemainingEnergyLoss;
        if (Hero.IsInLesson) remaining = ReduceEnergyInLesson(remaining);
        else if (Hero.IsMissionOfType(MissionType.Challenge)) remaining = ReduceEnergyInChallenge(remaining, tag);
        else if (!isMissionRace || Hero.IsMissionOfType(MissionType.Catch))
        {
            float loss = CalculateEnergyLoss(tag);
            if (before.Level >= loss) QEL_GameView.ShowEnergyLoss((int)(loss * 100), LastHitObjectName);
            remaining = Math.Max(MinEnergy, remaining - loss);
        }
        if (isMissionRace) return;
        RobberEnergy = before.StartChange(remaining - before.Level + RemainingEnergyLoss);
        StartEnergyBarBlinking();
    }

    private float CalculateEnergyLoss(string hitObjectTag) =>
        GetDamage(LastHitObjectName) * HitDamageFactor / GetRequiredHitCount(hitObjectTag);

    private static float HitDamageFactor => QEL_Hero.IsInRace ? 1 : HeroPath.HitDamageFactor;

    // Returns how many hits by bottles or by balls it takes to use up the energy of the current robber.
    private static int GetRequiredHitCount(string hitObjectTag)
    {
        int[] hitsByRobber;
        if (hitObjectTag == QEL_Constants.BottleTag) hitsByRobber = RequiredBottleHits;
        else if (hitObjectTag == QEL_Constants.BallTag) hitsByRobber = RequiredBallHits;
        else return 2;

        // The lists include the additional hits from the remote settings, which only apply to a chase outside races.
        int excludedHits = Hero.IsInChase && !QEL_Hero.IsInRace ? 0 : QEL_GameView.ChaseExtraHits;
        return Math.Max(1, hitsByRobber[Hero.RobberIndex] - excludedHits);
    }

    private float GetDamage(string BottleType) => 0.6f / 30 * BottleType switch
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
        switch (Hero.LevelIndex)
        {
            case Lesson.ChaseIndex:
                bool isEndFar = RobberPath.CurrentStreetIndex == 17 && RobberPath.DistanceOnStreet < RobberPath.StreetLengths[17] - 1.75f;
                Hero.SetHeroSpeed(isEndFar ? 3.25f : 3);
                RobberPath.Speed = isEndFar ? 1.75f : 2.2f;
                return 0.05f;
            case Lesson.ThrowIndex or Lesson.KickIndex:
                energy = Math.Max(0, energy - (Hero.LevelIndex == Lesson.ThrowIndex ? 0.4f : 0.45f));
                if (energy < 0.25f) RobberPath.Speed *= 0.75f;
                Hero.DoneCount++;
                return energy;
            case Lesson.CatchRobberIndex:
                RobberPath.Speed *= 0.75f;
                return Math.Max(0, energy - 0.3f);
            default:
                return energy;
        }
    }

    // Returns the robber's energy after a hit in a challenge. Only hits of the kind that the challenge asks for count.
    private static float ReduceEnergyInChallenge(float energy, string hitObjectTag)
    {
        ChallengeType requiredKind = Hero.Mission.ChallengeType;
        ChallengeType hitKind = hitObjectTag == QEL_Constants.BottleTag ? ChallengeType.Throw : ChallengeType.Kick;
        if (hitKind != requiredKind) return energy;
        Hero.DoneCount++;
        return energy - 1f / Math.Max(1, Hero.Mission.Target);
    }

    /// <summary>Slows the robber down after a hit, so that within two seconds his lead decreases by the same percentage as his energy.</summary>
    private void SlowDownAfterHit(int type)
    {
        if (Hero.IsMissionOfType(MissionType.Challenge)) return;

        WasJustHit = true;
        LastHitTime = Clock.SceneTime;
        string hitObjectTag = type == 0 ? QEL_Constants.BottleTag : QEL_Constants.BallTag;
        float energyLoss = CalculateEnergyLoss(hitObjectTag);
        float lead = IntendedRobberLead;
        float newLead = lead * (1 - (int)(energyLoss * 100) / 100f);
        if (!Hero.IsInLesson) RobberPath.Speed = HeroPath.Speed - (lead - newLead) / (float)HitEffectSeconds;
        IntendedRobberLead = newLead;
    }

    // ---- Objects that break when they hit the robber

    private void BreakThrownObject(Collider col)
    {
        SceneObject thrownObject = (col.Object.FindInParents<Body>() ?? (Component)col).Object;
        (SceneObject? shards, SoundEffect sound, float volume, Action? playShout) = thrownObject.Name switch
        {
            "700" => ((SceneObject?)QEL_ObjPlacing.BrokenBottleTemplate, SoundEffect.BottleHit, 1f, (Action?)PlayGlassShout),
            "701" => (QEL_ObjPlacing.BrokenYellowBottleTemplate, SoundEffect.BottleHit, 1, PlayGlassShout),
            "702" => (QEL_ObjPlacing.BrokenVioletBottleTemplate, SoundEffect.BottleHit, 1, PlayGlassShout),
            "703" => (QEL_ObjPlacing.BrokenBowlingPinTemplate, SoundEffect.BowlingPinHit, 0.9f, PlayPinShout),
            "704" => (QEL_ObjPlacing.BrokenVaseTemplate, SoundEffect.VaseHit, 1, PlayVaseShout),
            "705" => (QEL_ObjPlacing.BrokenPlungerTemplate, SoundEffect.PlungerHit, 0.9f, PlayPlungerShout),
            "706" => (QEL_ObjPlacing.BrokenMalletTemplate, SoundEffect.HammerHit, 1, PlayHammerShout),
            _ => default,
        };
        if (playShout is null) return;

        thrownObject.LocalScale = thrownObject.Name == "704" ? new(0.007f, 0.007f, 0.004f) : new(0.01f);
        Hero.PlaySound(sound, volume);
        CallAfter(0.2f, playShout);
        if (shards is null) return;
        SceneObject shardsCopy = shards.Copy();
        shardsCopy.Position = thrownObject.Position + 0.2f * WorldSpace.Up;
        shardsCopy.Rotation = thrownObject.Rotation;
        shardsCopy.GetOrAdd<Body>();
        shardsCopy.IsActive = true;
        shardsCopy.Destroy(ShardLifetimeSeconds);
    }

    private void PlayGlassShout() => PlayShout(SoundEffect.GlassShout);
    private void PlayPlungerShout() => PlayShout(SoundEffect.PlungerShout);
    private void PlayHammerShout() => PlayShout(SoundEffect.HammerShout);
    private void PlayVaseShout() => PlayShout(SoundEffect.VaseShout);
    private void PlayPinShout() => PlayShout(SoundEffect.BowlingPinShout);

    private static void PlayShout(SoundEffect sound) => Hero.PlaySound(sound);
}
