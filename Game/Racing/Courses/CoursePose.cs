/// <summary>The position and the direction (in degrees) of an object on a course.</summary>
readonly record struct CoursePose(Vector3 Place, float Heading)
{
    public Quaternion Turn => Angles.Yaw(Heading);
}
