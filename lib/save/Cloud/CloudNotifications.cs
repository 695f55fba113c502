namespace Quorvik.CloudSave;

/// <summary>Forwards notices from the platform that another machine has changed a single value. This game doesn't use it.</summary>
public sealed class CloudNotifications : Component
{
    /// <summary>Raised with the key of the value.</summary>
    public static event Action<string>? OnKeyValueChangedEvent;

    public void OnKeyValueChanged(string key) => OnKeyValueChangedEvent?.Invoke(key);

    [AtStart]
    static void Reset() => OnKeyValueChangedEvent = null;
}
