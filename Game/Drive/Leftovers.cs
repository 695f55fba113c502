using System.Reflection;
using System.Runtime.CompilerServices;
using Quorvik.Core;

/// <summary>
/// Finds destroyed scene objects that are still referenced, for example by an event listener that was never removed. Each can keep the
/// whole scene in memory. Also counts the listeners of events and finds those that are subscribed twice.
/// </summary>
static class Leftovers
{
    const int Most = 40, LongestWay = 6;
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<Type, FieldInfo[]> s_fields = [];
    static readonly Dictionary<Type, bool> s_mayHold = [];
    static readonly MethodInfo s_hasReferences =
        typeof(RuntimeHelpers).GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!;

    /// <param name="Through">The reference through which the holder itself was found.</param>
    sealed record Held(object Thing, string By, Held? Through);

    public static void Add() => Driver.Add("leftovers", "leftovers", static (_, _) => Task.FromResult<object?>(Find()));

    /// <summary>Lists the references to destroyed objects, with the number of objects that each keeps in memory, largest first.</summary>
    static object Find()
    {
        var known = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var waiting = new Queue<Held>();
        var gone = new List<Held>();
        var doubled = new List<string>();
        var bytes = new Dictionary<string, long>();
        int listeners = 0;
        bool isAmongGone = false;
        foreach (var type in OwnTypes())
            foreach (var field in type.GetFields(Own | BindingFlags.Static))
                if (!field.IsLiteral && MayHold(field.FieldType)) Look(ValueOf(field, null), $"{NameOf(type)}.{field.Name}", null);
        Walk();
        int living = known.Count;
        isAmongGone = true;
        var held = new List<(string By, int Keeps)>();
        foreach (var end in gone)
        {
            int before = known.Count;
            Look(end.Thing, end.By, end.Through);
            Walk();
            if (known.Count > before)
                held.Add(($"{NameOf(end.Thing.GetType())}, {DescribePath(end.By, end.Through)}", known.Count - before));
        }
        return new
        {
            living, listeners, doubled,
            most = known.Take(living).GroupBy(static one => one.GetType()).OrderByDescending(static kind => kind.Count()).Take(Most)
                .Select(static kind => $"{kind.Count()} {NameOf(kind.Key)}").ToArray(),
            kilobytes = bytes.OrderByDescending(static one => one.Value).Take(Most)
                .Select(static one => $"{one.Value / 1024} {one.Key}").ToArray(),
            held = held.GroupBy(static one => one.By)
                .Select(static group => new { by = group.Key, times = group.Count(), keeps = group.Sum(static one => one.Keeps) })
                .OrderByDescending(static one => one.keeps).Take(Most).ToArray(),
        };

        void Look(object? thing, string by, Held? through)
        {
            if (thing == null || !MayHold(thing.GetType())) return;
            if (thing is Array numbers && !MayHold(numbers.GetType().GetElementType()!)) Weigh(numbers, by, through);
            else if (!isAmongGone && IsGone(thing)) gone.Add(new(thing, by, through));
            // Value types have no identity, so they are always visited.
            else if (thing is ValueType || known.Add(thing)) waiting.Enqueue(new(thing, by, through));
        }

        void Weigh(Array numbers, string by, Held? through)
        {
            if (isAmongGone || !known.Add(numbers)) return;
            var kind = numbers.GetType().GetElementType()!.TypeHandle;
            string way = DescribePath(by, through);
            bytes[way] = bytes.GetValueOrDefault(way) + numbers.LongLength * RuntimeHelpers.SizeOf(kind);
        }

        void Count(Delegate[] all, string by)
        {
            if (all.Length == 1 || isAmongGone) return;
            listeners += all.Length;
            foreach (var same in all.GroupBy(ListenerOf).Where(static same => same.Count() > 1))
                doubled.Add($"{by} tells {same.First().Method.DeclaringType?.Name}.{same.First().Method.Name} {same.Count()} times");
        }

        void Walk()
        {
            while (waiting.TryDequeue(out var next))
            {
                var (thing, by, _) = next;
                if (thing is Delegate told) Count(told.GetInvocationList(), by);
                if (thing is Array array)
                {
                    foreach (object? one in array) Look(one, by, next.Through);
                    continue;
                }
                var type = thing.GetType();
                // System types such as lists are left out of the path.
                bool isOwn = !type.Namespace?.StartsWith("System", StringComparison.Ordinal) ?? true;
                foreach (var field in FieldsOf(type))
                    Look(ValueOf(field, thing), isOwn ? $"{NameOf(type)}.{field.Name}" : by, isOwn ? next : next.Through);
            }
        }
    }

    /// <summary>
    /// There is only one instance of each SimpleSingleton. For these, the method is compared instead of the instance, to find listeners
    /// that a soft restart has left behind.
    /// </summary>
    static object ListenerOf(Delegate one) =>
        one.Target != null && TypeUtils.IsSubclassOfRawGeneric(one.Target.GetType(), typeof(SimpleSingleton<>)) ? one.Method : one;

    /// <summary>Only the last steps of the path, since paths through scene objects are long.</summary>
    static string DescribePath(string by, Held? through)
    {
        var way = new List<string> { by };
        for (; through != null && way.Count < LongestWay; through = through.Through)
            if (through.By != way[^1]) way.Add(through.By);
        return string.Join(" of ", way);
    }

    static bool IsGone(object thing) => thing switch { SceneObject known => !known, Component known => !known, _ => false };

    static IEnumerable<Type> OwnTypes()
    {
        var types = new HashSet<Type>();
        Assembly[] own = [typeof(SceneObject).Assembly, typeof(TimeScaleManager).Assembly, typeof(Driver).Assembly];
        foreach (var assembly in own)
            foreach (var type in assembly.GetTypes())
                // Static fields of a generic base class exist once for each of its concrete types.
                for (var one = type; one != null && one != typeof(object); one = one.BaseType)
                    if (!one.ContainsGenericParameters) types.Add(one);
        return types;
    }

    static FieldInfo[] FieldsOf(Type type)
    {
        if (s_fields.TryGetValue(type, out var fields)) return fields;
        var all = new List<FieldInfo>();
        for (var one = type; one != null; one = one.BaseType)
            all.AddRange(one.GetFields(Own | BindingFlags.Instance).Where(static field => MayHold(field.FieldType)));
        return s_fields[type] = [.. all];
    }

    static object? ValueOf(FieldInfo field, object? thing)
    {
        try { return field.GetValue(thing); }
        catch (Exception error) when (error is TargetInvocationException or NotSupportedException or TypeInitializationException)
        {
            return null;
        }
    }

    static bool MayHold(Type type)
    {
        if (s_mayHold.TryGetValue(type, out bool may)) return may;
        return s_mayHold[type] = type != typeof(string) && !type.IsPointer && !type.IsByRefLike && HasReferences(type)
            && !typeof(MemberInfo).IsAssignableFrom(type);
    }

    static bool HasReferences(Type type) =>
        !type.IsPointer && (bool)s_hasReferences.MakeGenericMethod(type).Invoke(null, null)!;

    static string NameOf(Type type) => type.DeclaringType is { } outer ? $"{NameOf(outer)}.{type.Name}" : type.Name;
}
