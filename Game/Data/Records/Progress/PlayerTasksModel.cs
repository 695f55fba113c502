using Quorvik.Core.KVS;

/// <summary>The player's current tasks, in the order in which they were started.</summary>
sealed class PlayerTasksModel : ARecord
{
    [Saved] public RecordList<PlayerTaskProgressModel> Tasks { get; } = [];
}

sealed class PlayerTaskProgressModel : ARecord
{
    [Saved("TaskType")] public PlayerTaskType TaskType { get; set => Set(ref field, value); }
    [Saved] public float Progress { get; set => Set(ref field, value); }
    [Saved] public float Target { get; set => Set(ref field, value); }
    /// <summary>Data that belong to the type of task.</summary>
    [Saved] public string DataJSON { get; set => Set(ref field, value); } = "{}";
}
