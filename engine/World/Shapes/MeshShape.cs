namespace Engine;

/// <summary>The triangles of a mesh, placed in the world.</summary>
class MeshShape : TriangleShape
{
    Matrix4x4 m_place, m_back;

    protected TriangleTree Tree { get; private set; } = new();
    protected ref readonly Matrix4x4 Place => ref m_place;
    protected bool IsMirrored { get; private set; }

    public void Fit(TriangleTree tree, in Matrix4x4 place)
    {
        Tree = tree;
        m_place = place;
        IsMirrored = place.GetDeterminant() < 0;
        if (!Matrix4x4.Invert(place, out m_back)) m_back = default;
        Bounds = tree.IsEmpty ? new(place.Translation, place.Translation) : tree.Bounds.Placed(place);
    }

    public override Vector3 Nearest(Vector3 point)
    {
        if (!Tree.Nearest(Vector3.Transform(point, m_back), false, out int triangle, out var weights)) return point;
        Tree.Corners(triangle, out var a, out var b, out var c);
        return Vector3.Transform(a * weights.X + b * weights.Y + c * weights.Z, m_place);
    }

    protected override void Show<T>(in Lane lane, Vector3 origin, ref T visitor)
    {
        var place = m_place;
        place.Translation -= origin;
        var showing = new Placed<T> { Inner = visitor, Place = place, IsMirrored = IsMirrored };
        Tree.Show(lane.Seen(m_back), ref showing);
        visitor = showing.Inner;
    }

    struct Placed<T> : ITriangleVisitor where T : struct, ITriangleVisitor
    {
        public T Inner;
        public Matrix4x4 Place;
        public bool IsMirrored;

        public readonly float Limit => Inner.Limit;

        public void See(Vector3 a, Vector3 b, Vector3 c)
        {
            a = Vector3.Transform(a, Place);
            b = Vector3.Transform(b, Place);
            c = Vector3.Transform(c, Place);
            if (IsMirrored) Inner.See(a, c, b);
            else Inner.See(a, b, c);
        }
    }
}
