using System.Runtime.InteropServices;

namespace Quorvik.UI;

/// <summary>Sorts the characters of a line into the order in which they appear on the screen.</summary>
static class BidiLineReordering
{
    /// <summary>Fills the list with indices into the levels, from left to right.</summary>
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
        // Reverse the runs from the highest level to the lowest; in the end each level runs in its own direction.
        for (int level = highest; level > 0; level--)
            for (int i = 0; i < levels.Length; i++)
            {
                int start = i;
                while (i < levels.Length && levels[i] >= level) i++;
                places[start..i].Reverse();
            }
    }
}
