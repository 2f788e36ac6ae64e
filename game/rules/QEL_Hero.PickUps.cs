using System.Numerics;
using Engine;

namespace Game;

// Coins, items and letters, which the hero picks up by running into them.
public sealed partial class QEL_Hero
{
    private const int PointsPerCoin = 250;

    private EffectPool sparks = null!;

    /// <summary>The points for the last coin in a chase, until they are added to the score.</summary>
    public int nScore_Coin_Chase;

    /// <summary>How many coins the player gets for a coin on the street.</summary>
    private int CoinValue => bCoin_2x ? 2 : bCoin_3x ? 3 : 1;

    // The sparks move nearly as fast as the hero, otherwise the player wouldn't see them.
    private void showPickUpSparks(SceneObject taken, float strength = 1) =>
        showSparks(taken.Position, player.Forward * (0.85f * PlayerObj.speed), strength);

    /// <summary>Shows sparks that move with a runner.</summary>
    internal void showSparks(Vector3 at, Vector3 speed, float strength = 1) => sparks.Play(at, speed, strength);

    // ---- Coins

    private void takeCoin(SceneObject coin)
    {
        if (!isNewPickUp(coin)) return;
        showPickUpSparks(coin);
        coin.IsActive = false;
        if (CollectsCoins) takeMissionCoin(coin);
        else
        {
            countCoin();
            markTaken(PlayerObj.pObj.pCoinDatas, coin.Position);
            if (Racing) showRaceCoin(coin.Position);
        }
        playCoinSound();
    }

    private void countCoin()
    {
        QEL_Constants.nNoOfCollectedCoins += CoinValue;
        nScore_Coin_Chase = PointsPerCoin * CoinValue * RobberRank * RobberRank;
    }

    /// <summary>The rank of the robber in a chase: 1 for the first, 10 for the last.</summary>
    private int RobberRank => nAIPlayerIndex + 1;

    private void takeMissionCoin(SceneObject coin)
    {
        if (!bGameOver)
        {
            nCollectedItemCount += CoinValue;
            fly(CanvasCollectionImg[pMissionData.nCollectionInnerItemType], ToDisplay(coin.Position),
                new(QEL_UIcommonFunc.ScaleX(300), QEL_UIcommonFunc.ScaleY(240), -10), ToDisplay(QEL_GameView.Single_TargetImg), 0.5f);
            if (Racing) addRacePoint(coin.Position);
        }
        removeRecord(PlayerObj.pObj.missionObj_PlacedDetails, coin.Position);
    }

    /// <summary>Plays the sound of a coin. It becomes higher after each third coin. The last clip isn't used.</summary>
    private void playCoinSound()
    {
        playSound(nCoinSoundIdx, 1, true, false);
        if (QEL_Constants.nNoOfCollectedCoins % 3 == 0) nCoinSoundIdx = (nCoinSoundIdx + 1) % Math.Max(1, _AudioClips_Coin.Length - 1);
    }

    /// <summary>Marks the record of an object as taken, so that the object isn't shown again when the street is filled again.</summary>
    private static void markTaken(List<QEL_ObjInfo> placed, Vector3 at)
    {
        if (placed.Find(thing => thing.ObjPos.NearlyEqualsFromAbove(at)) is { } found) found.bplyrCrsd = true;
    }

    private static void removeRecord(List<QEL_ObjInfo> placed, Vector3 at) =>
        removeRecord(placed, placed.Find(thing => !thing.bplyrCrsd && thing.ObjPos.NearlyEqualsFromAbove(at)));

    /// <summary>
    /// Removes the record of an object that the hero has taken. In a race the record is only marked,
    /// because the objects that appear next must not depend on what a single racer has taken.
    /// </summary>
    private static void removeRecord(List<QEL_ObjInfo> placed, QEL_ObjInfo? taken)
    {
        if (taken is null) return;
        if (Racing) taken.bplyrCrsd = true;
        else placed.Remove(taken);
    }

    // ---- Items that a mission asks for

    private void takeLostItem()
    {
        bHasPicked_BBitem = true;
        BB_CollectionItemGlow?.Destroy();
        QEL_GameView.bBringBackAlert = true;
        QEL_GameView.bBringBackAlert_Alpha = false;
        QEL_GameView.fBringBack_Alert_StrtTime = QEL_GameView.fBringBack_Alert_Alpha_StartTime = Now;
        QEL_GameView.sBringBackAlertText = QEL_Constants.ComeBack;
        QEL_GameView.sBringBackDemoText = QEL_Constants.MapToCompanion;
    }

    private void takeItem(SceneObject item)
    {
        if (!isNewPickUp(item)) return;
        showPickUpSparks(item);
        if (IsOnMission(MissionTypes.MT_Collection))
        {
            nCollectedItemCount++;
            Vector3 from = ToDisplay(item.Position), to = ToDisplay(QEL_GameView.Single_TargetImg);
            fly(CanvasCollectionImg[pMissionData.nCollectionInnerItemType], from,
                FlightControlPoint(from, QEL_GameView.rect_MultipleCollectionItemImg[0].X), to, 0.75f);
            if (Racing) addRacePoint(item.Position);
        }
        else if (IsOnMission(MissionTypes.MT_MultipleCollection)) takeOneOfSeveral(item);
        removeRecord(PlayerObj.pObj.missionObj_PlacedDetails, item.Position);
        item.Destroy();
        playSound(SoundIdx.Sound_PowerPick);
    }

    private void takeOneOfSeveral(SceneObject item)
    {
        int kind = NumberOf(item), kinds = pMissionData.nNumOfMultipleCollection;
        int row = Enumerable.Range(0, kinds).FirstOrDefault(
            k => pMissionData.nMultipleCollectionDatas[k, (int)MultipleCollectionDetails.MCD_ObjType] == kind, -1);
        if (row < 0) return;

        nCollectedMultipleItemCount[row]++;
        Vector3 from = ToDisplay(item.Position), counter = counterPosition(row, kinds);
        fly(CanvasCollectionImg[kind], from, FlightControlPoint(from, counter.X),
            counter - QEL_UIcommonFunc.ScaleX(20) * WorldSpace.Right, 0.75f);
    }

    /// <summary>Returns the position on the display of the counter for one of several kinds of items.</summary>
    private static Vector3 counterPosition(int row, int kinds)
    {
        (Widget? counter, float aside) = (kinds, row) switch
        {
            (3, 0) => (QEL_GameView.Triple_TargetImg1, 19f),
            (3, 1) => (QEL_GameView.Triple_TargetImg2, 16f),
            (3, 2) => (QEL_GameView.Triple_TargetImg3, 18f),
            (2, 0) => (QEL_GameView.Double_TargetImg1, 18f),
            (2, 1) => (QEL_GameView.Double_TargetImg2, 18f),
            _ => (null, 0f),
        };
        if (counter is not null) return ToDisplay(counter) + QEL_UIcommonFunc.ScaleX(aside) * WorldSpace.Right;
        Rect place = QEL_GameView.rect_MultipleCollectionItemImg[kinds == 3 ? 3 + row : 1 + row];
        return new(place.X, QEL_UIcommonFunc.ScaleY(480) - place.Y, 0);
    }

    // ---- Letters

    private void takeLetter(SceneObject thing)
    {
        if (!isNewPickUp(thing)) return;
        playSound(SoundIdx.Sound_PowerPick);
        showPickUpSparks(thing);
        if (IsOnMission(MissionTypes.MT_WordFinding))
        {
            if (!(Racing ? addRaceLetter(thing.Name[0], thing.Position) : findLetter(thing))) flyAway(thing);
            removeRecord(PlayerObj.pObj.missionObj_PlacedDetails, findRecord(thing));
        }
        thing.Destroy();
    }

    /// <summary>Adds a letter to the word. Returns false if the word doesn't need it.</summary>
    private bool findLetter(SceneObject thing)
    {
        int place = Array.FindLastIndex(pCharArray, wanted => wanted.character == thing.Name[0] && !wanted.isEnable);
        if (place < 0) return false;
        pCharArray[place].isEnable = true;
        Vector3 from = ToDisplay(thing.Position), to = ToDisplay(QEL_GameView.YellowTextAry[place]);
        flyLetter(thing.Name, from, FlightControlPoint(from, to.X), to, 10);
        return true;
    }

    /// <summary>Lets a letter that isn't needed fly to the lower left corner of the display and disappear.</summary>
    private void flyAway(SceneObject thing)
    {
        Vector3 from = ToDisplay(thing.Position), corner = new(QEL_UIcommonFunc.ScaleX(10), Screen.Height, 0);
        flyLetter(thing.Name, from, new(corner.X, from.Y - QEL_UIcommonFunc.ScaleY(200), -10), corner, 50);
    }

    private QEL_ObjInfo? findRecord(SceneObject letter) => PlayerObj.pObj.missionObj_PlacedDetails.Find(thing =>
        !thing.bplyrCrsd && thing.nPathId == PlayerObj.currentPathIndex && thing.objName == letter.Name + "(Clone)"
        && Vector3.Distance(thing.ObjPos, letter.Position) < 1);

    /// <summary>Gives a racer who has completed a word additional points, one for each letter.</summary>
    public void checkFinishedWords()
    {
        QEL_MultiplayerData race = QEL_GameView.Race;
        int first = 0;
        for (int word = 0; word < pMissionData.MP_WordTobeFind.Length; word++)
        {
            int length = pMissionData.MP_WordTobeFind[word].Length;
            bool whole = length > 0 && pCharArray.Skip(first).Take(length).All(static letter => letter.isEnable);
            first += length;
            if (!whole || race.bFindWordSuess[word]) continue;
            race.bFindWordSuess[word] = true;
            race.nWordFindScore += length;
        }
    }

    private static void takeGlow(SceneObject glow)
    {
        Vector3 position = glow.Position;
        glow.Destroy();
        QEL_ObjPlacing.destroy_GlowObjBased_GivenPos(position);
    }
}
