using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Shows pick-ups: power-ups, items to collect, letters and coins.
public static partial class QEL_ObjPlacing
{
    // ---- Speeds at which pick-ups rotate, as values of QEL_CoinRotation.RotateSpeed

    private const int Spin = 20, SlowSpin = 18, FirstExtraSpin = 30, LastExtraSpin = 60;

    public static SceneObject spl_MagnetYellow = null!, spl_PotionGreen = null!, spl_PotionBig = null!, spl_Coin_2x = null!, spl_Coin_3x = null!;
    public static SceneObject spl_Bomb = null!, spl_Trap = null!, spl_Auto = null!, spl_SpdInc = null!, spl_SpdDec = null!;

    public static SceneObject coin = null!, coin_2x = null!, coin_3x = null!;
    public static SceneObject Anim_coin = null!, Anim_coin_2x = null!, Anim_coin_3x = null!;

    public static int nCoinCount = 150;
    public static SceneObject[] _Coins = [];

    /// <summary>The character codes of the letters A to Z.</summary>
    public static int[] Alphabetics = new int[26];

    /// <summary>The original object of each letter, which is copied.</summary>
    private static SceneObject[] letters = new SceneObject[26];

    // ---- The objects that are shown, by kind

    public static List<SceneObject> Coin_PlacingList = [], missionObjInstanceList = [], splPowersInstanceList = [], GlowInstanceList = [];

    private static ObjectPool pickups = new();

    // ---- Originals, which are copied

    public static void Load_splPowersObjectes()
    {
        spl_MagnetYellow = addRotation(createPower("spl_MagnetYellow", 0.0025f, 0.001f), SlowSpin);
        spl_PotionGreen = addRotation(createPower("spl_MedPlus", 0.0035f, 0.002f), SlowSpin);
        spl_PotionBig = addBouncing(createPower("spl_MedKit"));
        spl_Coin_2x = addBouncing(createBigCoin("Coin2X_Multiplier"));
        spl_Coin_3x = addBouncing(createBigCoin("Coin3X_Multiplier"));
        spl_Bomb = addBouncing(createPower("spl_Bomb"));
        spl_Trap = createPower("spl_Trap");
        spl_Auto = addBouncing(createPower("spl_Auto", 0.0025f));
        spl_SpdInc = addBouncing(createPower("spl_SpdInc"));
        spl_SpdDec = addBouncing(createPower("spl_SpdDec", 0.0035f));
    }

    /// <summary>Creates the original of a power-up.</summary>
    /// <param name="across">The size of its collider across the street, if it differs from that in its file.</param>
    /// <param name="along">The size of its collider along the street, if it differs from that in its file.</param>
    private static SceneObject createPower(string name, float? across = null, float? along = null)
    {
        SceneObject made = setCollisionLayer(CreateParked("Objects/" + name));
        made.Tag = QEL_Constants.Tag_SplPowers;
        BoxCollider box = getOrAddBox(made);
        box.Size = new(across ?? box.Size.X, box.Size.Y, along ?? box.Size.Z);
        return made;
    }

    private static SceneObject createBigCoin(string picture)
    {
        SceneObject made = createPower("coin");
        made.LocalScale = new(200);
        setPicture(made, Picture(picture));
        return made;
    }

    private static BoxCollider getOrAddBox(SceneObject thing) =>
        thing.Get<BoxCollider>() ?? (BoxCollider)thing.Add(new BoxCollider());

    private static SceneObject addRotation(SceneObject thing, float speed)
    {
        (thing.Get<QEL_CoinRotation>() ?? thing.Add<QEL_CoinRotation>()).RotateSpeed = speed;
        return thing;
    }

    private static SceneObject addBouncing(SceneObject thing)
    {
        if (thing.Get<QEL_ObjBouncing>() is null) thing.Add<QEL_ObjBouncing>();
        return thing;
    }

    private static Picture? Picture(string name) => Content.LoadPicture(QEL_Constants.Path_ObjTextures + name);

    private static void setPicture(SceneObject thing, Picture? picture)
    {
        if (!thing.IsDestroyed && thing.FindInChildren<MeshRenderer>(hidden: true) is { } view) view.Material.Picture = picture;
    }

    public static void load_CoinDatas()
    {
        coin = createCoinModel("coinModified", null);
        nCoinCount = 150;
        _Coins = new SceneObject[nCoinCount];
        for (int i = 0; i < nCoinCount; i++)
        {
            _Coins[i] = coin.Copy();
            _Coins[i].Name = $"Coin_{i}";
        }
        coin_2x = createCoinModel("coinModified", "Coin_2x");
        coin_3x = createCoinModel("coinModified", "Coin_3x");
        Anim_coin = CreateParked("Objects/coin");
        Anim_coin_2x = CreateParked("Objects/coin");
        setPicture(Anim_coin_2x, Picture("Coin_2x"));
        Anim_coin_3x = CreateParked("Objects/coin");
        setPicture(Anim_coin_3x, Picture("Coin_3x"));
    }

    private static SceneObject createCoinModel(string name, string? picture)
    {
        SceneObject made = setCollisionLayer(CreateParked("Objects/" + name));
        made.Tag = QEL_Constants.Tag_Coin;
        if (picture is not null) setPicture(made, Picture(picture));
        return made;
    }

    public static void loadAllAlphabetics()
    {
        for (int i = 0; i < letters.Length; i++)
        {
            Alphabetics[i] = 'A' + i;
            letters[i] = setCollisionLayer(CreateParked($"{QEL_Constants.Path_Alphabetics}{(char)('A' + i)}"));
            letters[i].Name += "(Clone)";
        }
    }

    // ---- Power-ups

    public static void splPowersPlacing(ref List<QEL_ObjInfo> objData)
    {
        splPowersobjDestruction();
        foreach (QEL_ObjInfo record in objData)
        {
            SceneObject? kind = PowerTemplateFor((SplPowerId)record.objID);
            if (kind is null) continue;
            SceneObject shown = pickups.Take(kind, PlaceAboveStreet(record), new(0, record.objRot.Z, 0));
            shown.Name = record.objID.ToString(CultureInfo.InvariantCulture);
            splPowersInstanceList.Add(shown);
            if ((SplPowerId)record.objID == SplPowerId.Bomb) addGlow(record.ObjPos, record.objRot, record.fHeight);
        }
    }

    private static Vector3 PlaceAboveStreet(QEL_ObjInfo record) => record.ObjPos + new Vector3(0, record.fHeight / 2, 0);

    private static SceneObject? PowerTemplateFor(SplPowerId id) => id switch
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

    private static void returnToPool(List<SceneObject> shown)
    {
        foreach (SceneObject thing in shown) pickups.Return(thing);
        shown.Clear();
    }

    public static void splPowersobjDestruction()
    {
        returnToPool(splPowersInstanceList);
        glowObjDestruction();
    }

    public static void addGlow(Vector3 position, Vector3 rotation, float height)
    {
        SceneObject glow = pickups.Take(Glow_Spin, position + new Vector3(0, height / 2, 0), new(0, rotation.Z, 0));
        glow.Tag = QEL_Constants.Tag_Glow;
        (glow.Get<QEL_Rotation_X_axis>() ?? glow.Add<QEL_Rotation_X_axis>()).RotateSpeed = 25;
        GlowInstanceList.Add(addBouncing(glow));
    }

    public static void glowObjDestruction() => returnToPool(GlowInstanceList);

    public static void destroy_GlowObjBased_GivenPos(Vector3 pos)
    {
        int found = GlowInstanceList.FindIndex(glow => !glow.IsDestroyed && glow.Position.X == pos.X && glow.Position.Z == pos.Z);
        if (found < 0) return;
        pickups.Return(GlowInstanceList[found]);
        GlowInstanceList.RemoveAt(found);
    }

    // ---- Items to collect

    public static void CollectionItemPlacing(ref List<QEL_ObjInfo> objData)
    {
        foreach (QEL_ObjInfo record in objData)
        {
            if (record.bplyrCrsd || ItemTemplateFor((CollectionItemTypes)record.objID) is not { } kind) continue;
            SceneObject item = pickups.Take(kind, PlaceAboveStreet(record), new(0, record.objRot.Z, 0));
            missionObjInstanceList.Add(prepareItem(item, record.objID));
        }
    }

    private static SceneObject? ItemTemplateFor(CollectionItemTypes kind) => kind switch
    {
        CollectionItemTypes.Coins => QEL_GameView.pHero.bCoin_2x ? coin_2x : QEL_GameView.pHero.bCoin_3x ? coin_3x : coin,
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

    private static SceneObject prepareItem(SceneObject item, int id)
    {
        var kind = (CollectionItemTypes)id;
        string name = kind == CollectionItemTypes.Coins ? "MissionCoins" : $"{id}";
        bool isNew = item.Name != name;
        item.Name = name;
        if (kind == CollectionItemTypes.Coins) return addRotation(item, Spin); // the speeds in a row of coins are varied again each time
        if (isNew)
        {
            setCollisionLayer(item).Tag = QEL_Constants.Tag_CollectionObj;
            BoxCollider box = getOrAddBox(item);
            box.Size = box.Size with { X = 2 * box.Size.X };
        }
        return kind is CollectionItemTypes.Pendants or CollectionItemTypes.Carcanets or CollectionItemTypes.Torcs or CollectionItemTypes.Necklaces
            ? addRotation(item, Spin + RandomStreams.Placement(5, 10)) : addBouncing(item);
    }

    public static void collectionItemsDestruction() => returnToPool(missionObjInstanceList);

    public static void Rotate_CollectionItems_Coins() => varySpeeds(missionObjInstanceList);

    public static void wordPlacing(ref List<QEL_ObjInfo> objData)
    {
        collectionItemsDestruction();
        foreach (QEL_ObjInfo record in objData)
        {
            if (record.bplyrCrsd) continue;
            SceneObject kind = letters[record.objID];
            record.objName = kind.Name;
            SceneObject letter = setCollisionLayer(pickups.Take(kind, PlaceAboveStreet(record), new(0, record.objRot.Z, 0)));
            letter.Name = $"{(char)Alphabetics[record.objID]}";
            letter.Tag = QEL_Constants.Tag_Letter;
            getOrAddBox(letter);
            missionObjInstanceList.Add(addRotation(letter, Spin));
        }
    }

    // ---- Coins

    /// <summary>
    /// The rotations of the coins that were shown before, by position. If another coin is shown at the same position, it continues with this rotation.
    /// </summary>
    private static Dictionary<Vector3, Quaternion> previousRotations = [];

    public static void Coin_Placing(ref List<QEL_ObjInfo> objData)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        QEL_PathInfo street = hero.PlayerObj;
        Picture? picture = Picture(hero.bCoin_2x ? "Coin_2x" : hero.bCoin_3x ? "Coin_3x" : "Coin");
        for (int i = 0; i < Math.Min(objData.Count, nCoinCount); i++)
        {
            QEL_ObjInfo record = objData[i];
            // A coin that the hero has passed, or that is flying to his hand, isn't shown again.
            if (record.bplyrCrsd || record.nPathId == street.currentPathIndex && behind(record)) continue;
            SceneObject shown = _Coins[i];
            shown.Position = record.ObjPos + new Vector3(0, record.fHeight, 0);
            bool known = previousRotations.TryGetValue(shown.Position, out Quaternion turn);
            if (known) shown.Rotation = turn;
            else shown.Angles = new(0, record.objRot.Z, 0);
            setPicture(shown, picture);
            shown.IsActive = true;
            if (!known) growIntoView(shown);
            Coin_PlacingList.Add(shown);
        }

        bool behind(QEL_ObjInfo coin)
        {
            float distance = coin.fDistFrmStrtPnt;
            return (street.bTraverseReverse ? street.pathLength[coin.nPathId] - distance : distance) < street.fDistFrmStrtPnt + 0.5f;
        }
    }

    public static void Coin_Destruction()
    {
        previousRotations.Clear();
        foreach (SceneObject coinObject in Coin_PlacingList) previousRotations[coinObject.Position] = coinObject.Rotation;
        foreach (SceneObject coinObject in _Coins)
        {
            coinObject.IsActive = false;
            coinObject.Position = tPos;
            if (coinObject.FindInChildren<QEL_CoinRotation>(hidden: true) is { } spin) spin.RotateSpeed = Spin;
        }
        Coin_PlacingList.Clear();
    }

    public static void Rotation_Coin() => varySpeeds(Coin_PlacingList);

    /// <summary>Lets neighbouring coins rotate at different speeds.</summary>
    private static void varySpeeds(List<SceneObject> things)
    {
        int extraSpeed = FirstExtraSpin;
        foreach (SceneObject thing in things)
        {
            if (thing.IsDestroyed || thing.FindInChildren<QEL_CoinRotation>() is not { } spin) continue;
            spin.RotateSpeed += extraSpeed;
            extraSpeed += 2;
            if (extraSpeed > LastExtraSpin) extraSpeed = FirstExtraSpin;
        }
    }

    /// <summary>Changes the picture of the coins, which shows whether they count once, twice or three times.</summary>
    public static void Change_CoinTexture(int idx)
    {
        Picture? picture = idx switch { 3 => QEL_Hero.CoinBlue_3X, 2 => QEL_Hero.CoinOrange_2X, _ => QEL_Hero.CoinYellow };
        foreach (SceneObject coinObject in Coin_PlacingList) setPicture(coinObject, picture);
        if (!QEL_PathInfo.CollectsCoins) return;
        foreach (SceneObject coinObject in missionObjInstanceList) setPicture(coinObject, picture);
    }
}
