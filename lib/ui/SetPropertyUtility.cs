namespace Quorvik.UI;

/// <summary>For properties that do something when they change: `set { if (SetPropertyUtility.Set(ref field, value)) Refresh(); }`.</summary>
public static class SetPropertyUtility
{
    /// <summary>False when the value was the same before.</summary>
    public static bool Set<T>(ref T currentValue, T newValue)
    {
        if (EqualityComparer<T>.Default.Equals(currentValue, newValue)) return false;
        currentValue = newValue;
        return true;
    }
}
