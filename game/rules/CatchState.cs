namespace Game;

/// <summary>How close the hero is to catching the robber.</summary>
public enum CatchState { None, Catching, Caught }
