using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quorvik.Graphics.MeshUtils;

/// <summary>Values at equal distances in memory.</summary>
readonly ref struct Strided(Span<byte> data, int offset, int stride)
{
    readonly Span<byte> m_data = data;
    readonly int m_offset = offset, m_stride = stride;

    public static void Copy(Strided from, Strided to, int size, int count)
    {
        switch (size)
        {
            case 4: Copy<int>(from, to, count); break;
            case 8: Copy<long>(from, to, count); break;
            case 12: Copy<Vector3>(from, to, count); break;
            case 16: Copy<Vector4>(from, to, count); break;
            default:
                for (int i = 0; i < count; i++)
                    from.m_data.Slice(from.m_offset + i * from.m_stride, size).CopyTo(to.m_data[(to.m_offset + i * to.m_stride)..]);
                break;
        }
    }

    /// <summary>Writes the same bytes repeatedly.</summary>
    public static void Fill(ReadOnlySpan<byte> value, Strided to, int count)
    {
        for (int i = 0; i < count; i++) value.CopyTo(to.m_data[(to.m_offset + i * to.m_stride)..]);
    }

    static void Copy<T>(Strided from, Strided to, int count) where T : unmanaged
    {
        if (count == 0) return;
        // If the last values are within the array, all are.
        int size = Unsafe.SizeOf<T>();
        _ = from.m_data.Slice(from.m_offset + (count - 1) * from.m_stride, size);
        _ = to.m_data.Slice(to.m_offset + (count - 1) * to.m_stride, size);
        ref byte source = ref Unsafe.Add(ref MemoryMarshal.GetReference(from.m_data), from.m_offset);
        ref byte destination = ref Unsafe.Add(ref MemoryMarshal.GetReference(to.m_data), to.m_offset);
        for (int i = 0; i < count; i++)
            Unsafe.WriteUnaligned(ref Unsafe.Add(ref destination, i * to.m_stride),
                Unsafe.ReadUnaligned<T>(ref Unsafe.Add(ref source, i * from.m_stride)));
    }
}
