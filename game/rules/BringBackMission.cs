using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A mission in which the hero brings a lost item to his companion, who waits at the start of the run. Each such mission has its own instance.
/// </summary>
internal sealed class BringBackMission(Hero hero)
{
    private const double DefaultTimeLimitSeconds = 180, MinSecondsToCompanion = 10;
    private const float MaxDistanceToCompanion = 1.5f, HeldItemScale = 25;

    private SceneObject? item, itemGlow;

    public bool IsCarryingItem { get; private set; }

    /// <summary>The straight-line distance from the start to the lost item.</summary>
    public float ItemDistanceFromStart { get; private set; }

    public double TimeLimitSeconds { get; private set; }
    public int SecondsLeft { get; private set; }

    // ---- The start of the run

    /// <summary>Places the lost item.</summary>
    public void PlaceItem()
    {
        hero.PlacedObjects.MissionItems.Clear();
        CreateItem(hero.Mission.BringBackItemType, hero.IsBringBackLesson ? PrepareLesson() : FindItemPosition());
        TimeLimitSeconds = SecondsLeft = (int)DefaultTimeLimitSeconds;
    }

    // Prepares the level that explains how to bring something back. Returns the position of the lost item.
    private Vector3 PrepareLesson()
    {
        const int startWaypointIndex = 5, itemStreetIndex = StreetMap.TheatreStreetIndex;
        const float distanceOnStreet = 10;

        hero.Mission.StartStreetIndex = StreetMap.WoodenBridgeIndex;
        hero.Mission.StartWaypointNumber = startWaypointIndex;
        hero.Mission.IsReversed = false;
        hero.ApplyStartPosition();
        Vector3 position = hero.HeroPath.GetStreetPosition(itemStreetIndex, distanceOnStreet, 0);
        var definition = new ItemDefinition(0.5f, 0.25f, 0.35f, 0.25f, MinLifetimeSeconds: 5, MinGap: 2);
        hero.PlacedObjects.MissionItems.Add(definition.CreateStreetObject(
            itemStreetIndex, distanceOnStreet, 0, (position, default), objectId: -1, Hero.GameTime));
        return position;
    }

    // Returns the position of the lost item. It stays the same in each run, until the level becomes easier.
    private Vector3 FindItemPosition()
    {
        LevelStore store = hero.IsInDailyChallenge || Hero.IsInRace ? hero.StoredDailyLevels : hero.StoredLevels;
        RunnerPath heroPath = hero.HeroPath;
        if (!hero.Mission.ShouldBecomeEasier && store.FindObjects(hero.LevelIndex) is [var storedItem, ..] storedItems)
        {
            hero.PlacedObjects.MissionItems.AddRange(storedItems);
            return storedItem.Position;
        }

        LostItemPlacer itemPlacer = hero.StreetFiller.CreateLostItemPlacer();
        Vector3 position = itemPlacer.PlaceItemAtDistance(
            heroPath.StartStreetIndex, heroPath.StartWaypointNumber, heroPath.IsReversed, hero.Mission.BringBackItemDistance);
        if (position == Vector3.Zero) position = itemPlacer.PlaceItemAnywhere(heroPath.StartStreetIndex);
        store.StoreObjects(hero.LevelIndex, hero.PlacedObjects.MissionItems);
        return position;
    }

    // Creates the lost item, and a light that marks its position.
    private void CreateItem(BringBackItemType itemType, Vector3 position)
    {
        item = GetItemTemplate(itemType).Copy();
        item.Name = "BB_ColItem";
        item.Tag = Constants.BringBackItemTag;
        item.Layer = Layers.FindNumberOrDefault(Constants.CollisionLayer);
        item.Position = position + WorldSpace.Up * Constants.HeroHeight * 0.5f;
        item.Rotation = Quaternion.Identity;
        BoxCollider box = item.GetOrAdd<BoxCollider>();
        box.Size = box.Size with { Y = 0.006f };
        item.Add<PickupGlow>();
        item.IsActive = true;
        IsCarryingItem = false;

        itemGlow = hero.ObjectTemplates.BringBackLight.Copy();
        itemGlow.Position = position;
        itemGlow.Rotation = Quaternion.Identity;
        itemGlow.IsActive = true;
    }

    private SceneObject GetItemTemplate(BringBackItemType itemType) => hero.ObjectTemplates.FindItem(itemType switch
    {
        BringBackItemType.Hat => CollectionItemType.Hat,
        BringBackItemType.Cooler => CollectionItemType.Sunglasses,
        BringBackItemType.Ring => CollectionItemType.Ring,
        BringBackItemType.Pendant => CollectionItemType.Pendant,
        BringBackItemType.Carcanet => CollectionItemType.Carcanet,
        BringBackItemType.Torc => CollectionItemType.Torc,
        BringBackItemType.Necklace => CollectionItemType.Necklace,
        _ => CollectionItemType.Coin,
    }) ?? hero.ObjectTemplates.Purse;

    /// <summary>Places the companion at the start, where the companion waits for the lost item.</summary>
    public void PlaceCompanion()
    {
        RunnerPath heroPath = hero.HeroPath;
        if (item is not null) ItemDistanceFromStart = Vector3.Distance(hero.Model.Position, item.Position);
        int startStreetIndex = heroPath.StartStreetIndex;
        Vector3 streetBeginning =
            heroPath.GetWaypoint(startStreetIndex, heroPath.IsReversed ? heroPath.WaypointCounts[startStreetIndex] - 1 : 0);
        Vector3 direction = (hero.Runner.CenterLinePoint - streetBeginning).Normalized();
        Vector3 position = hero.Runner.CenterLinePoint + 0.3f * direction + 0.25f * Vector3.Cross(WorldSpace.Up, direction);
        hero.Companion.Appear(position, hero.Model.Rotation);
        hero.Companion.Model?.LookAt(hero.Model.Position);
        // Reserve this place, so that no other object appears there.
        hero.PlacedObjects.MissionItems.Add(new ItemDefinition(0.5f, 0.5f, 0.25f, 0.25f, MinLifetimeSeconds: 10, MinGap: 7).CreateStreetObject(
            heroPath.StartStreetIndex, heroPath.DistanceOnStreet, Lane.Right, (position, default), objectId: -1, Hero.GameTime));
    }

    // ---- During the run

    public void UpdateTime(double secondsRun) => SecondsLeft = Math.Max(0, (int)(TimeLimitSeconds - secondsRun));

    /// <summary>Puts the item into the hero's hand.</summary>
    public void TakeItem()
    {
        IsCarryingItem = true;
        itemGlow?.Destroy();
        GameView.BringBackDisplay.ShowSpeech();
    }

    /// <summary>Shows or hides the item in the hero's hand.</summary>
    public void SetHeldItemVisible(bool isVisible)
    {
        if (IsCarryingItem) item?.IsActive = isVisible;
    }

    /// <summary>Updates the item in the hero's hand, the small map and his energy, and returns whether he has brought the item back.</summary>
    public bool TryFinish()
    {
        if (IsCarryingItem && item is { IsDestroyed: false })
        {
            item.Position = hero.HeroBody.RightHand!.Position;
            item.Rotation = hero.Model.Rotation;
            item.LocalScale = new(HeldItemScale);
        }
        bool isBroughtBack = hero.Companion.Model is { } companion && hero.CurrentRun.SecondsRun > MinSecondsToCompanion && TryReachCompanion(companion);
        if (isBroughtBack) item?.IsActive = false;
        UpdateMapDirection();
        hero.Energy.Update();
        return isBroughtBack && !hero.IsRunOver;
    }

    /// <summary>Shows the companion when the hero comes back with the item. Returns whether he has reached the companion.</summary>
    private bool TryReachCompanion(SceneObject companion)
    {
        companion.IsActive = IsCarryingItem && hero.StreetFiller.IsStreetNearHero(hero.HeroPath.StartStreetIndex);
        if (!companion.IsActive) return false;
        companion.LookAt(hero.Model.Position with { Y = companion.Position.Y });
        return Vector3.Distance(companion.Position, hero.Model.Position) < MaxDistanceToCompanion;
    }

    /// <summary>
    /// Updates the direction and distance that the small map shows: to the lost item, or to the companion while the hero carries the item.
    /// </summary>
    public void UpdateMapDirection()
    {
        if ((IsCarryingItem ? hero.Companion.Model : item) is { IsDestroyed: false } destination) hero.SmallMap.UpdateGoal(destination.Position);
    }

    public void RemoveItem()
    {
        item?.Destroy();
        itemGlow?.Destroy();
        item = itemGlow = null;
    }
}
