/// <summary>Where something of a course stands, and which way it looks, in degrees.</summary>
readonly record struct CoursePose(Vector3 Place, float Heading)
{
    public Quaternion Turn => Angles.Yaw(Heading);
}
