namespace Game;

/// <summary>A friend from another network. No network tells of any, so the table of them stays empty.</summary>
public sealed class FBFriendInfoList;
