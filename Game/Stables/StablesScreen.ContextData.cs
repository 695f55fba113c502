/// <summary>The horse with which the screen opens.</summary>
partial class StablesScreen
{
    /// <summary>The horse to select first; -1 for the first one in the list.</summary>
    public sealed record ContextData(long HorseToSelect = -1);
}
