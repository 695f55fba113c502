/// <summary>Stays on a place of a horse's skin: y looks away from her, z along the way that it was given.</summary>
sealed class SkinPoint(HorseTouch touch, SkinPlace place) : Component
{
    public HorseTouch Touch => touch;
    /// <summary>Where the hair lies to, seen from the standing horse.</summary>
    public Vector3 Along { get; init; } = -Vector3.UnitZ;

    /// <summary>Takes its place now, as when something begins.</summary>
    public void Settle()
    {
        var (at, normal) = touch.Where(place);
        var along = Vector3.TransformNormal(Along, touch.Figure.Transform.ToWorld);
        along -= Vector3.Dot(along, normal) * normal;
        if (along.LengthSquared() < 1e-6f) along = Vector3.Cross(normal, touch.Figure.Transform.Right);
        Transform.Place(at, Angles.Look(Vector3.Normalize(along), normal));
    }

    protected override void OnEnable() => Settle();
    protected override void OnLateUpdate() => Settle();
}
