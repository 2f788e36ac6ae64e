using System.Numerics;
using Engine;

namespace Game;

// The state to which the given members of ObjectTemplates forward.
internal sealed partial class ShownPickups
{
    internal ref SceneObject Magnet => ref magnetTemplate;
    internal ref SceneObject SmallHealth => ref smallHealthTemplate;
    internal ref SceneObject HealthKit => ref healthKitTemplate;
    internal ref SceneObject DoubleCoins => ref doubleCoinsTemplate;
    internal ref SceneObject TripleCoins => ref tripleCoinsTemplate;
    internal ref SceneObject Bomb => ref bombTemplate;
    internal ref SceneObject Trap => ref trapTemplate;
    internal ref SceneObject Shield => ref shieldTemplate;
    internal ref SceneObject SpeedUp => ref speedUpTemplate;
    internal ref SceneObject SlowDown => ref speedDownTemplate;
    internal ref SceneObject Coin => ref coinTemplate;
    internal ref SceneObject Coin2x => ref coin2xTemplate;
    internal ref SceneObject Coin3x => ref coin3xTemplate;
    internal ref SceneObject FlyingCoin => ref flyingCoinTemplate;
    internal ref SceneObject FlyingCoin2x => ref flyingCoin2xTemplate;
    internal ref SceneObject FlyingCoin3x => ref flyingCoin3xTemplate;
    internal ref Picture? CoinYellow => ref coinPicture;
    internal ref Picture? CoinOrange_2X => ref doubleCoinPicture;
    internal ref Picture? CoinBlue_3X => ref tripleCoinPicture;
    internal ref SceneObject[] CoinPool => ref coinPool;
    internal ref List<SceneObject> Coins => ref visibleCoins;
    internal ref List<SceneObject> MissionItems => ref missionItems;
    internal ref List<SceneObject> PowerUpObjects => ref powerUps;
    internal ref List<SceneObject> Glows => ref glows;
    internal void CreatePowerUps() => LoadPowerUps();
    internal void CreateCoins() => LoadCoins();
    internal void CreateLetters() => LoadLetters();
    internal void AddGlow(Vector3 position, Vector3 rotation, float height) => ShowGlow(position, rotation, height);
}
