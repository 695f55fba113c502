/// <summary>The way of a time trial leads through here.</summary>
sealed class TimeTrialSplineKnot : Component;
