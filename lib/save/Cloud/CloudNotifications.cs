namespace Quorvik.CloudSave;

/// <summary>Passes on what a system says about single values that another machine has changed.</summary>
public sealed class CloudNotifications : Component
{
    /// <summary>Given the key.</summary>
    public static event Action<string>? OnKeyValueChangedEvent;

    public void OnKeyValueChanged(string key) => OnKeyValueChangedEvent?.Invoke(key);

    [AtStart]
    static void Reset() => OnKeyValueChangedEvent = null;
}
