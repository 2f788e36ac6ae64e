/*
 * Holds two strings that can't be reassigned after construction.
 */
namespace Game;

public sealed partial class QEL_RateIt
{
    public readonly string PREF_On10thMissionFirstTime = "sdnfjcbpiw7ef737rjngl", PREF_On6thMissionFirstTime = "nbmhkjyitiiriiiiiiiqqqq";
}
