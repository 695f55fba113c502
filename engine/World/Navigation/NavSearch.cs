namespace Engine;

/// <summary>Finds paths across polygons. Each thread has its own instance.</summary>
sealed class NavSearch
{
    [ThreadStatic] static NavSearch? s_mine;

    readonly PriorityQueue<int, float> m_open = new();
    readonly List<(Vector3 Left, Vector3 Right)> m_gates = [];
    Node[] m_nodes = [];
    int m_round;

    public static NavSearch Mine => s_mine ??= new();

    /// <summary>Adds the corners of the path. Call it only if the two places are connected.</summary>
    public void Find(NavPlace from, NavPlace to, uint areas, List<Vector3> corners)
    {
        Spread(from, to, areas);
        FindGates(from.Data, to.Polygon);
        corners.Add(from.Point);
        NavString.Pull(from.Point, to.Point, m_gates, corners);
        NavString.Straighten(from.Data, areas, corners);
    }

    void Spread(NavPlace from, NavPlace to, uint areas)
    {
        var data = from.Data;
        Begin(data.Polygons.Length);
        See(from.Polygon, -1, -1, from.Point, 0, to.Point);
        while (m_open.TryDequeue(out int polygon, out _) && polygon != to.Polygon)
        {
            ref var node = ref m_nodes[polygon];
            if (node.IsDone) continue;
            node.IsDone = true;
            int first = data.Polygons[polygon].FirstLink, end = first + data.Polygons[polygon].LinkCount;
            for (int i = first; i < end; i++)
            {
                int next = data.Links[i].To;
                if ((data.Polygons[next].Area & areas) == 0 || m_nodes[next].Round == m_round && m_nodes[next].IsDone) continue;
                var (left, right) = Gate(data, polygon, data.Links[i]);
                var entry = Entry(node.Entry, to.Point, left, right);
                float cost = node.Cost + Vector3.Distance(node.Entry, entry);
                if (m_nodes[next].Round != m_round || cost < m_nodes[next].Cost) See(next, polygon, i, entry, cost, to.Point);
            }
        }
    }

    void Begin(int count)
    {
        if (m_nodes.Length < count) m_nodes = new Node[count];
        m_round++;
        m_open.Clear();
    }

    void See(int polygon, int before, int link, Vector3 entry, float cost, Vector3 goal)
    {
        m_nodes[polygon] = new() { Round = m_round, Before = before, Link = link, Entry = entry, Cost = cost };
        m_open.Enqueue(polygon, cost + Vector3.Distance(entry, goal));
    }

    void FindGates(NavData data, int end)
    {
        m_gates.Clear();
        for (int at = end; m_nodes[at].Before >= 0; at = m_nodes[at].Before)
            m_gates.Add(Gate(data, m_nodes[at].Before, data.Links[m_nodes[at].Link]));
        m_gates.Reverse();
    }

    /// <summary>The two ends of a connection, as seen when walking through it.</summary>
    static (Vector3 Left, Vector3 Right) Gate(NavData data, int polygon, in NavLink link)
    {
        var corners = data.CornersOf(polygon);
        Vector3 a = corners[link.Edge], b = corners[(link.Edge + 1) % corners.Length];
        return (Vector3.Lerp(a, b, link.Until), Vector3.Lerp(a, b, link.From));
    }

    /// <summary>The point where the straight line to the goal crosses a connection, or the end that is nearer to that line.</summary>
    static Vector3 Entry(Vector3 from, Vector3 goal, Vector3 left, Vector3 right)
    {
        Vector3 way = goal - from, gate = left - right, side = from - right;
        float across = gate.X * way.Z - gate.Z * way.X;
        if (MathF.Abs(across) < 1e-6f) return Closest.OnSegment(left, right, from);
        return right + gate * Math.Clamp((side.X * way.Z - side.Z * way.X) / across, 0, 1);
    }

    struct Node
    {
        public int Round, Before, Link;
        public float Cost;
        public Vector3 Entry;
        public bool IsDone;
    }
}
