namespace Quorvik.UI;

/// <summary>For properties that react to changes: `set { if (SetPropertyUtility.Set(ref field, value)) Refresh(); }`.</summary>
public static class SetPropertyUtility
{
    /// <summary>Returns false if the value is unchanged.</summary>
    public static bool Set<T>(ref T currentValue, T newValue)
    {
        if (EqualityComparer<T>.Default.Equals(currentValue, newValue)) return false;
        currentValue = newValue;
        return true;
    }
}
