namespace Quorvik.Core;

/// <summary>A manager that is a plain object; a soft restart drops it, and the next access makes a new one.</summary>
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
            SimpleSingletons.Remember(Destroy);
            return s_instance;
        }
    }

    public static bool Exists => s_instance != null;

    public static void Destroy()
    {
        s_instance?.Dispose();
        s_instance = null;
    }

    public virtual void Dispose() => GC.SuppressFinalize(this);
}

/// <summary>All plain managers that exist, so that a restart can drop them together.</summary>
public static class SimpleSingletons
{
    static readonly List<Action> s_living = [];

    public static void DestroyAll()
    {
        // The youngest first: it may still use the older ones.
        while (s_living.Count > 0)
        {
            var destroy = s_living[^1];
            s_living.RemoveAt(s_living.Count - 1);
            destroy();
        }
    }

    internal static void Remember(Action destroy) => s_living.Add(destroy);

    [AtStart]
    static void Reset() => DestroyAll();
}
