namespace Engine;

/// <summary>View and projection matrices. In the world z points forwards; in the picture depth runs from -1 (near) to 1 (far).</summary>
static class Projections
{
    public static Matrix4x4 View(Vector3 position, Quaternion rotation)
    {
        var back = Quaternion.Conjugate(rotation);
        var view = Matrix4x4.CreateFromQuaternion(back);
        view.Translation = -Vector3.Transform(position, back);
        return view;
    }

    public static Matrix4x4 Deep(float fieldOfView, float aspect, float near, float far)
    {
        float high = 1 / MathF.Tan(float.DegreesToRadians(fieldOfView) / 2), deep = far - near;
        return new(high / aspect, 0, 0, 0, 0, high, 0, 0, 0, 0, (far + near) / deep, 1, 0, 0, -2 * far * near / deep, 0);
    }

    public static Matrix4x4 Flat(float halfHeight, float aspect, float near, float far)
    {
        float deep = far - near;
        return new(1 / (halfHeight * aspect), 0, 0, 0, 0, 1 / halfHeight, 0, 0, 0, 0, 2 / deep, 0, 0, 0, -(far + near) / deep, 1);
    }
}
