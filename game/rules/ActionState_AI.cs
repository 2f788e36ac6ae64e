namespace Game;

/// <summary>How near the hero is to the catch.</summary>
public enum ActionState_AI { ActionState_None, Catching, Caught }
