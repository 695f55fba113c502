/// <summary>A brush stroke: its start and end on the horse, and where the coat shines afterwards.</summary>
sealed class BrushTargetGroup : Component
{
    /// <summary>Radius in metres within which the player hits the start or end.</summary>
    const float Radius = 0.14f;

    BrushTargetGroup(SceneObject start, SceneObject end, Transform sparkle) =>
        (BrushStartPoint, BrushEndPoint, BrushSparklePoint) = (start, end, sparkle);

    public SceneObject BrushStartPoint { get; }
    public SceneObject BrushEndPoint { get; }
    public Transform BrushSparklePoint { get; }

    /// <summary>Builds a stroke. Both ends are given for a riding horse, relative to the ground below it.</summary>
    public static BrushTargetGroup Build(string name, HorseTouch touch, Vector3 from, Vector3 to)
    {
        var (start, end, middle) = (Point("Start", from), Point("End", to), Point("Middle", (from + to) / 2));
        var group = new BrushTargetGroup(start, end, middle.Transform);
        _ = new SceneObject(name, active: false) { group, start, end, middle };
        return group;

        SceneObject Point(string which, Vector3 place) =>
            new(which) { new SkinPoint(touch, touch.Near(place)) { Along = to - from } };
    }

    /// <summary>True if the ray hits this end of the stroke, even if the other end is nearer to it.</summary>
    public static bool IsHit(SceneObject point, Ray ray)
    {
        var at = point.Transform.Position;
        float along = Vector3.Dot(at - ray.From, ray.Direction);
        return along > 0 && Vector3.Distance(at, ray.At(along)) <= Radius;
    }
}
