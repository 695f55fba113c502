namespace Quorvik.Core;

/// <summary>A range of indexes that begins at Start, with its elements stored from BufferIndex on.</summary>
public readonly record struct StaticCompactArraySpan(int Start, int Count, int BufferIndex);

/// <summary>A large table with gaps, stored without them. The ranges are sorted and don't overlap. This game doesn't use it.</summary>
public sealed class StaticCompactGapArray<T>(StaticCompactArraySpan[] arraySpans, T[] array)
{
    public bool TryGetValue(int index, out T? item)
    {
        int low = 0, high = arraySpans.Length - 1;
        while (low < high)
        {
            int middle = (low + high + 1) / 2;
            if (index < arraySpans[middle].Start) high = middle - 1;
            else low = middle;
        }
        item = default;
        if (high < 0) return false;
        var (start, count, buffer) = arraySpans[high];
        if (index < start || index >= start + count) return false;
        item = array[index - start + buffer];
        return true;
    }
}
