using System.Runtime.InteropServices;

namespace Quorvik.Core;

/// <summary>128-bit hashes.</summary>
public static class HashUtils
{
    /// <summary>Uses the first 16 bytes in little-endian order.</summary>
    public static UInt128 ByteArrayToHash128(ReadOnlySpan<byte> buffer) => MemoryMarshal.Read<UInt128>(buffer);

    public static UInt128 GenerateHash()
    {
        Span<byte> bytes = stackalloc byte[16];
        Guid.NewGuid().TryWriteBytes(bytes);
        return ByteArrayToHash128(bytes);
    }
}
