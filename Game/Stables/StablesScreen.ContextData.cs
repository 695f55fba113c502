partial class StablesScreen
{
    /// <summary>The horse to select first; -1 for none in particular.</summary>
    public sealed record ContextData(long HorseToSelect = -1);
}
