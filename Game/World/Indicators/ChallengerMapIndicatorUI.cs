/// <summary>The sign of somebody who waits for a race.</summary>
sealed class ChallengerMapIndicatorUI : MapIndicatorUI;
