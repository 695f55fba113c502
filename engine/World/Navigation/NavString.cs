namespace Engine;

/// <summary>Shortens a path through a series of connections, like a string that is pulled tight.</summary>
static class NavString
{
    /// <summary>Adds the corners after the start, including the end.</summary>
    public static void Pull(Vector3 start, Vector3 end, List<(Vector3 Left, Vector3 Right)> gates, List<Vector3> corners)
    {
        Vector3 tip = start, left = start, right = start;
        int leftGate = -1, rightGate = -1;
        for (int i = 0; i <= gates.Count; i++)
        {
            var (nextLeft, nextRight) = i < gates.Count ? gates[i] : (end, end);
            if (Side(tip, right, nextRight) >= 0)
            {
                if (tip == right || Side(tip, left, nextRight) < 0) (right, rightGate) = (nextRight, i);
                else
                {
                    // The right side has crossed the left one, so the path turns at this corner.
                    Turn(left, leftGate, ref i);
                    continue;
                }
            }
            if (Side(tip, left, nextLeft) <= 0)
            {
                if (tip == left || Side(tip, right, nextLeft) > 0) (left, leftGate) = (nextLeft, i);
                else Turn(right, rightGate, ref i);
            }
        }
        if (corners[^1] != end) corners.Add(end);

        void Turn(Vector3 at, int gate, ref int i)
        {
            if (corners[^1] != at) corners.Add(at);
            tip = left = right = at;
            leftGate = rightGate = i = gate;
        }
    }

    /// <summary>
    /// The polygons were chosen by an estimate, so the path may have unnecessary corners. A corner is removed if the straight line past
    /// it is free.
    /// </summary>
    public static void Straighten(NavData data, uint areas, List<Vector3> corners)
    {
        for (int i = 0; i + 2 < corners.Count;)
        {
            float near = 1;
            bool sees = NavFinder.Find(data, corners[i], areas, ref near, out var from)
                && !NavWalk.Meets(from, corners[i + 2], areas, out _, out _);
            if (sees) corners.RemoveAt(i + 1);
            else i++;
        }
    }

    /// <summary>Positive if the point lies to the left of the line as seen from above.</summary>
    static float Side(Vector3 from, Vector3 to, Vector3 point) =>
        (to.X - from.X) * (point.Z - from.Z) - (to.Z - from.Z) * (point.X - from.X);
}
