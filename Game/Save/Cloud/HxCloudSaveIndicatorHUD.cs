/// <summary>A small sign for the copying that nobody needs to see.</summary>
sealed class HxCloudSaveIndicatorHUD(SceneObject indicatorContainer) : Component
{
    protected override void OnCreate() => indicatorContainer.Active = false;
}
