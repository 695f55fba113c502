/// <summary>A carrot that restores some of the horse's stamina.</summary>
sealed class BarrelRaceSecondaryIndicator : ABarrelRaceIndicator;
