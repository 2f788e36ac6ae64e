using System.Numerics;
using Engine;

namespace Game;

/// <summary>The coins, items and letters that the hero picks up by running into them.</summary>
internal sealed class PickUps(Run run)
{
    /// <summary>The index of the next coin sound. Higher indices have a higher pitch, which rises along a street.</summary>
    private int nextCoinSoundIndex;

    public void ResetCoinSoundPitch() => nextCoinSoundIndex = 0;

    /// <summary>Shows sparks at a collected item. The sparks move nearly as fast as the hero, so that the player can see them.</summary>
    public void ShowSparks(SceneObject pickup, float strength = 1) =>
        run.Town.StreetEffects.ShowSparks(pickup.Position, run.Hero.Model.Forward * (0.85f * run.Hero.Path.Speed), strength);

    // ---- Coins

    public void TakeCoin(SceneObject coin)
    {
        ShowSparks(coin);
        coin.IsActive = false;
        if (run.IsCoinMission) CollectMissionCoin(coin);
        else
        {
            run.Score.AddPickedUpCoin(run.PowerUps.CoinValue);
            ShownStreetObject.GetRecord(coin).IsPassed = true;
            if (run.IsRace) run.RaceRun.ShowCoinPickup(coin.Position);
        }
        PlayCoinSound();
    }

    private void CollectMissionCoin(SceneObject coin)
    {
        if (!run.IsOver)
        {
            run.MissionRun.AddProgressTowardsTarget(run.PowerUps.CoinValue);
            run.IconFlights.FlyPictureAcrossScreen(
                run.Pictures.RequiredCollectionItem, coin.Position,
                IconFlights.GetDisplayPosition(CollectionDisplay.GetForItemKindCount(1).GetItemIcon(0)));
            if (run.IsRace) run.RaceRun.AddPoint(coin.Position);
        }
        run.PlacedObjects.RemoveTakenObject(ShownStreetObject.GetRecord(coin), run.IsRace);
    }

    /// <summary>Plays the sound of a coin, which becomes higher after every third coin. The last clip isn't used.</summary>
    public void PlayCoinSound()
    {
        run.Sounds.PlayCoinSound(nextCoinSoundIndex);
        if (run.Score.CoinCount % 3 == 0) nextCoinSoundIndex = (nextCoinSoundIndex + 1) % Math.Max(1, run.Sounds.CoinSoundCount - 1);
    }

    // ---- Items that a mission asks for

    public void CollectMissionItem(SceneObject item)
    {
        ShowSparks(item);
        if (run.IsMissionOfType(MissionType.Collection))
        {
            run.MissionRun.AddProgressTowardsTarget();
            Vector3 iconTarget = IconFlights.GetDisplayPosition(CollectionDisplay.GetForItemKindCount(1).GetItemIcon(0));
            run.IconFlights.FlyPicture(run.Pictures.RequiredCollectionItem, item.Position, iconTarget, 80);
            if (run.IsRace) run.RaceRun.AddPoint(item.Position);
        }
        else if (run.IsMissionOfType(MissionType.MultipleCollection)) CollectMultipleCollectionItem(item);
        run.PlacedObjects.RemoveTakenObject(ShownStreetObject.GetRecord(item), run.IsRace);
        item.Destroy();
        run.Sounds.Play(SoundEffect.PowerUp);
    }

    private void CollectMultipleCollectionItem(SceneObject item)
    {
        int itemKind = ShownStreetObject.GetRecord(item).Id, kindIndex = run.Mission.FindIndexOfItemKind(itemKind);
        if (kindIndex < 0) return;

        run.MissionRun.CountCollectedItem(kindIndex);
        Vector3 counter = GetItemCounterPosition(kindIndex, run.Mission.ItemKindCount);
        Vector3 iconTarget = counter - LayoutUnits.ScaleX(20) * WorldSpace.Right;
        run.IconFlights.FlyPicture(run.Pictures.CollectionItems[itemKind], item.Position, iconTarget, counter.X);
    }

    /// <summary>Returns the display position of the counter for one kind of item.</summary>
    private static Vector3 GetItemCounterPosition(int itemKindIndex, int itemKindCount)
    {
        float sidewaysOffset = (itemKindCount, itemKindIndex) switch { (3, 0) => 19, (3, 1) => 16, _ => 18 };
        Vector3 icon = IconFlights.GetDisplayPosition(CollectionDisplay.GetForItemKindCount(itemKindCount).GetItemIcon(itemKindIndex));
        return icon + LayoutUnits.ScaleX(sidewaysOffset) * WorldSpace.Right;
    }

    // ---- Letters

    public void CollectLetter(SceneObject letterObject)
    {
        run.Sounds.Play(SoundEffect.PowerUp);
        ShowSparks(letterObject);
        if (run.IsMissionOfType(MissionType.Word))
        {
            StreetObject record = ShownStreetObject.GetRecord(letterObject);
            Vector3 position = letterObject.Position;
            if (!(run.IsRace ? run.RaceRun.TryAddLetter(record.Letter, position) : TryCollectMissingLetter(record.Letter, position)))
                run.IconFlights.FlyLetterAway($"{record.Letter}", position);
            run.PlacedObjects.RemoveTakenObject(record, run.IsRace);
        }
        letterObject.Destroy();
    }

    /// <summary>Adds a letter to the word. Returns false if the word doesn't need it.</summary>
    private bool TryCollectMissingLetter(char letter, Vector3 position)
    {
        int slotIndex = run.WordMission.MarkLetterAsFound(letter);
        if (slotIndex < 0) return false;
        Vector3 letterTarget = IconFlights.GetDisplayPosition(run.Screens.WordDisplay.GetLetterText(slotIndex));
        run.IconFlights.FlyLetter($"{letter}", position, letterTarget, fontSize: 10);
        return true;
    }
}
