namespace Quorvik.Analytics;

/// <summary>Stores small named values permanently.</summary>
public interface IAnalyticsStorage
{
    int GetInt(string key, int defaultValue = 0);
    float GetFloat(string key, float defaultValue = 0);
    string? GetString(string key, string? defaultValue = null);
    void SetInt(string key, int value);
    void SetString(string key, string? value);
    /// <summary>Returns the new value.</summary>
    int IncrementInt(string key, int value);
    float IncrementFloat(string key, float value);
    /// <summary>Makes all changes permanent.</summary>
    void Flush();
}
