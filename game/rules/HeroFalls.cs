using Engine;

namespace Game;

/// <summary>
/// The hero falls over obstacles and people, into pits and traps, and when a bomb explodes, unless a shield, a recent revive or a catch protects him.
/// The gate that ends a lost mission and the walls at dead ends (<see cref="HeroRoute"/>) stop him in spite of a shield. Each fall ends the run. When
/// the hero lies on the ground, <see cref="RunEnd"/> offers to revive him.
/// </summary>
internal sealed class HeroFalls(Run run)
{
    /// <summary>How far the middle of the hero's body may be inside a vehicle or another large obstacle when he falls.</summary>
    private const float MaxDepthInObstacle = 0.03f;

    public void FallOverObstacle(SceneObject obstacle)
    {
        if (!run.Protection.CanBeHurt) return;

        if (obstacle.Tag == Constants.AttackerTag && run.Town.Attackers.Current is { } attacker)
        {
            StartFall(FallReaction.CausedBy(attacker.AttackKind));
            return;
        }
        int obstacleId = ShownStreetObject.GetRecord(obstacle).Id;
        MoveHeroOutOfLargeObstacle(obstacleId);
        var reaction = FallReaction.CausedBy(obstacleId);
        StartFall(reaction);
        run.Sounds.Play(SoundEffect.Tumble);
        if (reaction.Sound == SoundEffect.TyreHit) run.Sounds.Play(reaction.Sound); // a second time, because another tyre falls down
    }

    // A fast hero is already partly inside the obstacle when the physics reports the contact, because the report may be two frames late. Without this
    // correction, he would for example sit inside a taxi after his fall. Does nothing if he has touched the obstacle from the side.
    private void MoveHeroOutOfLargeObstacle(int obstacleId)
    {
        RunnerPath path = run.Hero.Path;
        float maxDepth = 2 * path.Speed * Clock.DeltaTime;
        foreach (StreetObject streetObject in run.ObjectsAhead.StreetObjects)
        {
            if (streetObject.Id != obstacleId || streetObject.Kind is not (StreetObjectKind.Vehicle or StreetObjectKind.Blocker)) continue;
            float depth = streetObject.SizeAlongStreet / 2 - path.GetDistanceAhead(streetObject);
            if (depth > MaxDepthInObstacle && depth <= maxDepth) run.Runner.MoveBack(depth);
        }
    }

    private void StartFall(FallReaction reaction)
    {
        LoseRunByFall(reaction.Animation);
        run.Lessons.CancelGestureRequest();
        run.Sounds.Play(reaction.Sound);
    }

    public void FallAtGate()
    {
        if (!run.Protection.CanLoseRun) return;

        run.Sounds.Play(SoundEffect.CarHit, 0.6f);
        run.Sounds.Play(SoundEffect.Tumble);
        LoseRunByFall(FallAnimation.Bumping);
    }

    /// <summary>Lets the hero fall over the people who pass a box across an alley.</summary>
    /// <param name="touchedObject">The person or the box that the hero touches.</param>
    public void FallOverPorters(SceneObject touchedObject, Collider touchedCollider)
    {
        if (!run.Protection.CanBeHurt) return;

        run.Lessons.CancelGestureRequest();
        AlleyObjectKind kind = AlleyObjects.GetKind(touchedObject);
        LoseRunByFall(kind switch
        {
            AlleyObjectKind.DroppedBox => FallAnimation.Down,
            AlleyObjectKind.LiftedBox => FallAnimation.OnHisBack,
            _ => run.Hero.Model.Position.Z < touchedObject.Position.Z ? FallAnimation.Bumping : FallAnimation.Down,
        });
        run.Sounds.Play(SoundEffect.ShortScream);
        SoundEffect sound = FallReaction.GetPorterBoxHitSound(kind);
        if (sound == SoundEffect.None) touchedCollider.IsEnabled = false;
        else run.Sounds.Play(sound);
        run.Sounds.Play(SoundEffect.Tumble);
    }

    public void FallIntoPit()
    {
        if (!run.Protection.CanBeHurt) return;

        run.Hero.Animate(CharacterAnimation.FallingIntoPit);
        run.Sounds.Play(SoundEffect.PitFall, 0.3f);
        run.EnterLostPhase(forbidsRevive: false);
        RemoveHeldObjectAndPowerUps();
    }

    public void FallByBomb()
    {
        if (!run.Protection.CanBeHurt) return;

        run.Sounds.Play(SoundEffect.Bomb);
        run.Sounds.Play(SoundEffect.Tumble);
        LoseRunByFall(FallAnimation.OnHisBack);
        run.Town.StreetEffects.ShowBombSmoke(run.Hero.Model.Position);
    }

    public void FallIntoTrap()
    {
        if (!run.Protection.CanBeHurt) return;

        run.Sounds.Play(SoundEffect.DividerHit);
        run.Sounds.Play(SoundEffect.Tumble);
        LoseRunByFall(FallAnimation.Down);
    }

    /// <summary>Ends the run and lets the hero fall, even if he is protected.</summary>
    public void LoseRunByFall(FallAnimation animation)
    {
        run.Hero.Animate(CharacterAnimation.Hit);
        run.EnterLostPhase(forbidsRevive: run.IsLesson && run.LevelIndex is Lesson.CatchRobberLevelIndex or Lesson.CoinsLevelIndex);
        if (run.LossStage != LossStage.ReasonShown) AnimateFall(animation);
        RemoveHeldObjectAndPowerUps();
    }

    private void AnimateFall(FallAnimation animation)
    {
        Animator animator = run.Hero.Animator;
        switch (animation)
        {
            case FallAnimation.OnHisBack: animator.Play("FallBack"); break;
            case FallAnimation.Spinning: animator.Play("360SpinDeath"); break;
            case FallAnimation.Bumping:
                animator.SetSlotClip("crash", "bump");
                animator.Play("RunToStop");
                break;
            default: run.Hero.Animate(CharacterAnimation.Falling); break;
        }
    }

    public void RemoveHeldObjectAndPowerUps()
    {
        run.Hero.Shadows.SetHeroShadowVisible(false);
        run.Throws.RemoveHeldObject();
        run.EndPowerUps();
    }
}
