/// <summary>The place of the question in the flow, when it is asked at home.</summary>
sealed class HxCloudSaveConflictWindow : HxWindow
{
    [Scene("CloudSaveConflictScreen")]
    static void Build(Scene scene) => scene.AddView(new HxCloudSaveConflictWindow());
}
