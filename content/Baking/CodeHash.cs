using System.Reflection;
using System.Reflection.Emit;
using System.Security.Cryptography;
using System.Text;

namespace Content;

/// <summary>
/// Changes when the code changes that a class may run, and only then. It follows everything that the class mentions;
/// the engine itself is not followed further than that, or every change of it would bake everything anew.
/// </summary>
sealed class CodeHash
{
    const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Assembly s_engine = typeof(BundleWriter).Assembly;
    static readonly Dictionary<short, OpCode> s_codes =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    readonly HashSet<Type> m_known = [];
    readonly Dictionary<Assembly, bool> m_isOurs = [];
    readonly Queue<Type> m_next = new();
    readonly SortedSet<string> m_others = new(StringComparer.Ordinal);
    readonly StringBuilder m_text = new();

    public static string Of(params IEnumerable<Type> types)
    {
        var work = new CodeHash();
        foreach (var type in types) work.Meet(type);
        var parts = new SortedDictionary<string, string>(StringComparer.Ordinal);
        while (work.m_next.TryDequeue(out var type)) parts[type.FullName!] = work.Describe(type);
        return Hash(string.Concat(parts.Select(p => p.Key + p.Value).Concat(work.m_others)));
    }

    static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    void Meet(Type? type)
    {
        while (type?.HasElementType == true) type = type.GetElementType();
        if (type == null || type.IsGenericParameter) return;
        if (type.IsGenericType)
        {
            foreach (var argument in type.GetGenericArguments()) Meet(argument);
            type = type.GetGenericTypeDefinition();
        }
        if (!IsOurs(type.Assembly)) m_others.Add(type.Assembly.FullName!);
        else if (!HoldsLiterals(type) && m_known.Add(type)) m_next.Enqueue(type);
    }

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

    string Describe(Type type)
    {
        m_text.Clear();
        bool follow = type.Assembly != s_engine;
        if (follow) Meet(type.BaseType);
        var members = new List<string>();
        foreach (var field in type.GetFields(Own))
        {
            if (follow) Meet(field.FieldType);
            members.Add(field + (field.IsLiteral ? field.GetRawConstantValue()?.ToString() : ""));
        }
        foreach (var method in type.GetMethods(Own).Cast<MethodBase>().Concat(type.GetConstructors(Own)))
            members.Add(method + Describe(method, follow));
        members.Sort(StringComparer.Ordinal);
        return Hash(string.Concat(members));
    }

    /// <summary>The instructions, with names instead of the numbers that every build deals out anew.</summary>
    string Describe(MethodBase method, bool follow)
    {
        if (method.GetMethodBody() is not { } body) return "";
        byte[] code = body.GetILAsByteArray()!;
        var text = new StringBuilder();
        if (follow) foreach (var local in body.LocalVariables) Meet(local.LocalType);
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
        if (follow)
        {
            Meet(member as Type ?? member.DeclaringType);
            if (member is MethodInfo { IsGenericMethod: true } generic)
                foreach (var argument in generic.GetGenericArguments()) Meet(argument);
        }
        return $"{member.DeclaringType}.{member}";
    }
}
