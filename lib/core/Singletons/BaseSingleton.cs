using System.Reflection;

namespace Quorvik.Core;

/// <summary>A manager that is a component and exists once; reached through Instance.</summary>
[Order(-31998)]
public abstract class BaseSingleton<T> : Component where T : BaseSingleton<T>
{
    static T? s_instance;
    static SingletonFlagsAttribute? s_cachedAttributes;

    /// <summary>The manager, found or created as its flags allow; never null.</summary>
    public static T Instance => s_instance ? s_instance : FindOrCreate();

    /// <summary>Neither searches nor creates.</summary>
    public static bool Exists => s_instance;

    public static SingletonFlagsAttribute CachedAttributes => s_cachedAttributes ??=
        typeof(T).GetCustomAttribute<SingletonFlagsAttribute>(inherit: true)
        ?? throw new AccessViolationException($"Creating Singleton: {typeof(T).Name}. Singleton is missing SingletonFlagsAttribute!");

    protected override void OnCreate()
    {
        if (s_instance && s_instance != this)
        {
            Destroy();
            throw new AccessViolationException($"Multiple instances of singleton (type:{typeof(T).Name}) detected! Very strange!");
        }
        s_instance = (T)this;
        if (CachedAttributes.CreationProperties.HasFlag(CreationFlags.DontDestroyOnLoad)) Scenes.Kept.Add(Owner);
    }

    protected override void OnDestroy()
    {
        // A copy that was turned away must not take the real one with it.
        if (s_instance == this) s_instance = null;
    }

    static T FindOrCreate()
    {
        var flags = CachedAttributes.CreationProperties;
        if (flags.HasFlag(CreationFlags.AllowFindObjects) && Find() is { } found) return s_instance = found;
        if (!flags.HasFlag(CreationFlags.AllowAutomaticCreation))
            throw new AccessViolationException(
                $"Creating Singleton: {typeof(T).Name} these should be instantiated in the scene not at runtime");
        var created = Activator.CreateInstance<T>();
        Scenes.Active.Add(new SceneObject(typeof(T).Name) { created });
        return s_instance = created;
    }

    static T? Find()
    {
        var all = new List<T>();
        Scenes.FindAll(all);
        if (all.Count < 2) return all.FirstOrDefault();
        string owners = string.Join(", ", all.Select(one => one.Owner.Name));
        throw new AccessViolationException($"Multiple instances of {typeof(T).Name} attached to {owners} objects: ");
    }
}

/// <summary>A manager that must stand in a loaded scene.</summary>
[SingletonFlags(CreationFlags.None)]
public abstract class SceneSingleton<T> : BaseSingleton<T> where T : SceneSingleton<T>;

/// <summary>A manager that is found or created, and outlives its scene.</summary>
[SingletonFlags(CreationFlags.AllowAutomaticCreation | CreationFlags.AllowFindObjects | CreationFlags.DontDestroyOnLoad)]
public abstract class Singleton<T> : BaseSingleton<T> where T : Singleton<T>;

/// <summary>A manager that is created when first asked for, and outlives its scene.</summary>
[SingletonFlags(CreationFlags.AllowAutomaticCreation | CreationFlags.DontDestroyOnLoad)]
public abstract class SingletonBehaviour<T> : BaseSingleton<T> where T : SingletonBehaviour<T>;
