/// <summary>Tests how races use energy, and how it recharges.</summary>
public class EnergyTests
{
    static EnergyManager Energy => EnergyManager.Instance;
    static int Left => Energy.GetEnergyCount(EnergyType.GameMode);

    /// <summary>Also waits a second longer, until energy is next updated.</summary>
    static void Wait(int minutes)
    {
        TestGame.Skip(TimeSpan.FromMinutes(minutes));
        App.Frame(61);
    }

    /// <summary>One unit is added every four minutes, up to 12.</summary>
    [Fact]
    public void Energy_refills_over_time_and_only_decreases_when_it_is_used()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        Assert.Equal((12, -1), (Left, Energy.GetTimeTillNextRecharge(EnergyType.GameMode)));
        Assert.False(Energy.IncrementEnergy(EnergyType.GameMode, -13, "test"));
        Assert.True(Energy.IncrementEnergy(EnergyType.GameMode, -3, "test"));
        Wait(3);
        Assert.Equal(9, Left);
        // Using more energy in the meantime doesn't delay the next recharge.
        Energy.IncrementEnergy(EnergyType.GameMode, -1, "test");
        Wait(1);
        Assert.Equal(9, Left);
        Assert.InRange(Energy.GetTimeTillMaxEnergy(EnergyType.GameMode), 11 * 60, 12 * 60);
        Wait(60);
        Assert.Equal(12, Left);

        // Energy above the limit stays, but nothing is recharged.
        Energy.IncrementEnergy(EnergyType.GameMode, 5, "test", allowOverflow: true);
        Energy.IncrementEnergy(EnergyType.GameMode, 1, "test");
        Wait(60);
        Assert.Equal(17, Left);
        int videos = Energy.GetEnergyCount(EnergyType.IVIWatch);
        Energy.IncrementEnergy(EnergyType.IVIWatch, 5, "test", allowOverflow: true);
        Assert.Equal(videos, Energy.GetEnergyCount(EnergyType.IVIWatch));
    }
}
