using Quorvik.Core.KVS;

namespace Quorvik.Analytics;

/// <summary>Stores the values in the player's save. This game doesn't use it.</summary>
public sealed class KVSAnalyticsStorage : AAnalyticsStorage
{
    protected override T? LoadValue<T>(string key, T? defaultValue) where T : default => (T?)(object?)(defaultValue switch
    {
        int number => DefaultSave.Instance.GetInt(key, number),
        float number => DefaultSave.Instance.GetFloat(key, number),
        double number => DefaultSave.Instance.GetDouble(key, number),
        _ when typeof(T) == typeof(string) => DefaultSave.Instance.GetString(key, defaultValue as string ?? ""),
        _ => defaultValue,
    });

    protected override void Write(string key, object value)
    {
        switch (value)
        {
            case int number: DefaultSave.Instance.SetInt(key, number); break;
            case float number: DefaultSave.Instance.SetFloat(key, number); break;
            case double number: DefaultSave.Instance.SetDouble(key, number); break;
            case string text: DefaultSave.Instance.SetString(key, text); break;
        }
    }

    protected override void OnFlushed() => DefaultSave.Instance.SaveAsync().Forget();
}
