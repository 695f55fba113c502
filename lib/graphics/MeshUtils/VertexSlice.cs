using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quorvik.Graphics.MeshUtils;

/// <summary>Gives direct access to one attribute of all vertices.</summary>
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

    /// <summary>Copies the values of an array.</summary>
    public static VertexSlice<T> Of(ReadOnlySpan<T> values) =>
        new(MemoryMarshal.AsBytes(values).ToArray(), 0, Unsafe.SizeOf<T>(), values.Length);
}
