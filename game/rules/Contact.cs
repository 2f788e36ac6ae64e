using static Game.QEL_Constants;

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
    public const string AttackerBottleName = SurpriseAIplayer + Tag_ThrowObj;

    /// <param name="isRunLost">Whether the run is lost. Then only coins, health items and the people in the alleys count.</param>
    public static Contact GetContact(string tag, string name, bool isRunLost) => tag switch
    {
        Tag_SingleLaneAIPassingObj => Contact.Nothing, // a jump or slide past this object counts when the hero leaves it
        Tag_Coin => Contact.Coin,
        Tag_SingleLanePassingObj => name == "TriggerAnim" ? Contact.PorterTrigger : Contact.Porter,
        Tag_SplPowers when isRunLost => Contact.HealthItem,
        _ when isRunLost => Contact.Nothing,
        _ when name == AttackerBottleName => Contact.AttackerBottle,
        Tag_DynamicObj or SurpriseAIplayer or Tag_SingleLaneHeroObj => Contact.Obstacle,
        Tag_MissionFailedGate => Contact.Gate,
        Tag_BB_Item => Contact.BringBackItem,
        Tag_CollectionObj => Contact.CollectionItem,
        Tag_Letter => Contact.Letter,
        Tag_SplPowers => Contact.PowerUp,
        Tag_Glow => Contact.Glow,
        _ => Contact.Nothing,
    };
}
