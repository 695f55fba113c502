namespace Hx.CloudSave;

/// <summary>The flow state for the question when it is asked in the main hub.</summary>
sealed class HxCloudSaveConflictWindow : HxWindow
{
    [Scene("CloudSaveConflictScreen")]
    static void Build(Scene scene) => scene.AddView(new HxCloudSaveConflictWindow());
}
