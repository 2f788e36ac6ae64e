using System.Numerics;
using Engine;
using Game;

namespace Tests.Characters;

public sealed class ChaseTests : ChaseGame
{
    [Fact]
    public void The_robber_takes_the_bag_holds_his_lead_and_tires()
    {
        BeginChase();
        Assert.True(QEL_Hero.bBagInHeroinHand, "he has not taken the bag");
        Follow(3);
        for (int second = 0; second < 60; second++)
        {
            Follow(1);
            Assert.InRange(Lead, 3.5f, 5.5f);
            Assert.True(Vector3.Distance(Hero.Endless_Bag!.Position, Model.Position) < 0.8f, "the bag is not in his hand");
        }
        Assert.InRange(Robber.nEnergyMeter, 0.02f, 0.2f);
        while (Lead > 1) Follow(1);
    }
}
