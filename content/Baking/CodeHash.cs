using System.Reflection;
using System.Reflection.Emit;
using System.Security.Cryptography;
using System.Text;

namespace Content;

/// <summary>
/// Changes when the code changes that a recipe may run, and only then. It follows every method that is called from there;
/// those of the engine are not followed further, or every change of it would bake everything anew.
/// </summary>
sealed class CodeHash
{
    const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Assembly s_engine = typeof(BundleWriter).Assembly;
    static readonly Dictionary<short, OpCode> s_codes =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    readonly HashSet<Type> m_made = [];
    readonly HashSet<MethodBase> m_called = [];
    readonly Dictionary<Assembly, bool> m_isOurs = [];
    readonly Queue<MethodBase> m_next = new();
    readonly SortedSet<string> m_parts = new(StringComparer.Ordinal);

    public static string Of(params IEnumerable<Type> types)
    {
        var work = new CodeHash();
        foreach (var type in types)
        {
            work.Make(type);
            foreach (var method in MethodsOf(type)) work.Call(method);
        }
        while (work.m_next.TryDequeue(out var method)) work.m_parts.Add($"{method.DeclaringType}.{method}{work.Describe(method)}");
        return Hash(string.Concat(work.m_parts));
    }

    static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    static IEnumerable<MethodBase> MethodsOf(Type type) => type.GetMethods(Own).Cast<MethodBase>().Concat(type.GetConstructors(Own));

    void Call(MethodBase method)
    {
        if (method.DeclaringType is not { } type) return;
        if (!IsOurs(type.Assembly)) m_parts.Add(type.Assembly.FullName!);
        else if (!HoldsLiterals(type) && !IsComponent(type) && m_called.Add(method.Module.ResolveMethod(method.MetadataToken)!))
        {
            m_next.Enqueue(method.Module.ResolveMethod(method.MetadataToken)!);
            if (type.TypeInitializer is { } initialiser) Call(initialiser);
        }
    }

    /// <summary>There may be objects of this type: others call its overrides, and data is read into its fields.</summary>
    void Make(Type? type)
    {
        while (type?.HasElementType == true) type = type.GetElementType();
        if (type == null || type.IsGenericParameter) return;
        if (type.IsGenericType)
        {
            foreach (var argument in type.GetGenericArguments()) Make(argument);
            type = type.GetGenericTypeDefinition();
        }
        if (!IsOurs(type.Assembly) || HoldsLiterals(type) || IsComponent(type) || !m_made.Add(type)) return;
        foreach (var field in type.GetFields(Own))
        {
            m_parts.Add($"{type}.{field}{(field.IsLiteral ? field.GetRawConstantValue() : "")}");
            if (!field.IsStatic && type.Assembly != s_engine) Make(field.FieldType);
        }
        if (type.Assembly == s_engine) return;
        Make(type.BaseType);
        foreach (var method in MethodsOf(type))
            if (method.IsVirtual || method.IsConstructor && !method.IsStatic || IsSetter(method) || IsGarment(method)) Call(method);
    }

    /// <summary>Recipes only name them, in prefabs; what they do is the game's affair.</summary>
    static bool IsComponent(Type type) => type.IsSubclassOf(typeof(Component)) && type.Assembly != s_engine;

    /// <summary>Wardrobes find them by themselves.</summary>
    static bool IsGarment(MethodBase method) => (method as MethodInfo)?.ReturnType == typeof(Garment);

    static bool IsSetter(MethodBase method) => method.IsSpecialName && method.Name.StartsWith("set_", StringComparison.Ordinal);

    bool IsOurs(Assembly assembly)
    {
        if (!m_isOurs.TryGetValue(assembly, out bool ours))
            m_isOurs[assembly] = ours = assembly == s_engine || assembly.GetReferencedAssemblies()
                .Any(name => name.Name == s_engine.GetName().Name);
        return ours;
    }

    /// <summary>All array literals of an assembly lie in one type; whoever uses one mentions it by a hash of its content.</summary>
    static bool HoldsLiterals(Type type) =>
        (type.DeclaringType ?? type).Name.StartsWith("<PrivateImplementationDetails>", StringComparison.Ordinal);

    /// <summary>The instructions, with names instead of the numbers that every build deals out anew.</summary>
    string Describe(MethodBase method)
    {
        if (method.GetMethodBody() is not { } body) return "";
        byte[] code = body.GetILAsByteArray()!;
        var text = new StringBuilder();
        bool follow = method.DeclaringType!.Assembly != s_engine;
        if (follow) foreach (var local in body.LocalVariables) if (local.LocalType.IsValueType) Make(local.LocalType);
        for (int i = 0; i < code.Length;)
        {
            short number = code[i++];
            if (number == 0xFE) number = (short)(0xFE00 | code[i++]);
            var operand = s_codes[number].OperandType;
            text.Append(number).Append(' ');
            int length = Length(operand, code, i);
            if (IsToken(operand)) text.Append(Name(method, operand, BitConverter.ToInt32(code, i), follow));
            else text.Append(Convert.ToHexString(code, i, length));
            i += length;
        }
        return text.ToString();
    }

    static bool IsToken(OperandType operand) => operand is OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineType
        or OperandType.InlineTok or OperandType.InlineString or OperandType.InlineSig;

    static int Length(OperandType operand, byte[] code, int at) => operand switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
        _ => 4,
    };

    string Name(MethodBase method, OperandType operand, int token, bool follow)
    {
        if (operand == OperandType.InlineString) return method.Module.ResolveString(token);
        if (operand == OperandType.InlineSig) return Convert.ToHexString(method.Module.ResolveSignature(token));
        var ofType = method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null;
        var member = method.Module.ResolveMember(token, ofType, method.IsGenericMethod ? method.GetGenericArguments() : null)!;
        if (follow) Follow(member);
        return $"{member.DeclaringType}.{member}";
    }

    void Follow(MemberInfo member)
    {
        if (member is Type type)
        {
            Make(type);
            // A static class is only ever named to say that its code counts.
            if (type is { IsAbstract: true, IsSealed: true } && IsOurs(type.Assembly)) foreach (var own in MethodsOf(type)) Call(own);
        }
        else if (member is FieldInfo { IsStatic: true } field)
        {
            if (field.DeclaringType!.TypeInitializer is { } initialiser) Call(initialiser);
        }
        else if (member is MethodBase method)
        {
            Call(method);
            if (method.IsConstructor) Make(method.DeclaringType);
            else if (method.DeclaringType is { IsGenericType: true } owner) foreach (var one in owner.GetGenericArguments()) Make(one);
            if (method.IsGenericMethod) foreach (var one in method.GetGenericArguments()) Make(one);
        }
    }
}
