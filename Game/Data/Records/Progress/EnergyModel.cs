using Quorvik.Core.KVS;

/// <summary>The current amount of each energy.</summary>
sealed class EnergyModel : ARecord
{
    [Saved] public RecordList<EnergyState> EnergyStates { get; } = [];

    public EnergyState? GetEnergyState(EnergyType energyType) => EnergyStates.Find(state => state.EnergyType == energyType);

    public void AddEnergyState(EnergyType energyType, int energyAmount, long lastRechargeTime) =>
        EnergyStates.Add(new() { EnergyType = energyType, CurrentEnergy = energyAmount, LastRechargeTime = lastRechargeTime });

    public sealed class EnergyState : ARecord
    {
        [Saved] public EnergyType EnergyType { get; init; }
        [Saved] public int CurrentEnergy { get; set => Set(ref field, value); }
        /// <summary>In seconds of the game's reliable clock.</summary>
        [Saved] public long LastRechargeTime { get; set => Set(ref field, value); }
    }
}
