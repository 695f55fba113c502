/// <summary>Gives a thing another size each time, so that many of its kind look less alike.</summary>
sealed class ScaleVariation(SceneObject? targetObject = null) : Component
{
    public MinMax Range { get; init; } = new(0.5f, 1.5f);

    protected override void OnCreate() => (targetObject ?? Owner).Transform.LocalScale = new(Range.Any());
}
