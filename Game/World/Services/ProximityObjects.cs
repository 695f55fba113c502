using System.Runtime.InteropServices;
using Quorvik.Core;

/// <summary>A list of tracked objects and their positions. If one is removed, the last one takes its index.</summary>
sealed class ProximityObjects
{
    const int Usual = 256;

    readonly List<IProximityObject> m_all = new(Usual);
    readonly List<Vector3> m_positions = new(Usual);
    readonly Dictionary<IProximityObject, int> m_numbers = new(Usual, ReferenceEqualityComparer.Instance);

    public int Count => m_all.Count;
    public IProximityObject this[int number] => m_all[number];
    public ReadOnlySpan<Vector3> Positions => CollectionsMarshal.AsSpan(m_positions);

    public bool Has(IProximityObject one) => m_numbers.ContainsKey(one);

    /// <summary>Returns false if the object is already in the list.</summary>
    public bool TryAdd(IProximityObject one, Vector3 position)
    {
        if (!m_numbers.TryAdd(one, m_all.Count)) return false;
        m_all.Add(one);
        m_positions.Add(position);
        return true;
    }

    public bool TryRemove(IProximityObject one, out int number)
    {
        if (!m_numbers.Remove(one, out number)) return false;
        if (number < m_all.Count - 1) m_numbers[m_all[^1]] = number;
        m_all.FastEraseAt(number);
        m_positions.FastEraseAt(number);
        return true;
    }

    /// <summary>Updates the positions of moving objects.</summary>
    public void UpdatePositions()
    {
        var positions = CollectionsMarshal.AsSpan(m_positions);
        for (int i = 0; i < positions.Length; i++) positions[i] = ((ITransformProximityObject)m_all[i]).Transform.Position;
    }
}
