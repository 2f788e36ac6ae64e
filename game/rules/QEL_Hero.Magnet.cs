using System.Numerics;
using Engine;

namespace Game;

// The magnet, which pulls the coins ahead into the hero's left hand.
public sealed partial class QEL_Hero
{
    private const float CoinFlightsPerSecond = 6, CoinShrinkRate = 2.5f;

    /// <summary>The flights of coins or of the bag, and the flying objects in the same order.</summary>
    public List<QEL_CoinAnimation> pCoinAnim = [];
    public List<SceneObject> pCoinObj = [];

    /// <summary>Lets all coins on the hero's street that are near enough fly to his hand.</summary>
    private void pullCoins()
    {
        bool mission = CollectsCoins;
        List<QEL_ObjInfo> placed = mission ? PlayerObj.pObj.missionObj_PlacedDetails : PlayerObj.pObj.pCoinDatas;
        List<SceneObject> shown = mission ? QEL_ObjPlacing.missionObjInstanceList : QEL_ObjPlacing.Coin_PlacingList;
        foreach (QEL_ObjInfo record in placed)
        {
            if (record.bplyrCrsd || record.nPathId != PlayerObj.currentPathIndex) continue;
            if (DistanceTo(record) is <= 0 or >= QEL_Constants.fMagnetPowerRadius) continue;
            for (int i = 0; i < shown.Count; i++)
            {
                if (!shown[i].IsActive || !shown[i].Position.NearlyEqualsFromAbove(record.ObjPos)) continue;
                pull(shown[i], mission);
                record.bplyrCrsd = true;
                shown.RemoveAt(i);
                break;
            }
        }
    }

    private void pull(SceneObject coin, bool mission)
    {
        Vector3 hand = Hero_HandWristPos_Left!.Position;
        pCoinAnim.Add(new(coin.Position, hand, hand, 0));
        SceneObject flying = (bCoin_2x ? QEL_ObjPlacing.Anim_coin_2x : bCoin_3x ? QEL_ObjPlacing.Anim_coin_3x : QEL_ObjPlacing.Anim_coin).Copy();
        flying.Position = coin.Position;
        flying.Rotation = Quaternion.Identity;
        flying.IsActive = true;
        pCoinObj.Add(flying);
        if (mission) nCollectedItemCount += CoinValue;
        else countCoin();
        coin.IsActive = false;
    }

    /// <summary>Moves the coins that fly to the hero's hand for one frame.</summary>
    public void CoinAnimation() => flyCoins(CoinFlightsPerSecond, Hero_HandWristPos_Left!.Position);

    /// <summary>Moves the coins for one frame, each to the target that is stored for it.</summary>
    public void GameOverScreen_CoinAnimation(float fAnimObjSpd) => flyCoins(fAnimObjSpd);

    /// <param name="flightsASecond">How many times per second a coin could fly the whole way.</param>
    /// <param name="hand">The target of all coins, or null if each has its own.</param>
    private void flyCoins(float flightsASecond, Vector3? hand = null)
    {
        var small = new Vector3(QEL_Constants.HeroMinimumScale);
        for (int i = pCoinObj.Count - 1; i >= 0; i--)
        {
            QEL_CoinAnimation flight = pCoinAnim[i];
            SceneObject coin = pCoinObj[i];
            coin.Position = QEL_Animator.Bezier_3D(flight.StrtPos, flight.IntermediatePos, hand ?? flight.TarPos, flight.fTime, 1);
            coin.LocalScale = QEL_PathInfo.ScaleDownObject(coin.LocalScale, small, CoinShrinkRate);
            flight.fTime = Math.Min(1, flight.fTime + Clock.DeltaTime * flightsASecond);
            if (flight.fTime < 1) continue;
            pCoinAnim.RemoveAt(i);
            pCoinObj.RemoveAt(i);
            coin.Destroy();
            playCoinSound();
        }
    }

    public void removeCoinAnimationDatas()
    {
        pCoinAnim.Clear();
        foreach (SceneObject flying in pCoinObj) flying.Destroy();
        pCoinObj.Clear();
    }
}
