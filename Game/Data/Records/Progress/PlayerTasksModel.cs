using Quorvik.Core.KVS;

/// <summary>Tasks that the player is at, in the order in which they came.</summary>
sealed class PlayerTasksModel : ARecord
{
    [Saved] public RecordList<PlayerTaskProgressModel> Tasks { get; } = [];
}

sealed class PlayerTaskProgressModel : ARecord
{
    [Saved("TaskType")] public PlayerTaskType TaskType { get; set => Set(ref field, value); }
    [Saved] public float Progress { get; set => Set(ref field, value); }
    [Saved] public float Target { get; set => Set(ref field, value); }
    /// <summary>What the kind of task keeps for itself.</summary>
    [Saved] public string DataJSON { get; set => Set(ref field, value); } = "{}";
}
