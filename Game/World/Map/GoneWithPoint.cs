/// <summary>A drawing on the map that is destroyed once the story has taken its point of interest away.</summary>
sealed class GoneWithPoint(string id) : Component
{
    protected override void OnUpdate()
    {
        if (!PointOfInterestManager.Instance.IsThereForGood(id)) Owner.Destroy();
    }
}
