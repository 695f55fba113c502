using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;

/// <summary>
/// Reads rows that the baker has already validated. System.Text.Json would compile code for each type of row at its first use, which takes
/// longer than reading all tables with reflection, as it is done here.
/// </summary>
static class RowReader
{
    static readonly JsonDocumentOptions s_options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };
    static readonly ConcurrentDictionary<Type, Dictionary<string, PropertyInfo>> s_fields = new();

    public static Array Read(string text, Type rowType)
    {
        using var document = JsonDocument.Parse(text, s_options);
        return List(document.RootElement, rowType);
    }

    static Array List(JsonElement list, Type type)
    {
        var all = Array.CreateInstance(type, list.GetArrayLength());
        int i = 0;
        foreach (var one in list.EnumerateArray()) all.SetValue(Value(one, type), i++);
        return all;
    }

    static object? Value(JsonElement value, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        return value.ValueKind switch
        {
            JsonValueKind.Null => null,
            JsonValueKind.True or JsonValueKind.False => value.GetBoolean(),
            JsonValueKind.Number => Number(value, type),
            JsonValueKind.String => type.IsEnum ? Enum.Parse(type, value.GetString()!, ignoreCase: true) : value.GetString(),
            JsonValueKind.Array => List(value, type.GetGenericArguments()[0]),
            _ => type.IsValueType ? Construct(value, type) : Filled(value, type),
        };
    }

    static object Number(JsonElement value, Type type) => Type.GetTypeCode(type) switch
    {
        // Cast to object, because otherwise all branches would be converted to float.
        TypeCode.Int32 => (object)value.GetInt32(),
        TypeCode.Int64 => value.GetInt64(),
        TypeCode.Single => value.GetSingle(),
        _ => throw new NotSupportedException($"Rows can't contain values of the type {type.Name}."),
    };

    /// <summary>Properties that are missing in the file keep their default value.</summary>
    static object Filled(JsonElement value, Type type)
    {
        var fields = s_fields.GetOrAdd(type, static type => type.GetProperties().Where(static field => field.CanWrite)
            .ToDictionary(static field => field.Name, StringComparer.OrdinalIgnoreCase));
        object made = Activator.CreateInstance(type)!;
        foreach (var part in value.EnumerateObject())
            if (fields.TryGetValue(part.Name, out var field)) field.SetValue(made, Value(part.Value, field.PropertyType));
        return made;
    }

    /// <summary>Creates a value by its constructor, for small types without settable properties.</summary>
    static object Construct(JsonElement value, Type type)
    {
        var make = type.GetConstructors()[0];
        var needs = make.GetParameters();
        object?[] values = Array.ConvertAll(needs, static one => one.HasDefaultValue ? one.DefaultValue : null);
        foreach (var part in value.EnumerateObject())
        {
            int i = Array.FindIndex(needs, one => part.Name.Equals(one.Name, StringComparison.OrdinalIgnoreCase));
            values[i] = Value(part.Value, needs[i].ParameterType);
        }
        return make.Invoke(values);
    }
}
