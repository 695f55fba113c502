/// <summary>Gives an object a random size, so that several of the same kind look different. This game doesn't use it.</summary>
sealed class ScaleVariation(SceneObject? targetObject = null) : Component
{
    public MinMax Range { get; init; } = new(0.5f, 1.5f);

    protected override void OnCreate() => (targetObject ?? Owner).Transform.LocalScale = new(Range.Any());
}
