using Quorvik.Graphics;

/// <summary>A thing of the valley that is there only while a course is ridden.</summary>
/// <param name="Kind">Its name among the props.</param>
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
