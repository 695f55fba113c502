/// <summary>Sorts items so that each comes after those that depend on it; otherwise the order stays the same.</summary>
static class TopologicalSort
{
    enum VisitState { None, Visiting, Visited }

    public delegate bool IsDependingOnDelegate(int dependantIndex, int dependeeIndex);

    /// <summary>
    /// Calls the delegate with (i, j) first, and with (j, i) only if that returned false, because the delegate may have side effects.
    /// </summary>
    public static void StableSort<T>(List<T> list, IsDependingOnDelegate isDependingOnCallback)
    {
        var dependencies = new List<int>[list.Count];
        for (int i = 0; i < dependencies.Length; i++) dependencies[i] = [];
        for (int i = 0; i < list.Count; i++)
            for (int j = i + 1; j < list.Count; j++)
                if (isDependingOnCallback(i, j)) dependencies[i].Add(j);
                else if (isDependingOnCallback(j, i)) dependencies[j].Add(i);
        var sorted = new Stack<T>(list.Count);
        var visitStates = new VisitState[list.Count];
        for (int i = list.Count - 1; i >= 0; i--)
            if (visitStates[i] == VisitState.None) DepthFirstSearchSort(i, list, sorted, visitStates, dependencies);
        list.Clear();
        list.AddRange(sorted);
    }

    static void DepthFirstSearchSort<T>(int index, List<T> list, Stack<T> sorted, VisitState[] visitStates, List<int>[] dependencies)
    {
        visitStates[index] = VisitState.Visiting;
        for (int i = dependencies[index].Count - 1; i >= 0; i--)
        {
            int dependee = dependencies[index][i];
            if (visitStates[dependee] == VisitState.None) DepthFirstSearchSort(dependee, list, sorted, visitStates, dependencies);
            else if (visitStates[dependee] == VisitState.Visiting)
                Journal.Write(Severity.Warning, $"Cyclic dependency found! {list[index]} depends on {list[dependee]} when {list[dependee]} "
                    + $"already have a dependency chain to {list[index]}! Dependency will be ignored!");
        }
        visitStates[index] = VisitState.Visited;
        sorted.Push(list[index]);
    }
}
