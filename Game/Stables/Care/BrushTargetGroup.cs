/// <summary>One stroke of the brush: where it begins and ends on her, and where it shines afterwards.</summary>
sealed class BrushTargetGroup : Component
{
    const string LayerName = "Care marker";
    const float Radius = 0.14f;

    static readonly uint s_layer = Layers.Mask(LayerName);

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

        SceneObject Point(string end_, Vector3 place) => new(end_, layer: LayerName)
        {
            new SkinPoint(touch, touch.Near(place)) { Along = to - from },
            new SphereCollider { Radius = Radius, IsTrigger = true },
        };
    }

    /// <summary>The ray of a finger meets this end, also through the horse's neck: what one sees can be reached.</summary>
    public static bool IsHit(SceneObject point, Ray ray)
    {
        var from = ray.From;
        // The other end may lie in front of it.
        for (int i = 0; i < 3; i++)
        {
            if (!Physics.Find(new(from, ray.Direction, 100, s_layer, Triggers: true), out var hit)) return false;
            if (hit.Collider!.Owner == point) return true;
            from = hit.Point + ray.Direction * (Radius * 0.5f);
        }
        return false;
    }
}
