/*
 * Lets the bot try a mission by level index, from which it first creates the run kind.
 */
namespace Game;

internal static class GivenBotPlayer
{
    extension(BotPlayer bot)
    {
        // ---- screens/debug/BotPlayer.cs

        public bool TryWinLevel(int levelIndex, Action stepFrame) =>
            bot.TryWinMission(PelloranGame.Current.CreateRunKind(RunMode.Mission, levelIndex), stepFrame);
    }
}
