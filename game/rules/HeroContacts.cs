using System.Numerics;
using Engine;
using static Game.Constants;

namespace Game;

/// <summary>The hero's contacts with objects. They decide what he picks up. <see cref="HeroFalls"/> decides whether he falls.</summary>
internal sealed class HeroContacts(Run run)
{
    private const float BottlePiecesLifetimeSeconds = 4, MinSecondsBetweenCountedBoxes = 1;

    private Vector3 lastPickupPosition, lastHitBottlePosition;
    private float lastPassedPorterBoxTime;

    public void OnContactBegan(Collider touchedCollider)
    {
        SceneObject sceneObject = touchedCollider.Object;
        switch (GetContactKind(sceneObject, run.IsOver))
        {
            case ContactKind.Coin when TryRegisterPickup(sceneObject): run.PickUps.TakeCoin(sceneObject); break;
            case ContactKind.PorterTrigger: Porters.StartPassingBox(sceneObject, run.Hero.Path.Speed / run.Hero.Path.MaxSpeed + 1); break;
            case ContactKind.Porter: run.Falls.FallOverPorters(sceneObject, touchedCollider); break;
            case ContactKind.HealthItem when run.Hero.AnimationState != CharacterAnimation.Disappointed && TryRegisterPickup(sceneObject):
                run.PowerUpEffects.TakeHealthItemAfterRun(sceneObject);
                break;
            case ContactKind.AttackerBottle: HandleHitByBottle(sceneObject); break;
            case ContactKind.Obstacle: run.Falls.FallOverObstacle(sceneObject); break;
            case ContactKind.Gate: run.Falls.FallAtGate(); break;
            case ContactKind.BringBackItem when !run.BringBackMission.IsCarryingItem: run.BringBackMission.TakeLostItem(); break;
            case ContactKind.CollectionItem when TryRegisterPickup(sceneObject): run.PickUps.CollectMissionItem(sceneObject); break;
            case ContactKind.Letter when TryRegisterPickup(sceneObject): run.PickUps.CollectLetter(sceneObject); break;
            case ContactKind.PowerUp when TryRegisterPickup(sceneObject): run.PowerUpEffects.TakePowerUp(sceneObject); break;
            case ContactKind.Glow: sceneObject.Destroy(); break;
        }
    }

    /// <summary>Counts a jump or slide past a porter's box, when the hero has left the box behind.</summary>
    public void OnContactEnded(Collider touchedCollider)
    {
        SceneObject sceneObject = touchedCollider.Object;
        if (run.TimeAsFloat - lastPassedPorterBoxTime <= MinSecondsBetweenCountedBoxes || run.IsOver
            || sceneObject.Tag != CarriedBoxTriggerTag || AlleyObjects.GetKind(sceneObject) != AlleyObjectKind.PassedBoxTrigger) return;
        string? animationState = run.Mission.ChallengeType switch
        {
            ChallengeType.Jump => "Jump",
            ChallengeType.Slide => "Sliding",
            _ => null,
        };
        if (animationState is null || !run.Hero.Animator.IsInState(animationState)) return;

        run.MissionProgress.AddProgressTowardsTarget();
        sceneObject.IsActive = false;
        lastPassedPorterBoxTime = run.TimeAsFloat;
        run.Report(new CollectedObject(CollectedKind.Point, sceneObject.Position));
    }

    /// <summary>Returns what a contact with an object means.</summary>
    /// <param name="isRunOver">Whether the run is over. Then only coins, health items and the people in the alleys count.</param>
    private static ContactKind GetContactKind(SceneObject sceneObject, bool isRunOver) => sceneObject.Tag switch
    {
        CarriedBoxTriggerTag => ContactKind.Nothing, // a jump or slide past this object counts when the hero leaves it
        CoinTag => ContactKind.Coin,
        PorterTag => AlleyObjects.GetKind(sceneObject) == AlleyObjectKind.PorterTrigger ? ContactKind.PorterTrigger : ContactKind.Porter,
        PowerUpTag when isRunOver && HealthItemChoice.IsHealthItem(ShownStreetObject.GetRecord(sceneObject).Id) => ContactKind.HealthItem,
        _ when isRunOver => ContactKind.Nothing,
        ObstacleTag or AttackerTag or AlleyObstacleTag => ContactKind.Obstacle,
        EndGateTag => ContactKind.Gate,
        BringBackItemTag => ContactKind.BringBackItem,
        CollectionItemTag => ContactKind.CollectionItem,
        LetterTag => ContactKind.Letter,
        PowerUpTag => ContactKind.PowerUp,
        PickupGlowTag => ContactKind.Glow,
        _ when ShownStreetObject.GetRecord(sceneObject).Id == ThrowableKind.AttackerBottleId => ContactKind.AttackerBottle,
        _ => ContactKind.Nothing,
    };

    /// <summary>
    /// Remembers the position of a pick-up. Returns false if the last one was at the same position, because the hero takes only one of them.
    /// </summary>
    private bool TryRegisterPickup(SceneObject pickup)
    {
        if (pickup.Position.NearlyEquals(lastPickupPosition)) return false;
        lastPickupPosition = pickup.Position;
        return true;
    }

    // ---- Bottles that a passer-by throws at the hero

    private void HandleHitByBottle(SceneObject bottle)
    {
        if (bottle.Position.NearlyEquals(lastHitBottlePosition)) return;
        lastHitBottlePosition = bottle.Position;
        if (!run.Protection.IsInvulnerable)
        {
            HeroProfile profile = run.Hero.Characters.CurrentProfile;
            run.Energy.ChangeEnergy(-run.RandomNumbers.Next(profile.MinEnergyLossPerBottle, profile.MaxEnergyLossPerBottle));
            ShowBottlePieces(bottle);
            run.Town.StreetEffects.ShowBottleBurst(bottle.Position, run.Hero.Path.Speed * run.Hero.Model.Forward);
            run.Sounds.Play(SoundEffect.BottleHit);
            run.Sounds.Play(SoundEffect.GlassShout, 0.8f, isHeroShouting: true);
        }
        bottle.Destroy();
    }

    private void ShowBottlePieces(SceneObject brokenBottle)
    {
        SceneObject fallingPieces = run.Town.ObjectTemplates.BrokenBottle.Copy();
        fallingPieces.Position = brokenBottle.Position + 0.2f * WorldSpace.Up;
        fallingPieces.Rotation = brokenBottle.Rotation;
        fallingPieces.IsActive = true;
        fallingPieces.Add<Body>();
        fallingPieces.Destroy(BottlePiecesLifetimeSeconds);
    }
}
