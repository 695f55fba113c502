/// <summary>One stroke of the brush: where it begins and ends on her, and where it shines afterwards.</summary>
sealed class BrushTargetGroup : Component
{
    /// <summary>Metres that a finger may miss an end by.</summary>
    const float Radius = 0.14f;

    BrushTargetGroup(SceneObject start, SceneObject end, Transform sparkle) =>
        (BrushStartPoint, BrushEndPoint, BrushSparklePoint) = (start, end, sparkle);

    public SceneObject BrushStartPoint { get; }
    public SceneObject BrushEndPoint { get; }
    public Transform BrushSparklePoint { get; }

    /// <summary>Both ends as on a riding horse, seen from the ground below her.</summary>
    public static BrushTargetGroup Build(string name, HorseTouch touch, Vector3 from, Vector3 to)
    {
        var (start, end, middle) = (Point("Start", from), Point("End", to), Point("Middle", (from + to) / 2));
        var group = new BrushTargetGroup(start, end, middle.Transform);
        _ = new SceneObject(name, active: false) { group, start, end, middle };
        return group;

        SceneObject Point(string which, Vector3 place) =>
            new(which) { new SkinPoint(touch, touch.Near(place)) { Along = to - from } };
    }

    /// <summary>A finger that points there meets this end, however close the other one is.</summary>
    public static bool IsHit(SceneObject point, Ray ray)
    {
        var at = point.Transform.Position;
        float along = Vector3.Dot(at - ray.From, ray.Direction);
        return along > 0 && Vector3.Distance(at, ray.At(along)) <= Radius;
    }
}
