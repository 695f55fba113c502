/// <summary>The horse with which the screen opens.</summary>
partial class StablesScreen
{
    /// <summary>The horse to select first; -1 for the first one in the list.</summary>
    /// <param name="ShowsBond">Opens the bond with this horse.</param>
    public sealed record ContextData(long HorseToSelect = -1, bool ShowsBond = false);
}
