/// <summary>A prop that only exists during a race.</summary>
/// <param name="Kind">The name of the prop.</param>
readonly record struct CourseThing(string Kind, Vector3 Place, float Heading, float Scale = 1)
{
    public SceneObject Build()
    {
        var thing = Props.Build(Kind);
        thing.Transform.Place(Place, Angles.Yaw(Heading));
        thing.Transform.LocalScale = new(Scale);
        return thing;
    }
}
