namespace Quorvik.Core;

/// <summary>Where a type stands in its line of ancestors.</summary>
public static class TypeUtils
{
    /// <summary>The ancestor, or the type itself, right below the root; null when it does not descend from that.</summary>
    public static Type? GetMainSubclassType(Type type, Type rootType)
    {
        for (var one = type; one != null; one = one.BaseType)
            if (one.BaseType == rootType) return one;
        return null;
    }

    /// <summary>For "List&lt;&gt;": it is a list of whatever, or descends from one.</summary>
    public static bool IsSubclassOfRawGeneric(Type toCheck, Type generic)
    {
        for (var one = toCheck; one != null && one != typeof(object); one = one.BaseType)
            if ((one.IsGenericType ? one.GetGenericTypeDefinition() : one) == generic) return true;
        return false;
    }
}
