namespace Game;

/// <summary>How close the hero is to catching the robber.</summary>
public enum ActionState_AI { ActionState_None, Catching, Caught }
