/// <summary>A bite that gives the horse a breath.</summary>
sealed class BarrelRaceSecondaryIndicator : ABarrelRaceIndicator;
