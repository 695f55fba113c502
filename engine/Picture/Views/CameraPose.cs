namespace Engine;

/// <summary>The position, rotation and lens of a view.</summary>
public record struct CameraPose(Vector3 Position, Quaternion Rotation, Lens Lens)
{
    public static CameraPose Lerp(in CameraPose from, in CameraPose to, float share) => new(
        Vector3.Lerp(from.Position, to.Position, share),
        Quaternion.Slerp(from.Rotation, to.Rotation, share),
        new(float.Lerp(from.Lens.FieldOfView, to.Lens.FieldOfView, share),
            float.Lerp(from.Lens.Near, to.Lens.Near, share),
            float.Lerp(from.Lens.Far, to.Lens.Far, share)));
}
