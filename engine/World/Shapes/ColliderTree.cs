/*
 * Keeps colliders in a binary tree of boxes, so that a query visits only branches its lane meets.
 * Nodes live in one array and refer to each other by index; a leaf has a collider, a branch has
 * exactly two children. Add returns the leaf's index, which the caller must keep for Move and
 * Remove, and which stays valid until Remove or Clear. Insert and Cut change the structure and
 * then call Refit, which repairs boxes and heights up to the root. Show only reads the tree.
 */
namespace Engine;

/// <summary>Receives the colliders that lie in the way of a lane.</summary>
interface IColliderVisitor
{
    /// <summary>Colliders beyond this distance can be skipped.</summary>
    float Limit { get; }
    void See(Collider collider);
}

/// <summary>All colliders in a tree of bounding boxes, which is rebalanced when it changes.</summary>
sealed class ColliderTree
{
    const int None = -1;
    /// <summary>Boxes are enlarged by this much, so that small movements don't change the tree.</summary>
    const float Margin = 0.1f;

    Node[] m_nodes = new Node[256];
    /// <summary>
    /// Unused nodes form a list that starts at m_free and continues through Parent; m_used counts
    /// the slots ever taken from the array.
    /// </summary>
    int m_root = None, m_free = None, m_used;

    public int Add(Collider collider, Bounds bounds)
    {
        int leaf = NewNode();
        m_nodes[leaf] = new() { Collider = collider, Left = None, Right = None };
        Grow(leaf, bounds);
        Insert(leaf);
        return leaf;
    }

    public void Remove(int leaf)
    {
        Cut(leaf);
        Free(leaf);
    }

    public void Move(int leaf, Bounds bounds)
    {
        ref var node = ref m_nodes[leaf];
        // The leaf stays where it is while its box still contains the bounds and isn't much too
        // large. A fresh box exceeds them by 0.2 per axis, a squared length of 0.12; if the
        // collider then shrinks by 1 along one axis, this becomes 1.52 and the leaf is inserted
        // again.
        if (Vector3.Min(node.Min, bounds.Min) == node.Min && Vector3.Max(node.Max, bounds.Max) == node.Max
            && (node.Max - node.Min - bounds.Size).LengthSquared() < 1) return;
        // The leaf keeps its index, and Insert takes the branch that Cut has just freed, so the
        // array doesn't grow here.
        Cut(leaf);
        Grow(leaf, bounds);
        Insert(leaf);
    }

    public void Clear()
    {
        Array.Clear(m_nodes);
        (m_root, m_free, m_used) = (None, None, 0);
    }

    public void Show<T>(in Lane lane, ref T visitor) where T : struct, IColliderVisitor, allows ref struct
    {
        if (m_root == None) return;
        // Each branch taken from the stack is replaced by two children, so the stack grows by at
        // most one per level. This depends on correct heights, which Fit maintains.
        Span<int> stack = stackalloc int[m_nodes[m_root].Height + 2];
        int open = 1;
        stack[0] = m_root;
        while (open > 0)
        {
            ref readonly var node = ref m_nodes[stack[--open]];
            // The limit is read again for each node, because a hit found meanwhile may exclude
            // boxes that were put on the stack earlier.
            if (!lane.Meets(node.Min, node.Max, visitor.Limit)) continue;
            if (node.Collider != null)
            {
                visitor.See(node.Collider);
                continue;
            }
            // The nearer child is pushed last and so visited first; an early hit then lowers the
            // limit for the farther one.
            bool leftFirst = Vector3.Dot(m_nodes[node.Left].Middle - m_nodes[node.Right].Middle, lane.Direction) <= 0;
            stack[open++] = leftFirst ? node.Right : node.Left;
            stack[open++] = leftFirst ? node.Left : node.Right;
        }
    }

    void Grow(int leaf, Bounds bounds)
    {
        ref var node = ref m_nodes[leaf];
        node.Min = bounds.Min - new Vector3(Margin);
        node.Max = bounds.Max + new Vector3(Margin);
    }

    /// <summary>Finds the place where the boxes grow least, and inserts the leaf there.</summary>
    void Insert(int leaf)
    {
        if (m_root == None)
        {
            m_root = leaf;
            m_nodes[leaf].Parent = None;
            return;
        }
        Vector3 min = m_nodes[leaf].Min, max = m_nodes[leaf].Max;
        int sibling = m_root;
        while (m_nodes[sibling].Collider == null)
        {
            ref readonly var node = ref m_nodes[sibling];
            float whole = Area(Vector3.Min(node.Min, min), Vector3.Max(node.Max, max));
            // Going deeper enlarges this node in any case, so that growth is charged to both
            // children. For a new box inside the node it is 0, and a child branch that also
            // contains the box costs nothing, so the search descends into it.
            float inherited = 2 * (whole - Area(node.Min, node.Max));
            float left = Cost(node.Left, min, max) + inherited, right = Cost(node.Right, min, max) + inherited;
            if (2 * whole < left && 2 * whole < right) break;
            sibling = left < right ? node.Left : node.Right;
        }
        // NewNode may replace the array, so nodes are accessed by index from here on and not
        // through earlier references.
        int above = m_nodes[sibling].Parent, branch = NewNode();
        m_nodes[branch] = new() { Parent = above, Left = sibling, Right = leaf };
        m_nodes[sibling].Parent = m_nodes[leaf].Parent = branch;
        Replace(above, sibling, branch);
        Refit(branch);
    }

    void Cut(int leaf)
    {
        int branch = m_nodes[leaf].Parent;
        if (branch == None)
        {
            m_root = None;
            return;
        }
        // A branch can't have a single child, so the sibling takes the place of the branch, which
        // becomes free.
        int above = m_nodes[branch].Parent;
        int sibling = m_nodes[branch].Left == leaf ? m_nodes[branch].Right : m_nodes[branch].Left;
        m_nodes[sibling].Parent = above;
        Replace(above, branch, sibling);
        Free(branch);
        Refit(above);
    }

    void Replace(int above, int old, int now)
    {
        if (above == None) m_root = now;
        else if (m_nodes[above].Left == old) m_nodes[above].Left = now;
        else m_nodes[above].Right = now;
    }

    void Refit(int index)
    {
        for (; index != None; index = m_nodes[index].Parent)
        {
            // Balance reads only the boxes of the children, which are already up to date, and Fit
            // needs its result.
            Balance(index);
            Fit(index);
        }
    }

    void Fit(int index)
    {
        ref var node = ref m_nodes[index];
        ref readonly var left = ref m_nodes[node.Left];
        ref readonly var right = ref m_nodes[node.Right];
        node.Min = Vector3.Min(left.Min, right.Min);
        node.Max = Vector3.Max(left.Max, right.Max);
        node.Height = Math.Max(left.Height, right.Height) + 1;
    }

    /// <summary>Exchanges a grandchild with the child on the other side if that makes a box smaller.</summary>
    void Balance(int index)
    {
        int left = m_nodes[index].Left, right = m_nodes[index].Right;
        int best = None, other = None;
        float most = 0;
        Weigh(left, right, ref best, ref other, ref most);
        Weigh(right, left, ref best, ref other, ref most);
        if (best == None) return;
        int branch = m_nodes[best].Parent;
        // Both links are exchanged before the parents are set. The box of index stays the same,
        // since the same leaves lie below it; only the branch has to be fitted again.
        Replace(index, other, best);
        Replace(branch, best, other);
        m_nodes[best].Parent = index;
        m_nodes[other].Parent = branch;
        Fit(branch);
    }

    /// <summary>Computes how much smaller the branch would become if the other side replaced one of its children.</summary>
    void Weigh(int branch, int side, ref int best, ref int other, ref float most)
    {
        if (m_nodes[branch].Collider != null) return;
        int left = m_nodes[branch].Left, right = m_nodes[branch].Right;
        float area = Area(m_nodes[branch].Min, m_nodes[branch].Max);
        // The child given as best is the one that would move up. If the branch has area 10 and
        // side joined with the remaining child has 6, the gain is 4; only gains above the best so
        // far count.
        if (area - Joined(side, right) is var withoutLeft && withoutLeft > most) (best, other, most) = (left, side, withoutLeft);
        if (area - Joined(side, left) is var withoutRight && withoutRight > most) (best, other, most) = (right, side, withoutRight);
    }

    float Joined(int one, int other) =>
        Area(Vector3.Min(m_nodes[one].Min, m_nodes[other].Min), Vector3.Max(m_nodes[one].Max, m_nodes[other].Max));

    float Cost(int index, Vector3 min, Vector3 max)
    {
        ref readonly var node = ref m_nodes[index];
        float joined = Area(Vector3.Min(node.Min, min), Vector3.Max(node.Max, max));
        return node.Collider != null ? joined : joined - Area(node.Min, node.Max);
    }

    static float Area(Vector3 min, Vector3 max)
    {
        var size = max - min;
        // Half of the surface is enough for comparisons: 1 by 2 by 3 gives 2 + 6 + 3 = 11.
        return size.X * size.Y + size.Y * size.Z + size.Z * size.X;
    }

    /// <summary>
    /// A reused node still holds the link of the free list in Parent, so the caller must overwrite
    /// the whole node.
    /// </summary>
    int NewNode()
    {
        if (m_free != None)
        {
            int index = m_free;
            m_free = m_nodes[index].Parent;
            return index;
        }
        if (m_used == m_nodes.Length) Array.Resize(ref m_nodes, m_used * 2);
        return m_used++;
    }

    void Free(int index)
    {
        // Overwriting the node also drops its reference to the collider.
        m_nodes[index] = new() { Parent = m_free };
        m_free = index;
    }

    struct Node
    {
        public Vector3 Min, Max;
        public Collider? Collider;
        public int Parent, Left, Right, Height;

        /// <summary>
        /// Twice the centre, which is enough to compare the order of two boxes.
        /// </summary>
        public readonly Vector3 Middle => Min + Max;
    }
}
