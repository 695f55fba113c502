namespace Engine;

/// <summary>A surface of triangles that is solid when seen from the front.</summary>
abstract class TriangleShape : Shape
{
    /// <summary>Passes all triangles near the lane to the visitor, relative to origin.</summary>
    protected abstract void Show<T>(in Lane lane, Vector3 origin, ref T visitor) where T : struct, ITriangleVisitor;

    public override void Meet(in Sweep sweep, Collider owner, ref Impact impact)
    {
        var visitor = new MeetingTriangles(sweep, owner, impact);
        Show(new Lane(sweep), sweep.From, ref visitor);
        impact = visitor.Impact;
    }

    public override bool Touches(in Capsule capsule)
    {
        var visitor = new TouchingTriangles(capsule.B - capsule.A, capsule.Radius);
        Show(new Lane(capsule.Bounds), capsule.A, ref visitor);
        return visitor.Found;
    }

    public override bool Leave(in Capsule capsule, out Vector3 way)
    {
        var visitor = new LeavingTriangles(capsule.B - capsule.A, capsule.Radius);
        Show(new Lane(capsule.Bounds), capsule.A, ref visitor);
        way = visitor.Way;
        return way != Vector3.Zero;
    }
}
