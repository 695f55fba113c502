/// <summary>
/// Follows a position on a horse's skin. The Y axis points away from the skin, the Z axis in the given direction along it.
/// </summary>
sealed class SkinPoint(HorseTouch touch, SkinPlace place) : Component
{
    public HorseTouch Touch => touch;
    /// <summary>The direction of the hair, relative to the standing horse.</summary>
    public required Vector3 Along { get; init; }

    /// <summary>Moves to the current position at once, for example when a minigame begins.</summary>
    public void Settle()
    {
        var (at, normal) = touch.Locate(place);
        var along = Vector3.TransformNormal(Along, touch.Figure.Transform.ToWorld);
        along -= Vector3.Dot(along, normal) * normal;
        if (along.LengthSquared() < 1e-6f) along = Vector3.Cross(normal, touch.Figure.Transform.Right);
        Transform.Place(at, Angles.Look(Vector3.Normalize(along), normal));
    }

    protected override void OnEnable() => Settle();
    protected override void OnLateUpdate() => Settle();
}
