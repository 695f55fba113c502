/// <summary>The horse with which the screen opens.</summary>
partial class StablesScreen
{
    /// <summary>The horse to select first; -1 for none in particular.</summary>
    public sealed record ContextData(long HorseToSelect = -1);
}
