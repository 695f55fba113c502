namespace Quorvik.Core;

/// <summary>Base class of managers that are plain objects. A soft restart disposes them, and the next access creates a new one.</summary>
public abstract class SimpleSingleton<T> : IDisposable where T : SimpleSingleton<T>, new()
{
    static T? s_instance;

    protected SimpleSingleton()
    {
        if (s_instance != null)
            throw new InvalidOperationException(
                $"Singleton {typeof(T).FullName} already exist! Are you trying to instantiate it manually?");
    }

    public static T Instance
    {
        get
        {
            if (s_instance != null) return s_instance;
            s_instance = new();
            SimpleSingletons.Remember(typeof(T), Destroy);
            return s_instance;
        }
    }

    public static bool Exists => s_instance != null;

    public static void Destroy()
    {
        if (s_instance == null) return;
        s_instance.Dispose();
        Listeners.End(s_instance);
        s_instance = null;
    }

    public virtual void Dispose() => GC.SuppressFinalize(this);
}

/// <summary>All existing plain managers, so that a restart can dispose them.</summary>
public static class SimpleSingletons
{
    static readonly List<(Type Type, Action Destroy)> s_living = [];

    /// <summary>Returns the types of the disposed managers.</summary>
    public static List<Type> DestroyAll()
    {
        var destroyed = new List<Type>();
        // The newest come first, because they may use older ones.
        while (s_living.Count > 0)
        {
            var (type, destroy) = s_living.PopLast();
            destroy();
            destroyed.Add(type);
        }
        return destroyed;
    }

    internal static void Remember(Type type, Action destroy) => s_living.Add((type, destroy));

    [AtStart]
    static void Reset() => DestroyAll();
}
