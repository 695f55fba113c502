namespace Engine;
readonly record struct Instance(Vector4 X, Vector4 Y, Vector4 Z, Vector4 Own)
{
    public Instance(in Matrix4x4 place, Vector4 own)
        : this(new(place.M11, place.M21, place.M31, place.M41), new(place.M12, place.M22, place.M32, place.M42), new(place.M13, place.M23, place.M33, place.M43), own) { }
}
