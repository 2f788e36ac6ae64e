namespace Game;

/// <summary>What a contact between the hero's body and an object means.</summary>
public enum ContactKind
{
    Nothing, Coin, PorterTrigger, Porter, HealthItem, AttackerBottle, Obstacle, Gate, BringBackItem, CollectionItem, Letter, PowerUp, Glow,
}
