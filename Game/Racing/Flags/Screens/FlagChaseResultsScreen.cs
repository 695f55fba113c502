/// <summary>Three riders stand together: the player waves, one cheers, and one claps.</summary>
sealed partial class FlagChaseResultsScreen : HxWindow<FlagChaseResultsScreen.ContextData>
{
    /// <param name="PlayerPlacement">1 is the first.</param>
    /// <param name="ResultsSetup">Null when it is only looked at.</param>
    public sealed record ContextData(float TotalTime, int FlagsCollected, int TotalCheckPoints, bool NewPersonalBest, int PlayerPlacement,
        CourseResultsSetup? ResultsSetup);

    protected override Task Fill(ContextData context) => Task.CompletedTask;
}
