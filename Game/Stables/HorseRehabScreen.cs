/// <summary>Will show the horses in care.</summary>
static class HorseRehabScreen
{
    /// <summary>Which horse to show first; -1 for none in particular.</summary>
    public sealed record ContextData(long HorseToSelect = -1);
}
