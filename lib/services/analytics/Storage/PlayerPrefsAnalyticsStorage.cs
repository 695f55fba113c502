using System.Globalization;

namespace Quorvik.Analytics;

/// <summary>Stores the values in the preferences.</summary>
public class PlayerPrefsAnalyticsStorage : AAnalyticsStorage
{
    protected override T? LoadValue<T>(string key, T? defaultValue) where T : default => (T?)(object?)(defaultValue switch
    {
        int number => Prefs.Get(key, number),
        float number => Prefs.Get(key, number),
        double number => ReadDouble(Prefs.Get(key, ToText(number))),
        _ when typeof(T) == typeof(string) => Prefs.Has(key) ? Prefs.Get(key, "") : defaultValue,
        _ => defaultValue,
    });

    protected override void Write(string key, object value)
    {
        switch (value)
        {
            case int number: Prefs.Set(key, number); break;
            case float number: Prefs.Set(key, number); break;
            case double number: Prefs.Set(key, ToText(number)); break;
            case string text: Prefs.Set(key, text); break;
        }
    }

    static string ToText(double number) => number.ToString("R", CultureInfo.InvariantCulture);
    static double ReadDouble(string text) => double.TryParse(text, CultureInfo.InvariantCulture, out double number) ? number : 0;
}
