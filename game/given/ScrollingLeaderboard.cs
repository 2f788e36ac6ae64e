using Engine;

namespace Game;

// The state to which the given members of RaceResultScreen forward.
internal sealed partial class ScrollingLeaderboard
{
    internal ref Text[] NameTexts => ref nameTexts;
    internal ref Text[] RankTexts => ref rankTexts;
    internal ref Text[] ScoreTexts => ref scoreTexts;
    internal ref float ScrollProgress => ref scrollProgress;
}
