namespace Quorvik.CloudSave;

/// <summary>Forwards notices from the platform that another machine has changed a single value. This game doesn't use it.</summary>
public sealed class CloudNotifications : Component
{
    static readonly Listeners<Action<string>> s_changed = new();

    /// <summary>Raised with the key of the value.</summary>
    public static event Action<string>? OnKeyValueChangedEvent { add => s_changed.Add(value); remove => s_changed.Remove(value); }

    public void OnKeyValueChanged(string key) => s_changed.All?.Invoke(key);
}
