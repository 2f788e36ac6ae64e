using System.Numerics;
using Engine;

namespace Game;

// Coins, items and letters, which the hero picks up by running into them.
public sealed partial class Hero
{
    private EffectPool pickupSparks = null!;

    // Shows sparks at a collected item. They move nearly as fast as the hero, so that the player can see them.
    private void ShowPickupSparks(SceneObject pickup, float strength = 1) =>
        ShowMovingSparks(pickup.Position, Model.Forward * (0.85f * HeroPath.Speed), strength);

    /// <summary>Shows sparks that move with a runner.</summary>
    internal void ShowMovingSparks(Vector3 position, Vector3 velocity, float strength = 1) => pickupSparks.PlayEffect(position, velocity, strength);

    // ---- Coins

    private void TakeCoin(SceneObject coin)
    {
        if (!IsNewPickup(coin)) return;
        ShowPickupSparks(coin);
        coin.IsActive = false;
        if (IsCoinMission) CollectMissionCoin(coin);
        else
        {
            RunScore.AddCoin(PowerUps.CoinValue, RobberRank);
            PlacedObjects.MarkObjectTaken(PlacedObjects.Coins, coin.Position);
            if (IsInRace) ShowRaceCoinPickup(coin.Position);
        }
        PlayCoinSound();
    }

    /// <summary>The rank of the robber in a chase: 1 for the first, 10 for the last.</summary>
    internal int RobberRank => RobberIndex + 1;

    private void CollectMissionCoin(SceneObject coin)
    {
        if (!IsRunOver)
        {
            DoneCount += PowerUps.CoinValue;
            StartIconFlight(GoalItemPicture, GetDisplayPosition(coin.Position),
                new(LayoutUnits.ScaleX(300), LayoutUnits.ScaleY(240), -10), GetDisplayPosition(GameView.SingleItemImage), 0.5f);
            if (IsInRace) AddRacePoint(coin.Position);
        }
        PlacedObjects.RemoveTakenObject(PlacedObjects.MissionItems, coin.Position);
    }

    /// <summary>Plays the sound of a coin, which becomes higher after every third coin. The last clip isn't used.</summary>
    private void PlayCoinSound()
    {
        Sounds.PlayCoin(coinSoundIndex);
        if (RunScore.CoinCount % 3 == 0) coinSoundIndex = (coinSoundIndex + 1) % Math.Max(1, Sounds.CoinSoundCount - 1);
    }

    // ---- Items that a mission asks for

    private void TakeItemToBringBack()
    {
        IsCarryingBringBackItem = true;
        bringBackItemGlow?.Destroy();
        GameView.BringBackDisplay.ShowSpeech();
    }

    private void CollectMissionItem(SceneObject item)
    {
        if (!IsNewPickup(item)) return;
        ShowPickupSparks(item);
        if (IsMissionOfType(MissionType.Collection))
        {
            DoneCount++;
            Vector3 start = GetDisplayPosition(item.Position), end = GetDisplayPosition(GameView.SingleItemImage);
            StartIconFlight(GoalItemPicture, start,
                GetFlightControlPoint(start, GameView.ItemCounterRects[0].X), end, 0.75f);
            if (IsInRace) AddRacePoint(item.Position);
        }
        else if (IsMissionOfType(MissionType.MultipleCollection)) CollectItemByKind(item);
        PlacedObjects.RemoveTakenObject(PlacedObjects.MissionItems, item.Position);
        item.Destroy();
        PlaySound(SoundEffect.PowerUp);
    }

    private void CollectItemByKind(SceneObject item)
    {
        int itemKind = GetObjectId(item), kindIndex = Mission.FindItemIndex(itemKind);
        if (kindIndex < 0) return;

        DoneCountsByKind[kindIndex]++;
        Vector3 start = GetDisplayPosition(item.Position), iconTarget = GetCounterPosition(kindIndex, Mission.ItemKindCount);
        StartIconFlight(ItemPictures[itemKind], start, GetFlightControlPoint(start, iconTarget.X),
            iconTarget - LayoutUnits.ScaleX(20) * WorldSpace.Right, 0.75f);
    }

    /// <summary>Returns the display position of the counter for one kind of item.</summary>
    private static Vector3 GetCounterPosition(int kindIndex, int kindCount)
    {
        ItemCounter[] counters = kindCount switch { 2 => GameView.DoubleItemCounters, 3 => GameView.TripleItemCounters, _ => [] };
        float sidewaysOffset = (kindCount, kindIndex) switch { (3, 0) => 19, (3, 1) => 16, _ => 18 };
        if (kindIndex < counters.Length)
            return GetDisplayPosition(counters[kindIndex].Icon) + LayoutUnits.ScaleX(sidewaysOffset) * WorldSpace.Right;
        Rect counterRect = GameView.ItemCounterRects[kindCount == 3 ? 3 + kindIndex : 1 + kindIndex];
        return new(counterRect.X, LayoutUnits.ScaleY(480) - counterRect.Y, 0);
    }

    // ---- Letters

    private void CollectLetter(SceneObject letter)
    {
        if (!IsNewPickup(letter)) return;
        PlaySound(SoundEffect.PowerUp);
        ShowPickupSparks(letter);
        if (IsMissionOfType(MissionType.Word))
        {
            if (!(IsInRace ? TryAddRaceLetter(letter.Name[0], letter.Position) : TryAddLetterToWord(letter))) FlyLetterAway(letter);
            PlacedObjects.RemoveTakenObject(PlacedObjects.MissionItems, letter.Position);
        }
        letter.Destroy();
    }

    /// <summary>Whether the hero still has to find this letter for the word of the mission.</summary>
    internal bool IsLetterMissing(int letter) => Array.Exists(Letters, slot => slot.Letter == letter && !slot.IsFound);

    /// <summary>Adds a letter to the word. Returns false if the word doesn't need it.</summary>
    private bool TryAddLetterToWord(SceneObject letter)
    {
        int slotIndex = Array.FindLastIndex(Letters, slot => slot.Letter == letter.Name[0] && !slot.IsFound);
        if (slotIndex < 0) return false;
        Letters[slotIndex].IsFound = true;
        Vector3 start = GetDisplayPosition(letter.Position), end = GetDisplayPosition(GameView.WordDisplay.GetLetter(slotIndex));
        StartLetterFlight(letter.Name, start, GetFlightControlPoint(start, end.X), end, 10);
        return true;
    }

    /// <summary>Lets a letter that isn't needed fly to the lower left corner of the display and disappear.</summary>
    private void FlyLetterAway(SceneObject letter)
    {
        Vector3 start = GetDisplayPosition(letter.Position), corner = new(LayoutUnits.ScaleX(10), Screen.Height, 0);
        StartLetterFlight(letter.Name, start, new(corner.X, start.Y - LayoutUnits.ScaleY(200), -10), corner, 50);
    }

    /// <summary>Gives a racer additional points for a completed word, one for each letter.</summary>
    private void AddPointsForCompletedWords()
    {
        RaceData race = GameView.RaceData;
        int firstLetter = 0;
        for (int wordIndex = 0; wordIndex < Mission.RaceWords.Length; wordIndex++)
        {
            int length = Mission.RaceWords[wordIndex].Length;
            bool isComplete = length > 0 && Letters.Skip(firstLetter).Take(length).All(static letter => letter.IsFound);
            firstLetter += length;
            if (!isComplete || race.IsWordFound[wordIndex]) continue;
            race.IsWordFound[wordIndex] = true;
            race.FoundLetterCount += length;
        }
    }

    private static void RemoveTouchedGlow(SceneObject glow)
    {
        Vector3 position = glow.Position;
        glow.Destroy();
        StreetObjectPool.HideGlowAt(position);
    }
}
