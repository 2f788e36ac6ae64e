using Game;

namespace Tests.Hero;

public sealed class EnergyTests
{
    private const float FrameSeconds = 1 / 60f;

    [Theory]
    [InlineData(0.5f, 0.1f, 0, 0.6f)]
    [InlineData(0.5f, 0.1f, -0.2f, 0.4f)] // a hit doesn't cancel the health item
    [InlineData(0.98f, 0.1f, -0.2f, 0.8f)] // energy above the maximum is lost
    [InlineData(0.1f, -0.3f, 0.05f, 0.05f)]
    public void Gains_and_losses_of_energy_add_up(float initialLevel, float firstChange, float secondChange, float expectedLevel)
    {
        RunnerEnergy energy = new RunnerEnergy(initialLevel, initialLevel, initialLevel, 0, false).WithSuddenChange(firstChange);
        energy = PassTime(energy, 1);
        if (secondChange != 0) energy = energy.WithSuddenChange(secondChange);
        energy = PassTime(energy, 1.9f);
        Assert.Equal(secondChange != 0, energy.IsChanging);
        energy = PassTime(energy, 0.2f);
        Assert.False(energy.IsChanging);
        Assert.Equal(expectedLevel, energy.Level, 1e-5f);
    }

    [Theory]
    [InlineData(0.04f, 0, true)]
    [InlineData(0.05f, 0, false)]
    [InlineData(0.04f, 0.05f, false)] // a health item is just raising the energy
    [InlineData(0.01f, 0.02f, true)]
    public void Heartbeat_is_heard_while_the_energy_is_too_low(float level, float change, bool isExpected)
    {
        var energy = new RunnerEnergy(level, level, level, 0, false);
        Assert.Equal(isExpected, (change == 0 ? energy : energy.WithSuddenChange(change)).IsHeartbeatAudible);
    }

    [Fact]
    public void Running_costs_no_energy_during_a_sudden_gain_or_loss()
    {
        var energy = new RunnerEnergy(1, 1, 1, 0, false);
        Assert.Equal(0.9f, PassTime(energy, 1, lossPerSecond: 0.1f).Level, 1e-4f);
        Assert.Equal(1, PassTime(energy.WithSuddenChange(0.1f), 1, lossPerSecond: 0.1f).Level);
    }

    [Theory]
    [InlineData(0.01f, 0.05f, 0.2f)]
    [InlineData(0.01f, 0.3f, 0.31f)]
    [InlineData(0.3f, -0.29f, 0.3f)]
    public void Revive_gives_the_hero_enough_energy_also_during_a_sudden_gain_or_loss(float level, float change, float expectedLevel)
    {
        RunnerEnergy energy = new RunnerEnergy(level, level, level, 0, false).WithSuddenChange(change).GetEnergyAfterRevive();
        Assert.Equal(expectedLevel, PassTime(energy, 2.1f).Level, 1e-5f);
    }

    private static RunnerEnergy PassTime(RunnerEnergy energy, float seconds, float lossPerSecond = 0)
    {
        for (float t = 0; t < seconds - FrameSeconds / 2; t += FrameSeconds) energy = energy.GetEnergyAfter(FrameSeconds, lossPerSecond);
        return energy;
    }
}
