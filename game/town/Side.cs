namespace Game;

/// <summary>The sides on which a street can follow at the end of another one.</summary>
public enum Side { Straight, Left, Right }
