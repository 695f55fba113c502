using Quorvik.Analytics;
using Quorvik.Core.KVS;

namespace Hx.Analytics;

/// <summary>Stores the counters in the saved game.</summary>
sealed class HxAnalyticsStorage : Component, IAnalyticsStorage
{
    static DefaultSave Save => DefaultSave.Instance;

    public int GetInt(string key, int defaultValue = 0) => Save.GetInt(key, defaultValue);
    public float GetFloat(string key, float defaultValue = 0) => Save.GetFloat(key, defaultValue);
    public double GetDouble(string key, double defaultValue = 0) => Save.GetDouble(key, defaultValue);
    public string? GetString(string key, string? defaultValue = null) => Save.GetString(key, defaultValue);

    public void SetInt(string key, int value) => Save.SetInt(key, value);
    public void SetFloat(string key, float value) => Save.SetFloat(key, value);
    public void SetDouble(string key, double value) => Save.SetDouble(key, value);
    public void SetString(string key, string? value) => Save.SetString(key, value);

    public int IncrementInt(string key, int value)
    {
        Save.SetInt(key, value += Save.GetInt(key));
        return value;
    }

    public float IncrementFloat(string key, float value)
    {
        Save.SetFloat(key, value += Save.GetFloat(key));
        return value;
    }

    public double IncrementDouble(string key, double value)
    {
        Save.SetDouble(key, value += Save.GetDouble(key));
        return value;
    }

    public void Flush() { }
}
