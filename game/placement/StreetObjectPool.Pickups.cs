using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Shows pick-ups: power-ups, items to collect, letters and coins.
public static partial class StreetObjectPool
{
    // ---- Speeds at which pick-ups rotate, as values of PickupRotation.RotateSpeed

    private const int RotationSpeed = 20, SlowRotationSpeed = 18, MinExtraRotationSpeed = 30, MaxExtraRotationSpeed = 60;

    private static SceneObject magnetTemplate = null!, smallHealthTemplate = null!, healthKitTemplate = null!;
    private static SceneObject doubleCoinsTemplate = null!, tripleCoinsTemplate = null!;
    private static SceneObject bombTemplate = null!, trapTemplate = null!, shieldTemplate = null!, speedUpTemplate = null!, speedDownTemplate = null!;

    private static SceneObject coinTemplate = null!, coin2xTemplate = null!, coin3xTemplate = null!;
    internal static SceneObject FlyingCoinTemplate = null!, FlyingCoin2xTemplate = null!, FlyingCoin3xTemplate = null!;

    internal const int CoinPoolSize = 150;
    private static SceneObject[] coinPool = [];

    /// <summary>The letters A to Z.</summary>
    private static SceneObject[] letterTemplates = new SceneObject[26];

    // ---- The objects that are shown, by kind

    internal static List<SceneObject> ShownCoins = [], ShownMissionItems = [], ShownPowerUps = [], ShownGlows = [];

    private static ObjectPool pickupPool = new();

    // ---- Originals, which are copied

    private static void LoadPowerUps()
    {
        magnetTemplate = AddRotation(CreatePowerUp("spl_MagnetYellow", 0.0025f, 0.001f), SlowRotationSpeed);
        smallHealthTemplate = AddRotation(CreatePowerUp("spl_MedPlus", 0.0035f, 0.002f), SlowRotationSpeed);
        healthKitTemplate = AddBouncing(CreatePowerUp("spl_MedKit"));
        doubleCoinsTemplate = AddBouncing(CreateBigCoin("Coin2X_Multiplier"));
        tripleCoinsTemplate = AddBouncing(CreateBigCoin("Coin3X_Multiplier"));
        bombTemplate = AddBouncing(CreatePowerUp("spl_Bomb"));
        trapTemplate = CreatePowerUp("spl_Trap");
        shieldTemplate = AddBouncing(CreatePowerUp("spl_Auto", 0.0025f));
        speedUpTemplate = AddBouncing(CreatePowerUp("spl_SpdInc"));
        speedDownTemplate = AddBouncing(CreatePowerUp("spl_SpdDec", 0.0035f));
    }

    /// <summary>Creates the template of a power-up, which is copied for the streets.</summary>
    /// <param name="sizeAcross">The collider's size across the street, if it differs from that in the model file.</param>
    /// <param name="sizeAlong">The collider's size along the street, if it differs from that in the model file.</param>
    private static SceneObject CreatePowerUp(string name, float? sizeAcross = null, float? sizeAlong = null)
    {
        SceneObject powerUp = SetCollisionLayer(CreateUnusedObject("Objects/" + name));
        powerUp.Tag = Constants.PowerUpTag;
        BoxCollider boxCollider = powerUp.GetOrAdd<BoxCollider>();
        boxCollider.Size = new(sizeAcross ?? boxCollider.Size.X, boxCollider.Size.Y, sizeAlong ?? boxCollider.Size.Z);
        return powerUp;
    }

    private static SceneObject CreateBigCoin(string pictureName)
    {
        SceneObject bigCoin = CreatePowerUp("coin");
        bigCoin.LocalScale = new(200);
        SetPicture(bigCoin, LoadObjectPicture(pictureName));
        return bigCoin;
    }

    private static SceneObject AddRotation(SceneObject sceneObject, float speed)
    {
        sceneObject.GetOrAdd<PickupRotation>().RotateSpeed = speed;
        return sceneObject;
    }

    private static SceneObject AddBouncing(SceneObject sceneObject)
    {
        sceneObject.GetOrAdd<PickupBounce>();
        return sceneObject;
    }

    private static Picture? LoadObjectPicture(string pictureName) => Content.LoadPicture(Constants.ObjectTextureFolder + pictureName);

    private static void SetPicture(SceneObject sceneObject, Picture? picture)
    {
        if (!sceneObject.IsDestroyed && sceneObject.FindInChildren<MeshRenderer>(includeHidden: true) is { } renderer) renderer.Material.Picture = picture;
    }

    private static void LoadCoins()
    {
        coinTemplate = CreateCoinModel(null);
        coinPool = new SceneObject[CoinPoolSize];
        for (int i = 0; i < CoinPoolSize; i++)
        {
            coinPool[i] = coinTemplate.Copy();
            coinPool[i].Name = $"Coin_{i}";
        }
        coin2xTemplate = CreateCoinModel("Coin_2x");
        coin3xTemplate = CreateCoinModel("Coin_3x");
        FlyingCoinTemplate = CreateUnusedObject("Objects/coin");
        FlyingCoin2xTemplate = CreateUnusedObject("Objects/coin");
        SetPicture(FlyingCoin2xTemplate, LoadObjectPicture("Coin_2x"));
        FlyingCoin3xTemplate = CreateUnusedObject("Objects/coin");
        SetPicture(FlyingCoin3xTemplate, LoadObjectPicture("Coin_3x"));
    }

    private static SceneObject CreateCoinModel(string? pictureName)
    {
        SceneObject coinModel = SetCollisionLayer(CreateUnusedObject("Objects/coinModified"));
        coinModel.Tag = Constants.CoinTag;
        if (pictureName is not null) SetPicture(coinModel, LoadObjectPicture(pictureName));
        return coinModel;
    }

    private static void LoadLetters()
    {
        for (int i = 0; i < letterTemplates.Length; i++)
        {
            letterTemplates[i] = SetCollisionLayer(CreateUnusedObject($"{Constants.LetterPrefabFolder}{(char)('A' + i)}"));
            letterTemplates[i].Name += "(Clone)";
        }
    }

    // ---- Power-ups

    internal static void ShowPowerUps(List<StreetObject> streetObjects)
    {
        HidePowerUps();
        foreach (StreetObject streetObject in streetObjects)
        {
            SceneObject? template = GetPowerUpTemplate((PowerUpKind)streetObject.Id);
            if (template is null) continue;
            SceneObject powerUp = pickupPool.ShowCopy(template, GetPositionAboveStreet(streetObject), new(0, streetObject.Angles.Z, 0));
            powerUp.Name = streetObject.Id.ToString(CultureInfo.InvariantCulture);
            ShownPowerUps.Add(powerUp);
            if ((PowerUpKind)streetObject.Id == PowerUpKind.Bomb) ShowGlow(streetObject.Position, streetObject.Angles, streetObject.Height);
        }
    }

    private static Vector3 GetPositionAboveStreet(StreetObject streetObject) => streetObject.Position + new Vector3(0, streetObject.Height / 2, 0);

    private static SceneObject? GetPowerUpTemplate(PowerUpKind powerUpId) => powerUpId switch
    {
        PowerUpKind.Magnet => magnetTemplate,
        PowerUpKind.SmallHealth => smallHealthTemplate,
        PowerUpKind.HealthKit => healthKitTemplate,
        PowerUpKind.DoubleCoins => doubleCoinsTemplate,
        PowerUpKind.TripleCoins => tripleCoinsTemplate,
        PowerUpKind.Bomb => bombTemplate,
        PowerUpKind.Trap => trapTemplate,
        PowerUpKind.Shield => shieldTemplate,
        PowerUpKind.SpeedUp => speedUpTemplate,
        PowerUpKind.SlowDown => speedDownTemplate,
        _ => null,
    };

    private static void ReturnPickups(List<SceneObject> shownPickups)
    {
        foreach (SceneObject pickup in shownPickups) pickupPool.ReturnCopy(pickup);
        shownPickups.Clear();
    }

    internal static void HidePowerUps()
    {
        ReturnPickups(ShownPowerUps);
        HideGlows();
    }

    private static void ShowGlow(Vector3 position, Vector3 rotation, float height)
    {
        SceneObject glow = pickupPool.ShowCopy(GlowTemplate, position + new Vector3(0, height / 2, 0), new(0, rotation.Z, 0));
        glow.Tag = Constants.GlowTag;
        glow.GetOrAdd<SceneryRotation>().RotateSpeed = 25;
        ShownGlows.Add(AddBouncing(glow));
    }

    internal static void HideGlows() => ReturnPickups(ShownGlows);

    internal static void HideGlowAt(Vector3 position)
    {
        int glowIndex = ShownGlows.FindIndex(glow => !glow.IsDestroyed && glow.Position.X == position.X && glow.Position.Z == position.Z);
        if (glowIndex < 0) return;
        pickupPool.ReturnCopy(ShownGlows[glowIndex]);
        ShownGlows.RemoveAt(glowIndex);
    }

    // ---- Items to collect

    internal static void ShowMissionItems(List<StreetObject> streetObjects)
    {
        foreach (StreetObject streetObject in streetObjects)
        {
            if (streetObject.IsPassed || GetItemTemplate((CollectionItemType)streetObject.Id) is not { } template) continue;
            SceneObject item = pickupPool.ShowCopy(template, GetPositionAboveStreet(streetObject), new(0, streetObject.Angles.Z, 0));
            ShownMissionItems.Add(PrepareMissionItem(item, streetObject.Id));
        }
    }

    private static SceneObject? GetItemTemplate(CollectionItemType kind) => kind switch
    {
        CollectionItemType.Coin => GameView.Hero.PowerUps.CoinValue switch { 2 => coin2xTemplate, 3 => coin3xTemplate, _ => coinTemplate },
        CollectionItemType.Diamond => DiamondTemplate,
        CollectionItemType.Pendant => PendantTemplate,
        CollectionItemType.Ring => RingTemplate,
        CollectionItemType.Hat => HatTemplate,
        CollectionItemType.Sunglasses => SunglassesTemplate,
        CollectionItemType.Carcanet => CarcanetTemplate,
        CollectionItemType.Torc => TorcTemplate,
        CollectionItemType.Necklace => NecklaceTemplate,
        _ => null,
    };

    private static SceneObject PrepareMissionItem(SceneObject item, int objectId)
    {
        var kind = (CollectionItemType)objectId;
        string name = kind == CollectionItemType.Coin ? "MissionCoins" : $"{objectId}";
        bool isNew = item.Name != name;
        item.Name = name;
        if (kind == CollectionItemType.Coin) return AddRotation(item, RotationSpeed); // the speeds in a row of coins are varied again each time
        if (isNew)
        {
            SetCollisionLayer(item).Tag = Constants.CollectionItemTag;
            BoxCollider boxCollider = item.GetOrAdd<BoxCollider>();
            boxCollider.Size = boxCollider.Size with { X = 2 * boxCollider.Size.X };
        }
        return kind is CollectionItemType.Pendant or CollectionItemType.Carcanet or CollectionItemType.Torc or CollectionItemType.Necklace
            ? AddRotation(item, RotationSpeed + RandomStreams.ObjectPlacement(5, 10)) : AddBouncing(item);
    }

    internal static void HideMissionItems() => ReturnPickups(ShownMissionItems);

    internal static void VaryMissionCoinRotation() => VaryRotationSpeeds(ShownMissionItems);

    internal static void ShowLetters(List<StreetObject> streetObjects)
    {
        HideMissionItems();
        foreach (StreetObject streetObject in streetObjects)
        {
            if (streetObject.IsPassed) continue;
            SceneObject template = letterTemplates[streetObject.Id];
            streetObject.Name = template.Name;
            SceneObject letter = SetCollisionLayer(pickupPool.ShowCopy(template, GetPositionAboveStreet(streetObject), new(0, streetObject.Angles.Z, 0)));
            letter.Name = $"{streetObject.Letter}";
            letter.Tag = Constants.LetterTag;
            letter.GetOrAdd<BoxCollider>();
            ShownMissionItems.Add(AddRotation(letter, RotationSpeed));
        }
    }

    // ---- Coins

    /// <summary>The last rotation of the coin at each position, so that a coin that is shown there again continues to rotate smoothly.</summary>
    private static Dictionary<Vector3, Quaternion> previousCoinRotations = [];

    internal static void ShowCoins(List<StreetObject> streetObjects)
    {
        Hero hero = GameView.Hero;
        RunnerPath heroPath = hero.HeroPath;
        Picture? picture = GetCoinPicture(hero.PowerUps.CoinValue);
        for (int i = 0; i < Math.Min(streetObjects.Count, CoinPoolSize); i++)
        {
            StreetObject streetObject = streetObjects[i];
            // Skip coins that the hero has passed or is already collecting.
            if (streetObject.IsPassed || streetObject.StreetIndex == heroPath.CurrentStreetIndex && IsBehindHero(streetObject)) continue;
            SceneObject coinObject = coinPool[i];
            coinObject.Position = streetObject.Position + new Vector3(0, streetObject.Height, 0);
            bool hadRotation = previousCoinRotations.TryGetValue(coinObject.Position, out Quaternion previousRotation);
            if (hadRotation) coinObject.Rotation = previousRotation;
            else coinObject.Angles = new(0, streetObject.Angles.Z, 0);
            SetPicture(coinObject, picture);
            coinObject.IsActive = true;
            if (!hadRotation) StartGrowingIntoView(coinObject);
            ShownCoins.Add(coinObject);
        }

        bool IsBehindHero(StreetObject coin) => heroPath.GetDistanceAhead(coin) < 0.5f;
    }

    internal static void HideCoins()
    {
        previousCoinRotations.Clear();
        foreach (SceneObject coinObject in ShownCoins) previousCoinRotations[coinObject.Position] = coinObject.Rotation;
        foreach (SceneObject coinObject in coinPool)
        {
            coinObject.IsActive = false;
            coinObject.Position = UnusedObjectPosition;
            if (coinObject.FindInChildren<PickupRotation>(includeHidden: true) is { } coinRotation) coinRotation.RotateSpeed = RotationSpeed;
        }
        ShownCoins.Clear();
    }

    internal static void VaryCoinRotation() => VaryRotationSpeeds(ShownCoins);

    /// <summary>Lets neighbouring coins rotate at different speeds.</summary>
    private static void VaryRotationSpeeds(List<SceneObject> pickups)
    {
        int extraSpeed = MinExtraRotationSpeed;
        foreach (SceneObject pickup in pickups)
        {
            if (pickup.IsDestroyed || pickup.FindInChildren<PickupRotation>() is not { } pickupRotation) continue;
            pickupRotation.RotateSpeed += extraSpeed;
            extraSpeed += 2;
            if (extraSpeed > MaxExtraRotationSpeed) extraSpeed = MinExtraRotationSpeed;
        }
    }

    private static Picture? GetCoinPicture(int coinValue) =>
        coinValue switch { 2 => GameView.Hero.DoubleCoinTexture, 3 => GameView.Hero.TripleCoinTexture, _ => GameView.Hero.CoinTexture };

    /// <summary>Changes the picture of all coins to show whether they count once, twice or three times.</summary>
    internal static void SetCoinPictures(int coinValue)
    {
        Picture? picture = GetCoinPicture(coinValue);
        foreach (SceneObject coinObject in ShownCoins) SetPicture(coinObject, picture);
        if (!GameView.Hero.IsCoinMission) return;
        foreach (SceneObject coinObject in ShownMissionItems) SetPicture(coinObject, picture);
    }
}
