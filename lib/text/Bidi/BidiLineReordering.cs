using System.Runtime.InteropServices;

namespace Quorvik.UI;

/// <summary>Puts the letters of one line into the order in which they stand on the screen.</summary>
static class BidiLineReordering
{
    /// <summary>Fills the order with places in the levels, the leftmost first.</summary>
    public static void ResolveDisplayOrder(ReadOnlySpan<sbyte> levels, List<int> order)
    {
        CollectionsMarshal.SetCount(order, levels.Length);
        var places = CollectionsMarshal.AsSpan(order);
        sbyte highest = 0;
        for (int i = 0; i < levels.Length; i++)
        {
            places[i] = i;
            highest = Math.Max(highest, levels[i]);
        }
        // Reversing the deepest runs first leaves every level in its own direction.
        for (int level = highest; level > 0; level--)
            for (int i = 0; i < levels.Length; i++)
            {
                int start = i;
                while (i < levels.Length && levels[i] >= level) i++;
                places[start..i].Reverse();
            }
    }
}
