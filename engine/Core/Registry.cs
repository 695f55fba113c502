using System.Reflection;

namespace Engine;

/// <summary>
/// Finds all static methods marked with [Prefab], [Scene] or [AtStart], in the engine and in all assemblies that use it.
/// </summary>
static class Registry
{
    static readonly HashSet<Assembly> s_read = [];
    static readonly Dictionary<string, MethodInfo> s_prefabs = [], s_scenes = [];
    static readonly List<Action> s_atStart = [];

    /// <summary>Reads the assemblies that were loaded since the last call; the engine comes first.</summary>
    public static void Read()
    {
        Read(typeof(Registry).Assembly);
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (UsesEngine(assembly)) Read(assembly);
    }

    public static void RunAtStart()
    {
        foreach (var method in s_atStart) method();
    }

    public static Func<SceneObject>? Prefab(string name) => PrefabMethod<Func<SceneObject>>(name, arguments: 0);
    public static Func<string, SceneObject>? PrefabFamily(string name) => PrefabMethod<Func<string, SceneObject>>(name, arguments: 1);

    static T? PrefabMethod<T>(string name, int arguments) where T : Delegate =>
        s_prefabs.TryGetValue(name, out var method) && method.GetParameters().Length == arguments ? method.CreateDelegate<T>() : null;

    public static bool HasScene(string name) => s_scenes.ContainsKey(name);

    public static Func<Scene, Task> Scene(string name)
    {
        if (!s_scenes.TryGetValue(name, out var method))
            throw new ArgumentException($"There is no scene \"{name}\"; there are {string.Join(", ", s_scenes.Keys.Order())}.");
        if (method.ReturnType == typeof(Task)) return method.CreateDelegate<Func<Scene, Task>>();
        var build = method.CreateDelegate<Action<Scene>>();
        return scene =>
        {
            build(scene);
            return Task.CompletedTask;
        };
    }

    static bool UsesEngine(Assembly assembly)
    {
        string engine = typeof(Registry).Assembly.GetName().Name!;
        foreach (var name in assembly.GetReferencedAssemblies())
            if (name.Name == engine) return true;
        return false;
    }

    static void Read(Assembly assembly)
    {
        if (!s_read.Add(assembly)) return;
        foreach (var name in assembly.GetReferencedAssemblies())
            if (Assembly.Load(name) is var used && UsesEngine(used)) Read(used);
        const BindingFlags Any = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var type in assembly.GetTypes())
        {
            // Skips types that the compiler has generated.
            if (type.Name[0] == '<') continue;
            foreach (var method in type.GetMethods(Any))
                if (method.IsDefined(typeof(Attribute), false)) Read(method);
        }
    }

    static void Read(MethodInfo method)
    {
        if (method.GetCustomAttribute<AtStartAttribute>() != null) s_atStart.Add(method.CreateDelegate<Action>());
        if (method.GetCustomAttribute<PrefabAttribute>() is { } prefab) List(s_prefabs, prefab.Name, method);
        if (method.GetCustomAttribute<SceneAttribute>() is { } scene) List(s_scenes, scene.Name, method);
    }

    static void List(Dictionary<string, MethodInfo> into, string name, MethodInfo method)
    {
        if (!into.TryAdd(name, method))
            throw new InvalidOperationException(
                $"\"{name}\" is taken: {method.DeclaringType}.{method.Name}, {into[name].DeclaringType}.{into[name].Name}.");
    }
}
