using System.Numerics;
using Engine;

namespace Game;

// The magnet, which pulls the coins ahead into the hero's left hand.
public sealed partial class QEL_Hero
{
    private const float CoinFlightsPerSecond = 6, CoinShrinkRate = 2.5f;

    /// <summary>The flights of coins or of the bag, in the same order as the flying objects in <see cref="pCoinObj"/>.</summary>
    public List<QEL_CoinAnimation> pCoinAnim = [];
    public List<SceneObject> pCoinObj = [];

    /// <summary>Lets all nearby coins on the hero's street fly to his hand.</summary>
    private void PullCoins()
    {
        bool areMissionItems = IsCoinMission;
        List<QEL_ObjInfo> placedCoins = areMissionItems ? PlayerObj.pObj.missionObj_PlacedDetails : PlayerObj.pObj.pCoinDatas;
        List<SceneObject> coinObjects = areMissionItems ? QEL_ObjPlacing.missionObjInstanceList : QEL_ObjPlacing.Coin_PlacingList;
        foreach (QEL_ObjInfo coin in placedCoins)
        {
            if (coin.bplyrCrsd || coin.nPathId != PlayerObj.currentPathIndex) continue;
            if (PlayerObj.GetDistanceAhead(coin) is <= 0 or >= QEL_Constants.fMagnetPowerRadius) continue;
            for (int i = 0; i < coinObjects.Count; i++)
            {
                if (!coinObjects[i].IsActive || !coinObjects[i].Position.NearlyEqualsIgnoringHeight(coin.ObjPos)) continue;
                PullCoin(coinObjects[i], areMissionItems);
                coin.bplyrCrsd = true;
                coinObjects.RemoveAt(i);
                break;
            }
        }
    }

    private void PullCoin(SceneObject coin, bool isMissionItem)
    {
        Vector3 handPosition = Hero_HandWristPos_Left!.Position;
        pCoinAnim.Add(new(coin.Position, handPosition, handPosition, 0));
        SceneObject flyingCoin = (CoinValue switch { 2 => QEL_ObjPlacing.Anim_coin_2x, 3 => QEL_ObjPlacing.Anim_coin_3x, _ => QEL_ObjPlacing.Anim_coin }).Copy();
        flyingCoin.Position = coin.Position;
        flyingCoin.Rotation = Quaternion.Identity;
        flyingCoin.IsActive = true;
        pCoinObj.Add(flyingCoin);
        if (isMissionItem) nCollectedItemCount += CoinValue;
        else CountCoin();
        coin.IsActive = false;
    }

    /// <summary>Updates the coins that are flying to the hero's hand.</summary>
    public void CoinAnimation() => UpdateCoinFlights(CoinFlightsPerSecond, Hero_HandWristPos_Left!.Position);

    /// <summary>Updates the flying coins. Each flies to its own target.</summary>
    public void GameOverScreen_CoinAnimation(float fAnimObjSpd) => UpdateCoinFlights(fAnimObjSpd);

    /// <param name="flightsPerSecond">The speed of the coins, in complete flights per second.</param>
    /// <param name="handPosition">The target of all coins, or null if each has its own.</param>
    private void UpdateCoinFlights(float flightsPerSecond, Vector3? handPosition = null)
    {
        var minScale = new Vector3(QEL_Constants.HeroMinimumScale);
        for (int i = pCoinObj.Count - 1; i >= 0; i--)
        {
            QEL_CoinAnimation flight = pCoinAnim[i];
            SceneObject coin = pCoinObj[i];
            coin.Position = QEL_Animator.Bezier_3D(flight.StrtPos, flight.IntermediatePos, handPosition ?? flight.TarPos, flight.fTime, 1);
            coin.LocalScale = QEL_PathInfo.ScaleDownObject(coin.LocalScale, minScale, CoinShrinkRate);
            flight.fTime = Math.Min(1, flight.fTime + Clock.DeltaTime * flightsPerSecond);
            if (flight.fTime < 1) continue;
            pCoinAnim.RemoveAt(i);
            pCoinObj.RemoveAt(i);
            coin.Destroy();
            PlayCoinSound();
        }
    }

    public void removeCoinAnimationDatas()
    {
        pCoinAnim.Clear();
        foreach (SceneObject flyingCoin in pCoinObj) flyingCoin.Destroy();
        pCoinObj.Clear();
    }
}
