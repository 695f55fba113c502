namespace Quorvik.Core;

/// <summary>Helpers for the inheritance of types.</summary>
public static class TypeUtils
{
    /// <summary>Returns the ancestor (or the type itself) that derives directly from rootType; null if there is none.</summary>
    public static Type? GetMainSubclassType(Type type, Type rootType)
    {
        for (var one = type; one != null; one = one.BaseType)
            if (one.BaseType == rootType) return one;
        return null;
    }

    /// <summary>Whether a type is, or derives from, a generic type such as "List&lt;&gt;" with any arguments.</summary>
    public static bool IsSubclassOfRawGeneric(Type toCheck, Type generic)
    {
        for (var one = toCheck; one != null && one != typeof(object); one = one.BaseType)
            if ((one.IsGenericType ? one.GetGenericTypeDefinition() : one) == generic) return true;
        return false;
    }
}
