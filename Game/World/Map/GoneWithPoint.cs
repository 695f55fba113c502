/// <summary>A drawing on the map that is destroyed once the story has taken its point of interest away.</summary>
sealed class GoneWithPoint(string id) : Component
{
    protected override void OnUpdate()
    {
        // The map stands before the saved game is read: until then no point is known to be there.
        var points = PointOfInterestManager.Instance;
        if (points.Initialised && !points.IsThereForGood(id)) Owner.Destroy();
    }
}
