using System.Numerics;
using Engine;
using Game;
using Xunit.Abstractions;

namespace Tests.Characters;

public sealed class StrangerTests(ITestOutputHelper o) : ChaseGame
{
    [Fact]
    public void Look()
    {
        BeginChase();
        var seen = new Dictionary<(int,int), int>();
        for (int f = 0; f < 60 * 900; f++)
        {
            int before = Hero.PlayerObj.currentPathIndex;
            Robber.nEnergyMeter = 1;
            Follow(0.016);
            if (before != Hero.PlayerObj.currentPathIndex) { QEL_Constants.nSurpriseAI_SelProb = 100; Hero.SurpriseAIPlayerDataSelection(); }
            if (!Hero.isSurpriseAiAvailable || QEL_SurpriseAIplayer.SurpriseAI is not {} s) continue;
            var key = (QEL_SurpriseAIplayer.playerAction, QEL_SurpriseAIplayer.surpriseAIAnimController!.Int("SurpriseAIstate"));
            seen[key] = seen.GetValueOrDefault(key) + 1;
            if (f % 120 == 0) o.WriteLine($"{f/60} hero {Hero.PlayerObj.currentPathIndex} {Hero.PlayerObj.fDistFrmStrtPnt:0.0} stranger {(SurpriseAIplayerActions)key.Item1} {key.Item2} on {QEL_SurpriseAIplayer.Surprise_PlayerObj!.currentPathIndex} {QEL_SurpriseAIplayer.Surprise_PlayerObj.fDistFrmStrtPnt:0.0} D{Vector3.Distance(s.Position, Hero.player.Position):0.0} at {s.Position}");
        }
        o.WriteLine(string.Join("\n", seen));
    }
}
