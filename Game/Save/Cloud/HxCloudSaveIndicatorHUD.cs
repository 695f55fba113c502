namespace Hx.CloudSave;

/// <summary>A small icon in the HUD that shows when a copy is being written. This game doesn't use it.</summary>
sealed class HxCloudSaveIndicatorHUD(SceneObject indicatorContainer) : Component
{
    protected override void OnCreate() => indicatorContainer.Active = false;
}
