using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Shows pick-ups: power-ups, items to collect, letters and coins.
public static partial class QEL_ObjPlacing
{
    // ---- Speeds at which pick-ups rotate, as values of QEL_CoinRotation.RotateSpeed

    private const int RotationSpeed = 20, SlowRotationSpeed = 18, MinExtraRotationSpeed = 30, MaxExtraRotationSpeed = 60;

    public static SceneObject spl_MagnetYellow = null!, spl_PotionGreen = null!, spl_PotionBig = null!, spl_Coin_2x = null!, spl_Coin_3x = null!;
    public static SceneObject spl_Bomb = null!, spl_Trap = null!, spl_Auto = null!, spl_SpdInc = null!, spl_SpdDec = null!;

    public static SceneObject coin = null!, coin_2x = null!, coin_3x = null!;
    public static SceneObject Anim_coin = null!, Anim_coin_2x = null!, Anim_coin_3x = null!;

    public static int nCoinCount = 150;
    public static SceneObject[] _Coins = [];

    /// <summary>The character codes of the letters A to Z.</summary>
    public static int[] Alphabetics = new int[26];

    private static SceneObject[] letterTemplates = new SceneObject[26];

    // ---- The objects that are shown, by kind

    public static List<SceneObject> Coin_PlacingList = [], missionObjInstanceList = [], splPowersInstanceList = [], GlowInstanceList = [];

    private static ObjectPool pickupPool = new();

    // ---- Originals, which are copied

    public static void Load_splPowersObjectes()
    {
        spl_MagnetYellow = AddRotation(CreatePowerUp("spl_MagnetYellow", 0.0025f, 0.001f), SlowRotationSpeed);
        spl_PotionGreen = AddRotation(CreatePowerUp("spl_MedPlus", 0.0035f, 0.002f), SlowRotationSpeed);
        spl_PotionBig = AddBouncing(CreatePowerUp("spl_MedKit"));
        spl_Coin_2x = AddBouncing(CreateBigCoin("Coin2X_Multiplier"));
        spl_Coin_3x = AddBouncing(CreateBigCoin("Coin3X_Multiplier"));
        spl_Bomb = AddBouncing(CreatePowerUp("spl_Bomb"));
        spl_Trap = CreatePowerUp("spl_Trap");
        spl_Auto = AddBouncing(CreatePowerUp("spl_Auto", 0.0025f));
        spl_SpdInc = AddBouncing(CreatePowerUp("spl_SpdInc"));
        spl_SpdDec = AddBouncing(CreatePowerUp("spl_SpdDec", 0.0035f));
    }

    /// <summary>Creates the template of a power-up, which is copied for the streets.</summary>
    /// <param name="sizeAcross">The collider's size across the street, if it differs from that in the model file.</param>
    /// <param name="sizeAlong">The collider's size along the street, if it differs from that in the model file.</param>
    private static SceneObject CreatePowerUp(string name, float? sizeAcross = null, float? sizeAlong = null)
    {
        SceneObject powerUp = SetCollisionLayer(CreateUnusedObject("Objects/" + name));
        powerUp.Tag = QEL_Constants.Tag_SplPowers;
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
        sceneObject.GetOrAdd<QEL_CoinRotation>().RotateSpeed = speed;
        return sceneObject;
    }

    private static SceneObject AddBouncing(SceneObject sceneObject)
    {
        sceneObject.GetOrAdd<QEL_ObjBouncing>();
        return sceneObject;
    }

    private static Picture? LoadObjectPicture(string pictureName) => Content.LoadPicture(QEL_Constants.Path_ObjTextures + pictureName);

    private static void SetPicture(SceneObject sceneObject, Picture? picture)
    {
        if (!sceneObject.IsDestroyed && sceneObject.FindInChildren<MeshRenderer>(includeHidden: true) is { } renderer) renderer.Material.Picture = picture;
    }

    public static void load_CoinDatas()
    {
        coin = CreateCoinModel(null);
        nCoinCount = 150;
        _Coins = new SceneObject[nCoinCount];
        for (int i = 0; i < nCoinCount; i++)
        {
            _Coins[i] = coin.Copy();
            _Coins[i].Name = $"Coin_{i}";
        }
        coin_2x = CreateCoinModel("Coin_2x");
        coin_3x = CreateCoinModel("Coin_3x");
        Anim_coin = CreateUnusedObject("Objects/coin");
        Anim_coin_2x = CreateUnusedObject("Objects/coin");
        SetPicture(Anim_coin_2x, LoadObjectPicture("Coin_2x"));
        Anim_coin_3x = CreateUnusedObject("Objects/coin");
        SetPicture(Anim_coin_3x, LoadObjectPicture("Coin_3x"));
    }

    private static SceneObject CreateCoinModel(string? pictureName)
    {
        SceneObject coinModel = SetCollisionLayer(CreateUnusedObject("Objects/coinModified"));
        coinModel.Tag = QEL_Constants.Tag_Coin;
        if (pictureName is not null) SetPicture(coinModel, LoadObjectPicture(pictureName));
        return coinModel;
    }

    public static void loadAllAlphabetics()
    {
        for (int i = 0; i < letterTemplates.Length; i++)
        {
            Alphabetics[i] = 'A' + i;
            letterTemplates[i] = SetCollisionLayer(CreateUnusedObject($"{QEL_Constants.Path_Alphabetics}{(char)('A' + i)}"));
            letterTemplates[i].Name += "(Clone)";
        }
    }

    // ---- Power-ups

    public static void splPowersPlacing(ref List<QEL_ObjInfo> objData)
    {
        splPowersobjDestruction();
        foreach (QEL_ObjInfo streetObject in objData)
        {
            SceneObject? template = GetPowerUpTemplate((SplPowerId)streetObject.objID);
            if (template is null) continue;
            SceneObject powerUp = pickupPool.ShowCopy(template, GetPositionAboveStreet(streetObject), new(0, streetObject.objRot.Z, 0));
            powerUp.Name = streetObject.objID.ToString(CultureInfo.InvariantCulture);
            splPowersInstanceList.Add(powerUp);
            if ((SplPowerId)streetObject.objID == SplPowerId.Bomb) addGlow(streetObject.ObjPos, streetObject.objRot, streetObject.fHeight);
        }
    }

    private static Vector3 GetPositionAboveStreet(QEL_ObjInfo streetObject) => streetObject.ObjPos + new Vector3(0, streetObject.fHeight / 2, 0);

    private static SceneObject? GetPowerUpTemplate(SplPowerId powerUpId) => powerUpId switch
    {
        SplPowerId.Magnet => spl_MagnetYellow,
        SplPowerId.SmallHealth => spl_PotionGreen,
        SplPowerId.HealthKit => spl_PotionBig,
        SplPowerId.DoubleCoins => spl_Coin_2x,
        SplPowerId.TripleCoins => spl_Coin_3x,
        SplPowerId.Bomb => spl_Bomb,
        SplPowerId.Trap => spl_Trap,
        SplPowerId.Shield => spl_Auto,
        SplPowerId.SpeedUp => spl_SpdInc,
        SplPowerId.SpeedDown => spl_SpdDec,
        _ => null,
    };

    private static void ReturnPickups(List<SceneObject> shownPickups)
    {
        foreach (SceneObject pickup in shownPickups) pickupPool.ReturnCopy(pickup);
        shownPickups.Clear();
    }

    public static void splPowersobjDestruction()
    {
        ReturnPickups(splPowersInstanceList);
        glowObjDestruction();
    }

    public static void addGlow(Vector3 position, Vector3 rotation, float height)
    {
        SceneObject glow = pickupPool.ShowCopy(Glow_Spin, position + new Vector3(0, height / 2, 0), new(0, rotation.Z, 0));
        glow.Tag = QEL_Constants.Tag_Glow;
        glow.GetOrAdd<QEL_Rotation_X_axis>().RotateSpeed = 25;
        GlowInstanceList.Add(AddBouncing(glow));
    }

    public static void glowObjDestruction() => ReturnPickups(GlowInstanceList);

    public static void destroy_GlowObjBased_GivenPos(Vector3 pos)
    {
        int glowIndex = GlowInstanceList.FindIndex(glow => !glow.IsDestroyed && glow.Position.X == pos.X && glow.Position.Z == pos.Z);
        if (glowIndex < 0) return;
        pickupPool.ReturnCopy(GlowInstanceList[glowIndex]);
        GlowInstanceList.RemoveAt(glowIndex);
    }

    // ---- Items to collect

    public static void CollectionItemPlacing(ref List<QEL_ObjInfo> objData)
    {
        foreach (QEL_ObjInfo streetObject in objData)
        {
            if (streetObject.bplyrCrsd || GetItemTemplate((CollectionItemTypes)streetObject.objID) is not { } template) continue;
            SceneObject item = pickupPool.ShowCopy(template, GetPositionAboveStreet(streetObject), new(0, streetObject.objRot.Z, 0));
            missionObjInstanceList.Add(PrepareMissionItem(item, streetObject.objID));
        }
    }

    private static SceneObject? GetItemTemplate(CollectionItemTypes kind) => kind switch
    {
        CollectionItemTypes.Coins => QEL_GameView.pHero.CoinValue switch { 2 => coin_2x, 3 => coin_3x, _ => coin },
        CollectionItemTypes.Diamonds => coll_Diamond,
        CollectionItemTypes.Pendants => coll_Chain,
        CollectionItemTypes.Rings => coll_Ring,
        CollectionItemTypes.Hats => coll_Hat,
        CollectionItemTypes.Coolers => coll_Cooler,
        CollectionItemTypes.Carcanets => coll_Necklace,
        CollectionItemTypes.Torcs => coll_Necklace1,
        CollectionItemTypes.Necklaces => coll_Necklace2,
        _ => null,
    };

    private static SceneObject PrepareMissionItem(SceneObject item, int objectId)
    {
        var kind = (CollectionItemTypes)objectId;
        string name = kind == CollectionItemTypes.Coins ? "MissionCoins" : $"{objectId}";
        bool isNew = item.Name != name;
        item.Name = name;
        if (kind == CollectionItemTypes.Coins) return AddRotation(item, RotationSpeed); // the speeds in a row of coins are varied again each time
        if (isNew)
        {
            SetCollisionLayer(item).Tag = QEL_Constants.Tag_CollectionObj;
            BoxCollider boxCollider = item.GetOrAdd<BoxCollider>();
            boxCollider.Size = boxCollider.Size with { X = 2 * boxCollider.Size.X };
        }
        return kind is CollectionItemTypes.Pendants or CollectionItemTypes.Carcanets or CollectionItemTypes.Torcs or CollectionItemTypes.Necklaces
            ? AddRotation(item, RotationSpeed + RandomStreams.ObjectPlacement(5, 10)) : AddBouncing(item);
    }

    public static void collectionItemsDestruction() => ReturnPickups(missionObjInstanceList);

    public static void Rotate_CollectionItems_Coins() => VaryRotationSpeeds(missionObjInstanceList);

    public static void wordPlacing(ref List<QEL_ObjInfo> objData)
    {
        collectionItemsDestruction();
        foreach (QEL_ObjInfo streetObject in objData)
        {
            if (streetObject.bplyrCrsd) continue;
            SceneObject template = letterTemplates[streetObject.objID];
            streetObject.objName = template.Name;
            SceneObject letter = SetCollisionLayer(pickupPool.ShowCopy(template, GetPositionAboveStreet(streetObject), new(0, streetObject.objRot.Z, 0)));
            letter.Name = $"{(char)Alphabetics[streetObject.objID]}";
            letter.Tag = QEL_Constants.Tag_Letter;
            letter.GetOrAdd<BoxCollider>();
            missionObjInstanceList.Add(AddRotation(letter, RotationSpeed));
        }
    }

    // ---- Coins

    /// <summary>The last rotation of the coin at each position, so that a coin that is shown there again continues to rotate smoothly.</summary>
    private static Dictionary<Vector3, Quaternion> previousCoinRotations = [];

    public static void Coin_Placing(ref List<QEL_ObjInfo> objData)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        QEL_PathInfo heroPath = hero.PlayerObj;
        Picture? picture = GetCoinPicture(hero.CoinValue);
        for (int i = 0; i < Math.Min(objData.Count, nCoinCount); i++)
        {
            QEL_ObjInfo streetObject = objData[i];
            // Skip coins that the hero has passed or is already collecting.
            if (streetObject.bplyrCrsd || streetObject.nPathId == heroPath.currentPathIndex && IsBehindHero(streetObject)) continue;
            SceneObject coinObject = _Coins[i];
            coinObject.Position = streetObject.ObjPos + new Vector3(0, streetObject.fHeight, 0);
            bool hadRotation = previousCoinRotations.TryGetValue(coinObject.Position, out Quaternion previousRotation);
            if (hadRotation) coinObject.Rotation = previousRotation;
            else coinObject.Angles = new(0, streetObject.objRot.Z, 0);
            SetPicture(coinObject, picture);
            coinObject.IsActive = true;
            if (!hadRotation) StartGrowingIntoView(coinObject);
            Coin_PlacingList.Add(coinObject);
        }

        bool IsBehindHero(QEL_ObjInfo coin) =>
            heroPath.GetDistanceAhead(coin) < 0.5f;
    }

    public static void Coin_Destruction()
    {
        previousCoinRotations.Clear();
        foreach (SceneObject coinObject in Coin_PlacingList) previousCoinRotations[coinObject.Position] = coinObject.Rotation;
        foreach (SceneObject coinObject in _Coins)
        {
            coinObject.IsActive = false;
            coinObject.Position = tPos;
            if (coinObject.FindInChildren<QEL_CoinRotation>(includeHidden: true) is { } coinRotation) coinRotation.RotateSpeed = RotationSpeed;
        }
        Coin_PlacingList.Clear();
    }

    public static void Rotation_Coin() => VaryRotationSpeeds(Coin_PlacingList);

    /// <summary>Lets neighbouring coins rotate at different speeds.</summary>
    private static void VaryRotationSpeeds(List<SceneObject> pickups)
    {
        int extraSpeed = MinExtraRotationSpeed;
        foreach (SceneObject pickup in pickups)
        {
            if (pickup.IsDestroyed || pickup.FindInChildren<QEL_CoinRotation>() is not { } pickupRotation) continue;
            pickupRotation.RotateSpeed += extraSpeed;
            extraSpeed += 2;
            if (extraSpeed > MaxExtraRotationSpeed) extraSpeed = MinExtraRotationSpeed;
        }
    }

    private static Picture? GetCoinPicture(int coinValue) =>
        coinValue switch { 2 => QEL_Hero.CoinOrange_2X, 3 => QEL_Hero.CoinBlue_3X, _ => QEL_Hero.CoinYellow };

    /// <summary>Changes the picture of all coins to show whether they count once, twice or three times.</summary>
    public static void Change_CoinTexture(int idx)
    {
        Picture? picture = GetCoinPicture(idx);
        foreach (SceneObject coinObject in Coin_PlacingList) SetPicture(coinObject, picture);
        if (!QEL_PathInfo.IsCoinMission) return;
        foreach (SceneObject coinObject in missionObjInstanceList) SetPicture(coinObject, picture);
    }
}
