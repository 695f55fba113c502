using System.IO.Compression;
using System.Security.Cryptography;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// A bundle on disk: a header, the assets, and a list of them at the end. The header contains a hash of everything after it.
/// </summary>
sealed class BundleFile
{
    public const int Version = 1, HashAt = 8, HashedFrom = 24, HeadLength = 64, HashLength = 16;
    public static ReadOnlySpan<byte> Mark => "BNDL"u8;

    readonly SafeFileHandle? m_handle;
    readonly byte[]? m_memory;
    readonly Dictionary<string, BundleEntry> m_entries = [];
    int m_users = 1;

    public string Name { get; }
    public string Hash { get; }
    public IReadOnlyList<string> Needs { get; }
    public IReadOnlyList<string> Assets { get; }

    public BundleFile(string path) : this(OpenFile(path), null) { }

    /// <summary>Uses a file that was read into memory.</summary>
    public BundleFile(byte[] memory) : this(null, memory) { }

    BundleFile(SafeFileHandle? handle, byte[]? memory)
    {
        (m_handle, m_memory) = (handle, memory);
        try
        {
            Span<byte> head = stackalloc byte[HeadLength];
            Read(head, 0);
            if (!head.StartsWith(Mark)) throw new InvalidDataException("it is not a bundle");
            if (BitConverter.ToInt32(head[4..]) != Version) throw new InvalidDataException("another version of the game has written it");
            Hash = Convert.ToHexStringLower(head.Slice(HashAt, HashLength));
            var list = new byte[BitConverter.ToInt32(head[(HashedFrom + 8)..])];
            Read(list, BitConverter.ToInt64(head[HashedFrom..]));
            using var reader = new BinaryReader(new MemoryStream(list));
            Name = reader.ReadString();
            Needs = ReadAll(reader, r => r.ReadString());
            var entries = ReadAll(reader, BundleEntry.Read);
            foreach (var entry in entries) m_entries.Add(entry.Name, entry);
            Assets = [.. entries.Select(entry => entry.Name)];
        }
        catch
        {
            m_handle?.Dispose();
            throw;
        }
    }

    /// <summary>Reads the whole file and computes its hash.</summary>
    public static string HashOf(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, 1 << 20) { Position = HashedFrom };
        return Convert.ToHexStringLower(SHA256.HashData(file).AsSpan(0, HashLength));
    }

    public BundleEntry? Find(string name) => m_entries.GetValueOrDefault(name);

    /// <summary>Fills the span with the unpacked asset. Safe to call on any thread.</summary>
    public void Read(BundleEntry entry, Span<byte> into)
    {
        if (entry.Stored == entry.Length)
        {
            Read(into, entry.Offset);
            return;
        }
        var packed = Buffers.Rent(entry.Stored);
        try
        {
            Read(packed.Span, entry.Offset);
            if (!BrotliDecoder.TryDecompress(packed.Span, into, out int written) || written != into.Length)
                throw new InvalidDataException("it does not unpack");
        }
        finally { Buffers.Return(packed); }
    }

    /// <summary>Keeps the file open until Leave is called; false when it is already closed.</summary>
    public bool TryEnter()
    {
        for (int users = m_users; users > 0; users = m_users)
            if (Interlocked.CompareExchange(ref m_users, users + 1, users) == users) return true;
        return false;
    }

    public void Leave()
    {
        if (Interlocked.Decrement(ref m_users) == 0) m_handle?.Dispose();
    }

    /// <summary>Reads bytes as they are stored in the file. Safe to call on any thread.</summary>
    public void Read(Span<byte> into, long at)
    {
        if (m_memory != null)
        {
            if (at < 0 || at + into.Length > m_memory.Length) throw new EndOfStreamException("it ends too early");
            m_memory.AsSpan((int)at, into.Length).CopyTo(into);
            return;
        }
        while (into.Length > 0)
        {
            int count = RandomAccess.Read(m_handle!, into, at);
            if (count == 0) throw new EndOfStreamException("it ends too early");
            into = into[count..];
            at += count;
        }
    }

    static SafeFileHandle OpenFile(string path) =>
        File.OpenHandle(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, FileOptions.RandomAccess);

    static List<T> ReadAll<T>(BinaryReader reader, Func<BinaryReader, T> read)
    {
        var all = new List<T>();
        for (int left = reader.ReadInt32(); left > 0; left--) all.Add(read(reader));
        return all;
    }
}

/// <summary>Where an asset is stored in its file. It is packed if Stored differs from Length.</summary>
sealed record BundleEntry(string Name, string Kind, long Offset, int Stored, int Length)
{
    public static BundleEntry Read(BinaryReader from) =>
        new(from.ReadString(), from.ReadString(), from.ReadInt64(), from.ReadInt32(), from.ReadInt32());

    public void Write(BinaryWriter into)
    {
        into.Write(Name);
        into.Write(Kind);
        into.Write(Offset);
        into.Write(Stored);
        into.Write(Length);
    }
}
