namespace Game;

/// <summary>A friend from a social network. No such network is connected, so the table of these friends stays empty.</summary>
public sealed class FBFriendInfoList;
