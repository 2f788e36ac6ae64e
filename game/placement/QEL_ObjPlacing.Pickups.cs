using System.Numerics;
using Engine;

namespace Game;

// Powers, collection items, letters and coins.
public static partial class QEL_ObjPlacing
{
    public static SceneObject spl_MagnetYellow = null!, spl_PotionGreen = null!, spl_PotionBig = null!, spl_Coin_2x = null!, spl_Coin_3x = null!;
    public static SceneObject spl_Bomb = null!, spl_Trap = null!, spl_Auto = null!, spl_SpdInc = null!, spl_SpdDec = null!;

    public static SceneObject coin = null!, coin_2x = null!, coin_3x = null!;
    public static SceneObject Anim_coin = null!, Anim_coin_2x = null!, Anim_coin_3x = null!;

    public static int nCoinCount = 150;
    public static SceneObject[] _Coins = [];

    /// <summary>The codes of the letters A to Z.</summary>
    public static int[] Alphabetics = new int[26];

    // ---- What the last draw of each kind shows

    public static List<SceneObject> Coin_PlacingList = [], missionObjInstanceList = [], splPowersInstanceList = [], GlowInstanceList = [];

    [Awaited] public static void Load_splPowersObjectes() { }
    [Awaited] public static void load_CoinDatas() { }
    [Awaited] public static void loadAllAlphabetics() { }

    [Awaited] public static void splPowersPlacing(ref List<QEL_ObjInfo> objData) { }
    [Awaited] public static void splPowersobjDestruction() { }
    [Awaited] public static void addGlow(Vector3 position, Vector3 rotation, float height) { }
    [Awaited] public static void glowObjDestruction() { }
    [Awaited] public static void destroy_GlowObjBased_GivenPos(Vector3 pos) { }

    [Awaited] public static void CollectionItemPlacing(ref List<QEL_ObjInfo> objData) { }
    [Awaited] public static void collectionItemsDestruction() { }
    [Awaited] public static void Rotate_CollectionItems_Coins() { }
    [Awaited] public static void wordPlacing(ref List<QEL_ObjInfo> objData) { }

    [Awaited] public static void Coin_Placing(ref List<QEL_ObjInfo> objData) { }
    [Awaited] public static void Coin_Destruction() { }
    [Awaited] public static void Rotation_Coin() { }
    [Awaited] public static void Change_CoinTexture(int idx) { }
}
