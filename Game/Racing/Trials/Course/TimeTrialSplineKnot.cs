/// <summary>A point on the route of a time trial.</summary>
sealed class TimeTrialSplineKnot : Component;
