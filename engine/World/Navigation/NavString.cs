namespace Engine;

/// <summary>Pulls a way tight through its gates, like a string.</summary>
static class NavString
{
    /// <summary>Adds the corners after the start, up to the end.</summary>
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
                    // The right side has crossed the left one: the way bends there.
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

    /// <summary>Polygons were chosen by a guess; where one corner sees the one after the next, the corner between is left out.</summary>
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

    /// <summary>Above 0 when the point lies to the left of the line, as seen on the map.</summary>
    static float Side(Vector3 from, Vector3 to, Vector3 point) =>
        (to.X - from.X) * (point.Z - from.Z) - (to.Z - from.Z) * (point.X - from.X);
}
