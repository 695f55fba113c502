using System.Reflection;

namespace Quorvik.Core;

/// <summary>Base class of managers that are components and exist once. Access them through Instance.</summary>
[Order(-31998)]
public abstract class BaseSingleton<T> : Component where T : BaseSingleton<T>
{
    static T? s_instance;
    static SingletonFlagsAttribute? s_cachedAttributes;

    /// <summary>The manager, which is found or created according to its flags; never null.</summary>
    public static T Instance => s_instance ? s_instance : FindOrCreate();

    /// <summary>Only checks; neither searches nor creates the manager.</summary>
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
        // The destroyed object may be a second copy that was rejected in OnCreate.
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

/// <summary>A manager that has to be part of a loaded scene.</summary>
[SingletonFlags(CreationFlags.None)]
public abstract class SceneSingleton<T> : BaseSingleton<T> where T : SceneSingleton<T>;

/// <summary>A manager that is found or created when first used, and survives the unloading of its scene.</summary>
[SingletonFlags(CreationFlags.AllowAutomaticCreation | CreationFlags.AllowFindObjects | CreationFlags.DontDestroyOnLoad)]
public abstract class Singleton<T> : BaseSingleton<T> where T : Singleton<T>;

/// <summary>A manager that is created when first used, and survives the unloading of its scene.</summary>
[SingletonFlags(CreationFlags.AllowAutomaticCreation | CreationFlags.DontDestroyOnLoad)]
public abstract class SingletonBehaviour<T> : BaseSingleton<T> where T : SingletonBehaviour<T>;
