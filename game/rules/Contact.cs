using static Game.Constants;

namespace Game;

/// <summary>What a contact between the hero's body and an object means.</summary>
public enum Contact
{
    Nothing, Coin, PorterTrigger, Porter, HealthItem, AttackerBottle, Obstacle, Gate, BringBackItem, CollectionItem, Letter, PowerUp, Glow,
}

/// <summary>Determines from the tag and name of an object what a contact with it means.</summary>
public static class Contacts
{
    /// <summary>The name of a bottle that a passer-by throws at the hero.</summary>
    public const string AttackerBottleName = AttackerTag + BottleTag;

    /// <param name="isRunLost">Whether the run is lost. Then only coins, health items and the people in the alleys count.</param>
    public static Contact GetContact(string tag, string name, bool isRunLost) => tag switch
    {
        CarriedBoxTriggerTag => Contact.Nothing, // a jump or slide past this object counts when the hero leaves it
        CoinTag => Contact.Coin,
        PorterTag => name == "TriggerAnim" ? Contact.PorterTrigger : Contact.Porter,
        PowerUpTag when isRunLost => Contact.HealthItem,
        _ when isRunLost => Contact.Nothing,
        _ when name == AttackerBottleName => Contact.AttackerBottle,
        ObstacleTag or AttackerTag or AlleyObstacleTag => Contact.Obstacle,
        EndGateTag => Contact.Gate,
        BringBackItemTag => Contact.BringBackItem,
        CollectionItemTag => Contact.CollectionItem,
        LetterTag => Contact.Letter,
        PowerUpTag => Contact.PowerUp,
        GlowTag => Contact.Glow,
        _ => Contact.Nothing,
    };
}
