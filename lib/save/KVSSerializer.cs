using MessagePack;
using MessagePack.Formatters;

namespace Quorvik.Core.KVS;

/// <summary>Turns what is saved into bytes, packed when they are many, and back.</summary>
public static class KVSSerializer
{
    static readonly MessagePackSerializerOptions s_options = new MessagePackSerializerOptions(new Bridge())
        .WithCompression(MessagePackCompression.Lz4BlockArray)
        .WithSecurity(MessagePackSecurity.UntrustedData.WithMaximumDecompressedSize(ChunkFormat.LargestSave));

    public static byte[] Serialize(ASaved data) => MessagePackSerializer.Serialize(data, s_options);

    /// <summary>Members that the bytes don't have stay as they are.</summary>
    public static void Deserialize(byte[] bytes, ASaved into) =>
        MessagePackSerializer.Deserialize<ASaved>(bytes, s_options.WithResolver(new Bridge { Target = into }));

    /// <summary>The same record again, which belongs to nothing yet.</summary>
    public static T Copy<T>(T record) where T : ARecord, new()
    {
        var copy = new T();
        Deserialize(Serialize(record), copy);
        return copy;
    }

    /// <summary>Lets the package do the packing, and our own objects write and read themselves.</summary>
    internal sealed class Bridge : IFormatterResolver, IMessagePackFormatter<ASaved?>
    {
        public ASaved? Target { get; init; }

        public IMessagePackFormatter<T>? GetFormatter<T>() => this as IMessagePackFormatter<T>;

        public void Serialize(ref MessagePackWriter writer, ASaved? value, MessagePackSerializerOptions options) =>
            value!.Write(ref writer);

        public ASaved Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
        {
            Target!.Read(ref reader);
            return Target;
        }
    }
}
