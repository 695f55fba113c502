using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Translates game events into progress of a saved task.</summary>
abstract class APlayerTask
{
    PlayerTaskProgressModel m_progress = new();
    /// <summary>The share of the target after which a progress message is shown; 0 shows all of them.</summary>
    float m_progressThresholdPercentage;

    public abstract PlayerTaskType GetTaskType();

    /// <summary>Starts listening to events, unless the task is complete.</summary>
    public virtual void Init(PlayerTaskProgressModel progress)
    {
        m_progress = progress;
        // A task with an invalid number could never be completed.
        if (!float.IsFinite(progress.Progress)) progress.Progress = 0;
        m_progressThresholdPercentage = BalancingManager.Get<TaskProgressToastThresholdTable>().GetToastThreshold(GetTaskType());
    }

    /// <summary>Stops listening to events; can be called repeatedly.</summary>
    public abstract void Cleanup();

    public bool IsComplete() => m_progress.Progress >= m_progress.Target;
    public PlayerTaskProgressModel GetProgressModel() => m_progress;
    public float GetProgress() => m_progress.Progress;
    public float GetTarget() => m_progress.Target;
    public void SetTarget(float target) => m_progress.Target = target;

    /// <summary>Returns true when this completed the task. The listeners of that event have been called then.</summary>
    public bool IncrementProgress(float increment, bool suppressProgressToast = false)
    {
        float before = m_progress.Progress;
        m_progress.Progress = before + increment;
        if (CheckCompletion())
        {
            Cleanup();
            PlayerTaskManager.Instance.TaskCompleted(this);
            return true;
        }
        PlayerTaskManager.Instance.TaskProgressMade(this, !suppressProgressToast && IsToastDue(before, m_progress.Progress));
        return false;
    }

    /// <summary>The progress is limited to the target.</summary>
    public bool CheckCompletion()
    {
        if (!IsComplete()) return false;
        m_progress.Progress = m_progress.Target;
        return true;
    }

    /// <summary>Null when the saved text isn't a JSON object.</summary>
    public Dictionary<string, object?>? GetJSONData()
    {
        try { return JSON.Deserialise(m_progress.DataJSON) as Dictionary<string, object?>; }
        catch (FormatException e)
        {
            Log.Error(LogID.PLAYER_TASKS, "The data of a task is damaged: {0}", e.Message);
            return null;
        }
    }

    public void SerialiseJSONData(Dictionary<string, object?> data) => m_progress.DataJSON = JSON.Serialise(data);

    public void SetJSONDataValue(string key, object? value)
    {
        var data = GetJSONData() ?? [];
        data[key] = value;
        SerialiseJSONData(data);
    }

    public T GetJSONDataNumericValue<T>(string key, T defaultValue) where T : struct, INumber<T> =>
        GetJSONData()?.GetValueOrDefault(key) switch
        {
            long whole => T.CreateSaturating(whole),
            double real => T.CreateSaturating(real),
            _ => defaultValue,
        };

    public T GetJSONDataTypedValue<T>(string key, T defaultValue) =>
        GetJSONData()?.GetValueOrDefault(key) is T value ? value : defaultValue;

    bool IsToastDue(float before, float now) => m_progressThresholdPercentage <= 0 || Steps(before) != Steps(now);

    int Steps(float progress) => (int)(progress / m_progress.Target / m_progressThresholdPercentage);
}
