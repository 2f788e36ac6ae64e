namespace Game;

/// <summary>The state of the race and the player's place in the leagues.</summary>
public sealed partial class QEL_MultiplayerData
{
    /// <summary>A race is on, from just before its streams are seeded until its screens close.</summary>
    public bool bMultiPlayerMode;

    public bool bEndlessRunMode; // the race is a chase without end
    public bool bEndlessRunModeGameover; // and the room has ended it

    /// <summary>Items and actions of the player in this race, and the score of his letters and words.</summary>
    public int MP_PlayerScore, nWordFindScore;

    public bool[] bFindWordSuess = new bool[5];

    public int nCurrLevel, nCurrLeague, nCurrRewardPoints;
}
