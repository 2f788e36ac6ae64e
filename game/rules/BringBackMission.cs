using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A mission in which the hero brings a lost item to his companion, who waits at the start of the run. Each such mission has its own instance.
/// </summary>
internal sealed class BringBackMission(Run run)
{
    private const double DefaultTimeLimitSeconds = 180, MinSecondsBeforeReturn = 10;
    private const float MaxDistanceToCompanion = 1.5f, HeldItemScale = 25, DistanceWithShortWayBack = 60;
    private const float CheerDistanceToSide = 0.38f, CheerDistanceAhead = 0.2f, CompanionRunDelaySeconds = 0.4f, CompanionTurnSeconds = 0.1f;

    private SceneObject? lostItem, lostItemGlow;

    /// <summary>The position of the cheering companion relative to the hero: X to his right, Y in his running direction.</summary>
    private Vector2? cheeringCompanionOffset;

    public bool IsCarryingItem { get; private set; }

    /// <summary>The straight-line distance from the start to the lost item.</summary>
    public float ItemDistanceFromStart { get; private set; }

    public double TimeLimitSeconds { get; private set; }
    public int SecondsLeft { get; private set; }

    // ---- The start of the run

    /// <summary>Places the lost item.</summary>
    public void PlaceLostItem()
    {
        run.PlacedObjects.MissionItems.Clear();
        CreateLostItem(run.Mission.BringBackItemType, run.IsBringBackLesson ? PlaceLostItemInLesson() : FindLostItemPosition());
        TimeLimitSeconds = SecondsLeft = (int)DefaultTimeLimitSeconds;
    }

    // Prepares the level that explains how to bring something back. Returns the position of the lost item.
    private Vector3 PlaceLostItemInLesson()
    {
        const int startWaypointIndex = 5, itemStreetIndex = StreetMap.TheatreStreetIndex;
        const float itemDistanceOnStreet = 10;

        run.Mission.StartStreetIndex = StreetMap.WoodenBridgeIndex;
        run.Mission.StartWaypointNumber = startWaypointIndex;
        run.Mission.IsStartStreetReversed = false;
        run.ApplyMissionStartPosition();
        Vector3 position = run.Hero.Path.GetStreetPosition(itemStreetIndex, itemDistanceOnStreet, 0);
        var definition = new ItemDefinition(0.5f, 0.25f, 0.35f, 0.25f, MinLifetimeSeconds: 5, MinGapToNextObject: 2);
        run.PlacedObjects.MissionItems.Add(definition.CreateStreetObject(
            itemStreetIndex, itemDistanceOnStreet, 0, (position, default), objectId: -1, run.TimeAsFloat));
        return position;
    }

    // Returns the position of the lost item. It stays the same in each run until the level becomes easier, so three stars must be possible there.
    private Vector3 FindLostItemPosition()
    {
        LevelStore store = run.IsDailyChallenge || run.IsRace ? run.Levels.StoredDailyLevels : run.Levels.StoredMapLevels;
        RunnerPath heroPath = run.Hero.Path;
        if (!run.Mission.ShouldBecomeEasier && store.FindStreetObjects(run.LevelIndex) is [var storedItem, ..] storedItems)
        {
            run.PlacedObjects.MissionItems.AddRange(storedItems);
            return storedItem.Position;
        }

        LostItemPlacer itemPlacer = run.StreetFiller.CreateLostItemPlacer();
        Vector3 position = PlaceItemAtDistance(run.Mission.BringBackItemDistance);
        // The hero can't turn round, so from some streets, three stars are only possible for a farther item.
        if (position == Vector3.Zero && !run.IsRace) position = PlaceItemAtDistance(DistanceWithShortWayBack);
        if (position == Vector3.Zero) position = itemPlacer.PlaceItemAnywhere(heroPath.StartStreetIndex);
        store.StoreStreetObjects(run.LevelIndex, run.PlacedObjects.MissionItems);
        return position;

        // Races have no stars. They have no such condition, because older versions of the game must choose the same place.
        Vector3 PlaceItemAtDistance(float distance) => itemPlacer.PlaceItemAtDistance(
            heroPath.StartStreetIndex, heroPath.StartWaypointNumber, heroPath.IsStreetReversed, distance, mustAllowThreeStars: !run.IsRace);
    }

    // Creates the lost item, and a light that marks its position.
    private void CreateLostItem(BringBackItemType itemType, Vector3 position)
    {
        lostItem = GetLostItemTemplate(itemType).Copy();
        lostItem.Name = "BB_ColItem";
        lostItem.Tag = Constants.BringBackItemTag;
        lostItem.Layer = Layers.FindNumberOrDefault(Constants.CollisionLayerName);
        lostItem.Position = position + WorldSpace.Up * Constants.HeroHeight * 0.5f;
        lostItem.Rotation = Quaternion.Identity;
        BoxCollider box = lostItem.GetOrAdd<BoxCollider>();
        box.Size = box.Size with { Y = 0.006f };
        lostItem.Add<PickupGlow>();
        lostItem.IsActive = true;
        IsCarryingItem = false;

        lostItemGlow = run.Town.ObjectTemplates.BringBackDestinationLight.Copy();
        lostItemGlow.Position = position;
        lostItemGlow.Rotation = Quaternion.Identity;
        lostItemGlow.IsActive = true;
    }

    private SceneObject GetLostItemTemplate(BringBackItemType itemType) => run.Town.ObjectTemplates.FindItem(itemType switch
    {
        BringBackItemType.Hat => CollectionItemType.Hat,
        BringBackItemType.Cooler => CollectionItemType.Sunglasses,
        BringBackItemType.Ring => CollectionItemType.Ring,
        BringBackItemType.Pendant => CollectionItemType.Pendant,
        BringBackItemType.Carcanet => CollectionItemType.Carcanet,
        BringBackItemType.Torc => CollectionItemType.Torc,
        BringBackItemType.Necklace => CollectionItemType.Necklace,
        _ => CollectionItemType.Coin,
    }) ?? run.Town.ObjectTemplates.LostBag;

    /// <summary>Places the companion at the start, where the companion waits for the lost item.</summary>
    public void PlaceCompanion()
    {
        RunnerPath heroPath = run.Hero.Path;
        if (lostItem is not null) ItemDistanceFromStart = Vector3.Distance(run.Hero.Model.Position, lostItem.Position);
        SceneObject hero = run.Hero.Model;
        Vector3 position = hero.Position + 0.3f * hero.Forward + 0.25f * hero.Right;
        run.Town.Companion.Appear(position, hero.Rotation);
        run.Town.Companion.Model?.LookAt(hero.Position);
        // Reserve this place, so that no other object appears there.
        var definition = new ItemDefinition(0.5f, 0.5f, 0.25f, 0.25f, MinLifetimeSeconds: 10, MinGapToNextObject: 7);
        run.PlacedObjects.MissionItems.Add(definition.CreateStreetObject(
            heroPath.StartStreetIndex, heroPath.DistanceOnStreet, Lane.Right, (position, default), objectId: -1, run.TimeAsFloat));
    }

    // ---- During the run

    public void UpdateSecondsLeft(double secondsRun) => SecondsLeft = MissionGoal.GetSecondsLeft(TimeLimitSeconds, secondsRun);

    /// <summary>Puts the item into the hero's hand.</summary>
    public void TakeLostItem()
    {
        IsCarryingItem = true;
        lostItem?.FindInChildren<MeshRenderer>()?.StaysSolid = true;
        lostItemGlow?.Destroy();
        run.Report(RunEvent.LostItemFound);
    }

    /// <summary>Shows or hides the item in the hero's hand.</summary>
    public void SetHeldItemVisible(bool isVisible)
    {
        if (IsCarryingItem) lostItem?.IsActive = isVisible;
    }

    /// <summary>Updates the item in the hero's hand and the small map, and returns whether he has brought the item back.</summary>
    public bool UpdateAndCheckIfWon()
    {
        if (IsCarryingItem && lostItem is { IsDestroyed: false })
        {
            lostItem.Position = run.Hero.Body.RightHand!.Position;
            lostItem.Rotation = run.Hero.Model.Rotation;
            lostItem.LocalScale = new(HeldItemScale);
        }
        bool isBroughtBack = run.Town.Companion.Model is { } companion && run.ElapsedRunSeconds > MinSecondsBeforeReturn
            && ShowCompanionAndCheckArrival(companion);
        if (isBroughtBack) lostItem?.IsActive = false;
        UpdateGoalDirection();
        return isBroughtBack;
    }

    /// <summary>Shows the companion when the hero comes back with the item. Returns whether he has reached the companion.</summary>
    private bool ShowCompanionAndCheckArrival(SceneObject companion)
    {
        companion.IsActive = IsCarryingItem && run.StreetFiller.IsStreetNearHero(run.Hero.Path.StartStreetIndex);
        if (!companion.IsActive) return false;
        companion.LookAt(run.Hero.Model.Position with { Y = companion.Position.Y });
        return IsNearHero(companion);
    }

    private bool IsNearHero(SceneObject companion) => Vector3.Distance(companion.Position, run.Hero.Model.Position) < MaxDistanceToCompanion;

    /// <summary>
    /// Updates the direction and distance to the lost item, or to the companion while the hero carries the item.
    /// </summary>
    public void UpdateGoalDirection()
    {
        if ((IsCarryingItem ? run.Town.Companion.Model : lostItem) is { IsDestroyed: false } destination)
            run.TargetDirection.UpdateGoalDirectionAndDistance(destination.Position);
    }

    // ---- After the win

    /// <summary>
    /// If the hero has reached the companion, lets the companion run along and cheer beside him. He needs several steps to stop, so a companion who
    /// stands still would be behind the camera when he cheers.
    /// </summary>
    public void StartCompanionCheer()
    {
        if (!IsCarryingItem || run.Town.Companion.Model is not { IsActive: true } companion || !IsNearHero(companion)) return;
        SceneObject hero = run.Hero.Model;
        Vector3 toCompanion = companion.Position - hero.Position;
        cheeringCompanionOffset = new(Vector3.Dot(toCompanion, hero.Right), Vector3.Dot(toCompanion, hero.Forward));
        companion.Get<Animator>()?.Play("MissionSuccess");
    }

    /// <summary>Moves the companion for one frame while the hero slows down and cheers.</summary>
    public void MoveCheeringCompanion()
    {
        if (cheeringCompanionOffset is not { } offset || run.Town.Companion.Model is not { } companion) return;

        // At first the distance shrinks about as fast as the hero runs, so that the companion starts from a standstill.
        Vector2 finalOffset = new(offset.X < 0 ? -CheerDistanceToSide : CheerDistanceToSide, CheerDistanceAhead);
        offset = Vector2.Lerp(offset, finalOffset, 1 - MathF.Exp(-Clock.DeltaTime / CompanionRunDelaySeconds));
        cheeringCompanionOffset = offset;
        SceneObject hero = run.Hero.Model;
        companion.Position = hero.Position + offset.X * hero.Right + offset.Y * hero.Forward;
        companion.Rotation = Quaternion.Slerp(companion.Rotation, hero.Rotation, 1 - MathF.Exp(-Clock.DeltaTime / CompanionTurnSeconds));
    }

    public void RemoveLostItem()
    {
        lostItem?.Destroy();
        lostItemGlow?.Destroy();
        lostItem = lostItemGlow = null;
    }
}
