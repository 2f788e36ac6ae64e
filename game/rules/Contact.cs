using static Game.QEL_Constants;

namespace Game;

/// <summary>What a contact between the hero's body and an object means.</summary>
public enum Contact
{
    Nothing, Coin, PortersBegin, Porters, HealthItem, Bottle, Obstacle, Gate, BringBackItem, CollectionItem, Letter, PowerUp, Glow,
}

/// <summary>Determines from the tag and name of an object what a contact with it means.</summary>
public static class Contacts
{
    /// <summary>The name of a bottle that a passer-by throws at the hero.</summary>
    public const string AttackersBottle = SurpriseAIplayer + Tag_ThrowObj;

    /// <param name="over">Whether the run is lost. Then only coins, health items and the people in the alleys count.</param>
    public static Contact Classify(string tag, string name, bool over) => tag switch
    {
        Tag_SingleLaneAIPassingObj => Contact.Nothing, // a jump or slide past this object counts when the hero leaves it
        Tag_Coin => Contact.Coin,
        Tag_SingleLanePassingObj => name == "TriggerAnim" ? Contact.PortersBegin : Contact.Porters,
        Tag_SplPowers when over => Contact.HealthItem,
        _ when over => Contact.Nothing,
        _ when name == AttackersBottle => Contact.Bottle,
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
