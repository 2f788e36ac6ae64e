using System.Numerics;
using Engine;

namespace Game;

/// <summary>The coins, items and letters that the hero picks up by running into them.</summary>
internal sealed class PickUps(Hero hero)
{
    private EffectPool sparks = null!;

    /// <summary>The index of the next coin sound. Higher indices have a higher pitch, which rises along a street.</summary>
    private int coinSoundIndex;

    public void ResetCoinSoundPitch() => coinSoundIndex = 0;

    public void LoadSparks() => sparks = new("Objects/Sparks", 6);

    /// <summary>Shows sparks at a collected item. The sparks move nearly as fast as the hero, so that the player can see them.</summary>
    public void ShowSparks(SceneObject pickup, float strength = 1) =>
        ShowMovingSparks(pickup.Position, hero.Model.Forward * (0.85f * hero.HeroPath.Speed), strength);

    /// <summary>Shows sparks that move with a runner.</summary>
    public void ShowMovingSparks(Vector3 position, Vector3 velocity, float strength = 1) => sparks.PlayEffect(position, velocity, strength);

    // ---- Coins

    public void TakeCoin(SceneObject coin)
    {
        if (!hero.Contacts.IsNewPickup(coin)) return;
        ShowSparks(coin);
        coin.IsActive = false;
        if (hero.IsCoinMission) CollectMissionCoin(coin);
        else
        {
            hero.RunScore.AddCoin(hero.PowerUps.CoinValue);
            PlacedObjects.MarkObjectTaken(hero.PlacedObjects.Coins, coin.Position);
            if (Hero.IsInRace) hero.RaceRun.ShowCoinPickup(coin.Position);
        }
        PlayCoinSound();
    }

    private void CollectMissionCoin(SceneObject coin)
    {
        if (!hero.IsRunOver)
        {
            hero.MissionRun.CountAchieved(hero.PowerUps.CoinValue);
            hero.IconFlights.FlyPictureAcrossScreen(
                hero.Pictures.GoalItem, coin.Position, IconFlights.GetDisplayPosition(CollectionDisplay.GetFor(1).GetIcon(0)), 0.5f);
            if (Hero.IsInRace) hero.RaceRun.AddPoint(coin.Position);
        }
        PlacedObjects.RemoveTakenObject(hero.PlacedObjects.MissionItems, coin.Position);
    }

    /// <summary>Plays the sound of a coin, which becomes higher after every third coin. The last clip isn't used.</summary>
    public void PlayCoinSound()
    {
        hero.Sounds.PlayCoin(coinSoundIndex);
        if (hero.RunScore.CoinCount % 3 == 0) coinSoundIndex = (coinSoundIndex + 1) % Math.Max(1, hero.Sounds.CoinSoundCount - 1);
    }

    // ---- Items that a mission asks for

    public void CollectMissionItem(SceneObject item)
    {
        if (!hero.Contacts.IsNewPickup(item)) return;
        ShowSparks(item);
        if (hero.IsMissionOfType(MissionType.Collection))
        {
            hero.MissionRun.CountAchieved();
            Vector3 iconTarget = IconFlights.GetDisplayPosition(CollectionDisplay.GetFor(1).GetIcon(0));
            hero.IconFlights.FlyPicture(hero.Pictures.GoalItem, item.Position, iconTarget, 80);
            if (Hero.IsInRace) hero.RaceRun.AddPoint(item.Position);
        }
        else if (hero.IsMissionOfType(MissionType.MultipleCollection)) CollectItemByKind(item);
        PlacedObjects.RemoveTakenObject(hero.PlacedObjects.MissionItems, item.Position);
        item.Destroy();
        hero.PlaySound(SoundEffect.PowerUp);
    }

    private void CollectItemByKind(SceneObject item)
    {
        int itemKind = Contacts.GetObjectId(item), kindIndex = hero.Mission.FindItemIndex(itemKind);
        if (kindIndex < 0) return;

        hero.MissionRun.CountCollectedItem(kindIndex);
        Vector3 counter = GetCounterPosition(kindIndex, hero.Mission.ItemKindCount);
        Vector3 iconTarget = counter - LayoutUnits.ScaleX(20) * WorldSpace.Right;
        hero.IconFlights.FlyPicture(hero.Pictures.Items[itemKind], item.Position, iconTarget, counter.X);
    }

    /// <summary>Returns the display position of the counter for one kind of item.</summary>
    private static Vector3 GetCounterPosition(int kindIndex, int kindCount)
    {
        float sidewaysOffset = (kindCount, kindIndex) switch { (3, 0) => 19, (3, 1) => 16, _ => 18 };
        Vector3 icon = IconFlights.GetDisplayPosition(CollectionDisplay.GetFor(kindCount).GetIcon(kindIndex));
        return icon + LayoutUnits.ScaleX(sidewaysOffset) * WorldSpace.Right;
    }

    // ---- Letters

    public void CollectLetter(SceneObject letter)
    {
        if (!hero.Contacts.IsNewPickup(letter)) return;
        hero.PlaySound(SoundEffect.PowerUp);
        ShowSparks(letter);
        if (hero.IsMissionOfType(MissionType.Word))
        {
            if (!(Hero.IsInRace ? hero.RaceRun.TryAddLetter(letter.Name[0], letter.Position) : TryAddLetterToWord(letter)))
                hero.IconFlights.FlyLetterAway(letter.Name, letter.Position);
            PlacedObjects.RemoveTakenObject(hero.PlacedObjects.MissionItems, letter.Position);
        }
        letter.Destroy();
    }

    /// <summary>Adds a letter to the word. Returns false if the word doesn't need it.</summary>
    private bool TryAddLetterToWord(SceneObject letter)
    {
        int slotIndex = hero.WordMission.MarkLetterAsFound(letter.Name[0]);
        if (slotIndex < 0) return false;
        Vector3 letterTarget = IconFlights.GetDisplayPosition(GameView.WordDisplay.GetLetter(slotIndex));
        hero.IconFlights.FlyLetter(letter.Name, letter.Position, letterTarget, fontSize: 10);
        return true;
    }
}
