namespace Game;

/// <summary>The activities that the game can suggest after a won mission.</summary>
public enum SuggestedActivity { LuckyWheel, DailyChallenges, Offers, Races }
