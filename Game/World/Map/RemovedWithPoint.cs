/// <summary>An object on the map that is destroyed when the story removes its point of interest.</summary>
sealed class RemovedWithPoint(string id) : Component
{
    protected override void OnUpdate()
    {
        // The map is created before the save is loaded; until then, the state of the points is unknown.
        var points = PointOfInterestManager.Instance;
        if (points.Initialised && !points.IsPermanentlyActive(id)) Owner.Destroy();
    }
}
