/*
 * Keeps one list of shown scene objects for each group of pick-ups, and fills and empties these
 * lists as streets change. Load builds the templates and the coin pool, and must run before the
 * Show methods. Street coins come from the fixed array coinPool, while power-ups, bomb glows,
 * mission items and letters are copies from pickupPool. The lists let the Hide methods give
 * objects back and let ShownStreetObject.Find get from a record to its object. HideCoins saves
 * rotations that the next ShowCoins reads, so coins are hidden before they are shown again.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using static Game.ObjectTemplates;

namespace Game;

/// <summary>
/// The pick-ups that are visible on the streets: power-ups, items to collect, letters and coins. Existing scene objects are moved from place to
/// place, because creating them takes too long for one frame.
/// </summary>
internal sealed class ShownPickups(ObjectTemplates templates, Hero hero)
{
    // ---- Speeds at which pick-ups rotate, as values of PickupRotation.RotateSpeed

    private const int RotationsPerMinute = 20, SlowRotationsPerMinute = 18, MinExtraRotationsPerMinute = 30, MaxExtraRotationsPerMinute = 60;

    /// <summary>
    /// An ID without an entry here makes ShowPowerUps skip the street object.
    /// </summary>
    private readonly Dictionary<PowerUpKind, SceneObject> powerUpTemplates = [];

    /// <summary>
    /// Null until Load has run. The 2x and 3x templates serve only mission coins; street coins are
    /// copies of coinTemplate that get another picture instead.
    /// </summary>
    private SceneObject coinTemplate = null!, coin2xTemplate = null!, coin3xTemplate = null!;
    /// <summary>
    /// Built from a different prefab than the coins on the street, and without the collision layer
    /// and tag that CreateCoinTemplate sets.
    /// </summary>
    private SceneObject flyingCoinTemplate = null!, flyingCoin2xTemplate = null!, flyingCoin3xTemplate = null!;

    private Picture? coinPicture, doubleCoinPicture, tripleCoinPicture;

    /// <summary>
    /// The upper limit of street coins shown at once. ShowCoins pairs list entry i with pool coin
    /// i, so entries from index 150 on stay invisible.
    /// </summary>
    internal const int CoinPoolSize = 150;
    private SceneObject[] coinPool = [];

    /// <summary>The letters A to Z.</summary>
    private readonly SceneObject[] letterTemplates = new SceneObject[26];

    // ---- The objects that are shown, by kind

    private readonly List<SceneObject> visibleCoins = [], missionItems = [], powerUps = [], bombGlows = [];

    /// <summary>
    /// Shared by power-ups, bomb glows, mission items and letters. A copy may come back with the
    /// components and values of its last use, so the Show methods set these again.
    /// </summary>
    private readonly ObjectPool pickupPool = new();

    /// <summary>
    /// A live view, not a snapshot: its content changes with the next call of ShowPowerUps or
    /// HidePowerUps.
    /// </summary>
    public IReadOnlyList<SceneObject> PowerUps => powerUps;

    /// <summary>Forgets which objects were visible in the last run.</summary>
    public void PrepareForRun()
    {
        pickupPool.ForgetShownPositions();
        // The keys are positions, so a rotation left from the last run could match a new coin at
        // the same place, which would then appear without growing into view.
        previousCoinRotations.Clear();
    }

    // ---- Originals, which are copied

    public void Load()
    {
        coinPicture = LoadCoinPicture("Coin");
        doubleCoinPicture = LoadCoinPicture("Coin_2x");
        tripleCoinPicture = LoadCoinPicture("Coin_3x");
        LoadPowerUpTemplates();
        LoadCoinTemplates();
        LoadLetterTemplates();
    }

    private static Picture? LoadCoinPicture(string name) => Content.LoadPicture(Constants.ObjectTextureFolder + name);

    private void LoadPowerUpTemplates()
    {
        // If two entries had the same kind, the later one would replace the earlier one.
        foreach (PowerUp powerUp in PowerUp.All) powerUpTemplates[powerUp.Kind] = CreatePowerUpTemplate(powerUp);
    }

    private static SceneObject CreatePowerUpTemplate(PowerUp powerUp)
    {
        SceneObject template = SetCollisionLayer(CreateUnusedObject(powerUp.PrefabPath));
        template.Tag = Constants.PowerUpTag;
        // Only power-ups with such a picture name are enlarged and get another picture; the others
        // keep the scale and picture of their prefab.
        if (powerUp.BigCoinPictureName is { } pictureName)
        {
            template.LocalScale = new(200);
            SetPicture(template, LoadObjectPicture(pictureName));
        }
        return powerUp.Motion switch
        {
            PowerUpMotion.Bouncing => AddBouncing(template),
            PowerUpMotion.Rotating => AddRotation(template, SlowRotationsPerMinute),
            _ => template,
        };
    }

    /// <summary>
    /// Overwrites the speed, which also removes the extra speed that VaryRotationSpeeds added to a
    /// reused copy. Returns the same object, so that calls can be nested.
    /// </summary>
    private static SceneObject AddRotation(SceneObject sceneObject, float rotationsPerMinute)
    {
        sceneObject.GetOrAdd<PickupRotation>().RotateSpeed = rotationsPerMinute;
        return sceneObject;
    }

    private static SceneObject AddBouncing(SceneObject sceneObject)
    {
        sceneObject.GetOrAdd<PickupBounce>();
        return sceneObject;
    }

    private static Picture? LoadObjectPicture(string pictureName) => Content.LoadPicture(Constants.ObjectTextureFolder + pictureName);

    /// <summary>
    /// Searches hidden children too, because ShowCoins sets the picture before it activates the
    /// coin. Changes the first renderer found, and does nothing if there is none or the object is
    /// destroyed.
    /// </summary>
    private static void SetPicture(SceneObject sceneObject, Picture? picture)
    {
        if (!sceneObject.IsDestroyed && sceneObject.FindInChildren<MeshRenderer>(includeHidden: true) is { } renderer)
            renderer.Material.Picture = picture;
    }

    private void LoadCoinTemplates()
    {
        coinTemplate = CreateCoinTemplate(null);
        coinPool = new SceneObject[CoinPoolSize];
        // The pool is filled from the single-coin template; ShowCoins and SetCoinPictures exchange
        // the pictures later.
        for (int i = 0; i < CoinPoolSize; i++)
        {
            coinPool[i] = coinTemplate.Copy();
            coinPool[i].Name = $"Coin_{i}";
        }
        coin2xTemplate = CreateCoinTemplate("Coin_2x");
        coin3xTemplate = CreateCoinTemplate("Coin_3x");
        flyingCoinTemplate = CreateUnusedObject("Objects/coin");
        flyingCoin2xTemplate = CreateUnusedObject("Objects/coin");
        SetPicture(flyingCoin2xTemplate, LoadObjectPicture("Coin_2x"));
        flyingCoin3xTemplate = CreateUnusedObject("Objects/coin");
        SetPicture(flyingCoin3xTemplate, LoadObjectPicture("Coin_3x"));
    }

    /// <summary>
    /// With null, the coin keeps the picture of its prefab.
    /// </summary>
    private static SceneObject CreateCoinTemplate(string? pictureName)
    {
        SceneObject coinModel = SetCollisionLayer(CreateUnusedObject("Objects/coinModified"));
        coinModel.Tag = Constants.CoinTag;
        if (pictureName is not null) SetPicture(coinModel, LoadObjectPicture(pictureName));
        return coinModel;
    }

    private void LoadLetterTemplates()
    {
        // Index 0 holds A and index 25 holds Z, so index 2 loads the prefab "C". ShowLetters uses
        // the ID of a street object as this index.
        for (int i = 0; i < letterTemplates.Length; i++)
        {
            letterTemplates[i] = SetCollisionLayer(CreateUnusedObject($"{Constants.LetterPrefabFolder}{(char)('A' + i)}"));
            letterTemplates[i].Name += "(Clone)";
        }
    }

    // ---- Power-ups

    public void ShowPowerUps(List<StreetObject> streetObjects)
    {
        // Gives the old copies back before new ones are requested, so that the list holds only the
        // power-ups of this call.
        HidePowerUps();
        foreach (StreetObject streetObject in streetObjects)
        {
            if (powerUpTemplates.GetValueOrDefault((PowerUpKind)streetObject.Id) is not { } template) continue;
            // The Z angle of a street object is its turn around the vertical axis, so it becomes
            // the Y angle of the scene object.
            SceneObject powerUp = pickupPool.ShowCopy(streetObject, template, GetPositionAboveStreet(streetObject), new(0, streetObject.Angles.Z, 0));
            // ShownStreetObject.FindIdByName can parse this name back to the ID, also with the
            // invariant culture.
            powerUp.Name = streetObject.Id.ToString(CultureInfo.InvariantCulture);
            powerUps.Add(powerUp);
            if ((PowerUpKind)streetObject.Id == PowerUpKind.Bomb) ShowBombGlow(streetObject);
        }
    }

    /// <summary>Turns the speed power-ups among these objects, which are arrows, in the opposite direction.</summary>
    public void TurnSpeedArrows(IEnumerable<StreetObject> streetObjects)
    {
        foreach (StreetObject streetObject in streetObjects)
        {
            if ((PowerUpKind)streetObject.Id is not (PowerUpKind.SpeedUp or PowerUpKind.SlowDown)) continue;
            // An arrow that isn't shown is skipped, and its record keeps its angle too.
            if (ShownStreetObject.Find(powerUps, streetObject) is not { } arrow) continue;

            Vector3 angles = arrow.EulerAngles;
            arrow.EulerAngles = angles with { Y = angles.Y - 180 };
            // The record must turn as well, because ShowPowerUps takes the angle from it. An arrow
            // at 90 degrees gets -90 in both places, and is still turned when it is shown again
            // from this record.
            streetObject.Original.Angles.Z = angles.Y - 180;
        }
    }

    /// <summary>
    /// Raises the object by half the height: a height of 2 gives 1 above the street position. Coins
    /// in ShowCoins are raised by the whole height instead.
    /// </summary>
    private static Vector3 GetPositionAboveStreet(StreetObject streetObject) => streetObject.Position + new Vector3(0, streetObject.Height / 2, 0);

    /// <summary>
    /// Empties the list after the loop, so that a copy isn't returned to the pool a second time by
    /// the next call.
    /// </summary>
    private void ReturnPickupsToPool(List<SceneObject> shownPickups)
    {
        foreach (SceneObject pickup in shownPickups) pickupPool.ReturnCopy(pickup);
        shownPickups.Clear();
    }

    public void HidePowerUps()
    {
        ReturnPickupsToPool(powerUps);
        // The glows are separate objects in their own list, so they would stay on the street
        // without their bombs.
        HideBombGlows();
    }

    private void ShowBombGlow(StreetObject bomb)
    {
        // Requested for the same street object as the bomb, which lets HideBombGlow find the glow
        // by the bomb's record. It isn't added to powerUps, so PowerUps doesn't contain it.
        SceneObject glow = pickupPool.ShowCopy(bomb, templates.BombGlow, GetPositionAboveStreet(bomb), new(0, bomb.Angles.Z, 0));
        glow.Tag = Constants.PickupGlowTag;
        glow.GetOrAdd<SceneryRotation>().RotateSpeed = 25;
        bombGlows.Add(AddBouncing(glow));
    }

    public void HideBombGlows() => ReturnPickupsToPool(bombGlows);

    /// <summary>Hides the glow around a bomb. Does nothing for other power-ups.</summary>
    public void HideBombGlow(StreetObject powerUp)
    {
        // Nothing is found for other power-ups, or when the glow is already hidden.
        if (ShownStreetObject.Find(bombGlows, powerUp) is not { } glow) return;
        pickupPool.ReturnCopy(glow);
        // Without this, the next HideBombGlows would return the same glow to the pool again.
        bombGlows.Remove(glow);
    }

    // ---- Items to collect

    private const float HeightOffsetUnderObstacle = 0.12f;

    /// <summary>
    /// Adds to the items that are already shown. Unlike ShowLetters, it doesn't hide them first, so
    /// that is up to the caller.
    /// </summary>
    public void ShowMissionItems(List<StreetObject> streetObjects, int coinValue)
    {
        foreach (StreetObject streetObject in streetObjects)
        {
            if (streetObject.IsPassed || GetItemTemplate((CollectionItemType)streetObject.Id, coinValue) is not { } template) continue;
            SceneObject item = pickupPool.ShowCopy(streetObject, template, GetPositionAboveStreet(streetObject), new(0, streetObject.Angles.Z, 0));
            missionItems.Add(DrawAboveRoad(SetUpMissionItem(item, (CollectionItemType)streetObject.Id), streetObject));
        }
    }

    // Under an obstacle, the centre of an item is at the height of the road. It is drawn higher, because its lower half would be hidden otherwise.
    private static SceneObject DrawAboveRoad(SceneObject item, StreetObject streetObject)
    {
        // The 0 is written as well, because a reused copy may still have the offset from a place
        // under an obstacle.
        float heightOffset = streetObject.Height > 0 ? 0 : HeightOffsetUnderObstacle;
        foreach (MeshRenderer renderer in item.FindAllInChildren<MeshRenderer>()) renderer.HeightOffset = heightOffset;
        // Rotating items keep the offset in their animation too. Bouncing items have no
        // PickupRotation, so nothing happens for them here.
        item.Get<PickupRotation>()?.CoinHeightOffset = heightOffset;
        return item;
    }

    /// <summary>
    /// The coin value matters only for coins, and values other than 2 and 3 give the single coin. A
    /// null result makes ShowMissionItems skip the item.
    /// </summary>
    private SceneObject? GetItemTemplate(CollectionItemType kind, int coinValue) => kind switch
    {
        CollectionItemType.Coin => coinValue switch { 2 => coin2xTemplate, 3 => coin3xTemplate, _ => coinTemplate },
        _ => templates.FindItem(kind),
    };

    // Gives an item from the object pool the name, the collider and the animation for its kind.
    private static SceneObject SetUpMissionItem(SceneObject item, CollectionItemType kind)
    {
        if (kind == CollectionItemType.Coin)
        {
            item.Name = "MissionCoins";
            return AddRotation(item, RotationsPerMinute); // the speeds in a row of coins are varied again each time
        }
        // Every item that isn't a coin leaves this method with one of these two components, so
        // they mark a copy that was set up before. Without this check, the collider would double
        // at each reuse: from 1 to 2, then to 4.
        bool isNewCopy = item.Get<PickupBounce>() is null && item.Get<PickupRotation>() is null;
        if (isNewCopy)
        {
            item.Name = $"{(int)kind}";
            BoxCollider boxCollider = item.GetOrAdd<BoxCollider>();
            boxCollider.Size = boxCollider.Size with { X = 2 * boxCollider.Size.X };
        }
        // These four kinds rotate, at 20 plus a random extra that is drawn again at each showing;
        // the other kinds bounce.
        return kind is CollectionItemType.Pendant or CollectionItemType.Carcanet or CollectionItemType.Torc or CollectionItemType.Necklace
            ? AddRotation(item, RotationsPerMinute + RandomStreams.ObjectPlacement(5, 10)) : AddBouncing(item);
    }

    /// <summary>
    /// Hides letters too, because ShowLetters puts them in the same list.
    /// </summary>
    public void HideMissionItems() => ReturnPickupsToPool(missionItems);

    public void VaryMissionCoinRotationSpeeds() => VaryRotationSpeeds(missionItems);

    public void ShowLetters(List<StreetObject> streetObjects)
    {
        HideMissionItems();
        foreach (StreetObject streetObject in streetObjects)
        {
            if (streetObject.IsPassed) continue;
            // The ID must be from 0 to 25, or the array access throws an exception.
            SceneObject template = letterTemplates[streetObject.Id];
            streetObject.Name = template.Name;
            SceneObject letter =
                SetCollisionLayer(pickupPool.ShowCopy(streetObject, template, GetPositionAboveStreet(streetObject), new(0, streetObject.Angles.Z, 0)));
            letter.Name = $"{streetObject.Letter}";
            letter.Tag = Constants.LetterTag;
            letter.GetOrAdd<BoxCollider>();
            missionItems.Add(DrawAboveRoad(AddRotation(letter, RotationsPerMinute), streetObject));
        }
    }

    // ---- Coins

    /// <summary>The last rotation of the coin at each position, so that a coin that is shown there again continues to rotate smoothly.</summary>
    private readonly Dictionary<Vector3, Quaternion> previousCoinRotations = [];

    public void ShowCoins(List<StreetObject> streetObjects, int coinValue)
    {
        RunnerPath heroPath = hero.Path;
        Picture? picture = GetCoinPicture(coinValue);
        // The index counts skipped coins too, so the pool coin of a skipped entry simply stays
        // unused.
        for (int i = 0; i < Math.Min(streetObjects.Count, CoinPoolSize); i++)
        {
            StreetObject streetObject = streetObjects[i];
            // Skip coins that the hero has passed or is already collecting.
            if (streetObject.IsPassed || streetObject.StreetIndex == heroPath.CurrentStreetIndex && IsBehindHero(streetObject)) continue;
            SceneObject coinObject = coinPool[i];
            ShownStreetObject.Link(coinObject, streetObject);
            coinObject.Position = streetObject.Position + new Vector3(0, streetObject.Height, 0);
            // Looks up the exact position, so it must follow the assignment above. HideCoins saves
            // the rotation under the same position.
            bool hadRotation = previousCoinRotations.TryGetValue(coinObject.Position, out Quaternion previousRotation);
            if (hadRotation) coinObject.Rotation = previousRotation;
            else coinObject.EulerAngles = new(0, streetObject.Angles.Z, 0);
            // Set at each showing, because a pool coin keeps the picture of its last use and the
            // coin value may have changed since.
            SetPicture(coinObject, picture);
            coinObject.IsActive = true;
            // A coin with a saved rotation was visible just before, so growing again would look
            // like a flicker.
            if (!hadRotation) GrowIntoView.GrowNewObject(coinObject);
            visibleCoins.Add(coinObject);
        }

        // Includes coins slightly ahead: one at a distance of 0.4 is left out, one at 0.5 is
        // shown. Checked only for coins on the hero's current street.
        bool IsBehindHero(StreetObject coin) => heroPath.GetDistanceAhead(coin) < 0.5f;
    }

    public void HideCoins()
    {
        previousCoinRotations.Clear();
        // Must come before the loop below, which moves the coins away; otherwise they would all be
        // saved under UnusedObjectPosition.
        foreach (SceneObject coinObject in visibleCoins) previousCoinRotations[coinObject.Position] = coinObject.Rotation;
        // Goes through the whole pool rather than visibleCoins, because TakeCoin removes coins
        // from that list and they must be reset too.
        foreach (SceneObject coinObject in coinPool)
        {
            coinObject.IsActive = false;
            coinObject.Position = UnusedObjectPosition;
            // VaryRotationSpeeds adds to the current speed, so without this reset the coins would
            // get faster with each showing. The search includes hidden objects because the coin
            // has just been deactivated.
            if (coinObject.FindInChildren<PickupRotation>(includeHidden: true) is { } coinRotation) coinRotation.RotateSpeed = RotationsPerMinute;
        }
        visibleCoins.Clear();
    }

    public void VaryCoinRotationSpeeds() => VaryRotationSpeeds(visibleCoins);

    /// <summary>Lets neighbouring coins rotate at different speeds.</summary>
    private static void VaryRotationSpeeds(List<SceneObject> pickups)
    {
        // The extra speed runs 30, 32, 34 and so on up to 60, then starts at 30 again. With the
        // base speed of 20, the coins rotate at 50 to 80 per minute. A second call without a reset
        // in between adds to these speeds.
        int extraSpeed = MinExtraRotationsPerMinute;
        foreach (SceneObject pickup in pickups)
        {
            // A skipped pick-up doesn't use up a step, so the next one gets the speed that follows
            // its last rotating neighbour.
            if (pickup.IsDestroyed || pickup.FindInChildren<PickupRotation>() is not { } pickupRotation) continue;
            pickupRotation.RotateSpeed += extraSpeed;
            extraSpeed += 2;
            if (extraSpeed > MaxExtraRotationsPerMinute) extraSpeed = MinExtraRotationsPerMinute;
        }
    }

    /// <summary>
    /// Removes a coin from the street, because it flies to the magnet. Returns its scene object, or null if the coin isn't visible.
    /// </summary>
    /// <param name="isMissionItem">Whether the mission asks for coins.</param>
    public SceneObject? TakeCoin(StreetObject coin, bool isMissionItem)
    {
        List<SceneObject> shownCoins = isMissionItem ? missionItems : visibleCoins;
        SceneObject? takenCoin = ShownStreetObject.Find(shownCoins, coin);
        // A mission coin that is no longer in the list isn't returned to the pool by
        // HideMissionItems, so it is left to the caller. A street coin is still reset by the next
        // HideCoins.
        if (takenCoin is not null) shownCoins.Remove(takenCoin);
        return takenCoin;
    }

    /// <summary>Creates a coin that flies to the magnet or to a counter.</summary>
    public SceneObject CreateFlyingCoin(int coinValue) =>
        (coinValue switch { 2 => flyingCoin2xTemplate, 3 => flyingCoin3xTemplate, _ => flyingCoinTemplate }).Copy();

    /// <summary>
    /// Values other than 2 and 3 give the single coin, as in GetItemTemplate and CreateFlyingCoin.
    /// </summary>
    private Picture? GetCoinPicture(int coinValue) =>
        coinValue switch { 2 => doubleCoinPicture, 3 => tripleCoinPicture, _ => coinPicture };

    /// <summary>Changes the picture of all coins to show whether they count once, twice or three times.</summary>
    /// <param name="areMissionItemsCoins">Whether the mission asks for coins.</param>
    public void SetCoinPictures(int coinValue, bool areMissionItemsCoins)
    {
        // The mission items are changed only if they are coins, because the same list can hold
        // letters or jewellery, which would get the picture of a coin.
        Picture? picture = GetCoinPicture(coinValue);
        foreach (SceneObject coinObject in visibleCoins) SetPicture(coinObject, picture);
        if (!areMissionItemsCoins) return;
        foreach (SceneObject coinObject in missionItems) SetPicture(coinObject, picture);
    }
}
