using Engine;

namespace Game;

/// <summary>The hero's falls over obstacles and people, and into pits. Each fall ends the run.</summary>
internal sealed class Falls(Hero hero)
{
    public void FallOverObstacle(SceneObject obstacle)
    {
        if (obstacle.Tag == Constants.AttackerTag && hero.Attackers.Current is { } attacker)
        {
            StartFall(Fall.CausedBy(attacker.AttackKind));
            return;
        }
        if (obstacle.Name is "Brick29" or "BrokenWall29")
        {
            StartFall(new(HeroFallKind.OnHisBack, SoundEffect.Tumble));
            return;
        }
        var fallOverObstacle = Fall.CausedBy(Contacts.GetObjectId(obstacle));
        StartFall(fallOverObstacle);
        hero.PlaySound(SoundEffect.Tumble);
        if (fallOverObstacle.Sound == SoundEffect.TyreHit) hero.PlaySound(fallOverObstacle.Sound); // a second time, because another tyre falls down
    }

    private void StartFall(Fall heroFall)
    {
        LoseRunByFall(heroFall.Kind);
        GameView.GestureHint.CancelRequest();
        hero.PlaySound(heroFall.Sound);
    }

    public void FallAtGate()
    {
        hero.PlaySound(SoundEffect.CarHit, 0.6f);
        hero.PlaySound(SoundEffect.Tumble);
        LoseRunByFall(HeroFallKind.Bumping);
    }

    /// <summary>Lets the hero fall over the people who pass a box across an alley.</summary>
    /// <param name="touchedObject">The person or the box that the hero touches.</param>
    public void FallOverPorters(SceneObject touchedObject, Collider collider)
    {
        GameView.GestureHint.CancelRequest();
        LoseRunByFall(touchedObject.Name switch
        {
            nameof(PorterAction.Drop) => HeroFallKind.Down,
            nameof(PorterAction.Lift) or nameof(PorterAction.Lift_1) => HeroFallKind.OnHisBack,
            _ => hero.Model.Position.Z < touchedObject.Position.Z ? HeroFallKind.Bumping : HeroFallKind.Down,
        });
        hero.PlaySound(SoundEffect.ShortScream);
        SoundEffect sound = Fall.GetPorterBoxSound((AlleyObjectKind)Contacts.GetObjectId(touchedObject));
        if (sound == SoundEffect.None) collider.IsEnabled = false;
        else hero.PlaySound(sound);
        hero.PlaySound(SoundEffect.Tumble);
    }

    public void FallIntoPit()
    {
        hero.Animate(CharacterAnimation.FallingIntoPit);
        hero.PlaySound(SoundEffect.PitFall, 0.3f);
        hero.CurrentRun.LoseRun(forbidsRevive: false);
        hero.CurrentRun.CancelCatch();
        HideItemsAfterFall();
    }

    /// <summary>Ends the run after a hit, and lets the hero fall.</summary>
    public void LoseRunByFall(HeroFallKind fallKind)
    {
        hero.Animate(CharacterAnimation.Hit);
        hero.CurrentRun.LoseRun(forbidsRevive: hero.IsInLesson && hero.LevelIndex is Lesson.CatchRobberIndex or Lesson.CoinsIndex);
        if (!hero.RunEnd.IsLossReasonShown) AnimateFall(fallKind);
        HideItemsAfterFall();
    }

    private void AnimateFall(HeroFallKind fallKind)
    {
        Animator animator = hero.BodyAnimator;
        switch (fallKind)
        {
            case HeroFallKind.OnHisBack: animator.Play("FallBack"); break;
            case HeroFallKind.Spinning: animator.Play("360SpinDeath"); break;
            case HeroFallKind.Bumping:
                animator.SetSlotClip("crash", "bump");
                animator.Play("RunToStop");
                break;
            default: hero.Animate(CharacterAnimation.Falling); break;
        }
    }

    public void HideItemsAfterFall()
    {
        hero.Shadows.SetHeroShadowVisible(false);
        hero.Throws.DropHeldObject();
        hero.EndPowerUps();
    }
}
