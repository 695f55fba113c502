using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quorvik.Graphics.MeshUtils;

/// <summary>One attribute of every vertex, wherever it lies between the others; written through, never copied.</summary>
public readonly struct VertexSlice<T>(byte[] data, int offset, int stride, int length) where T : unmanaged
{
    public int Length => length;
    public bool IsEmpty => length == 0;

    public ref T this[int vertex]
    {
        get
        {
            if ((uint)vertex >= (uint)length) throw new IndexOutOfRangeException();
            return ref MemoryMarshal.AsRef<T>(data.AsSpan(offset + vertex * stride, Unsafe.SizeOf<T>()));
        }
    }

    /// <summary>Copies values that lie in an array of their own.</summary>
    public static VertexSlice<T> Of(ReadOnlySpan<T> values) =>
        new(MemoryMarshal.AsBytes(values).ToArray(), 0, Unsafe.SizeOf<T>(), values.Length);
}
