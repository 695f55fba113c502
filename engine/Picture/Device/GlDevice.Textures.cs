using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Textures.</summary>
sealed unsafe partial class GlDevice
{
    const int DecodeColours = 0x8A48, SkipDecode = 0x8A4A, Slant = 0x84FE;

    readonly GlTextures m_textures;
    readonly TextureSender? m_sender;
    readonly bool m_canReadRaw, m_canSlant;
    readonly uint[] m_samplers = new uint[2 * 3 * 2 * 2];
    int m_mipsLeftOut;
    readonly (uint Texture, uint Sampler)[] m_units = new (uint, uint)[GpuUnits.Count];

    public uint NewTexture(in TextureShape shape)
    {
        using var time = GraphicsTime.Measure();
        return m_textures.New(shape);
    }

    public void SendPixels(uint texture, in TextureShape shape, int level, RectInt area, ReadOnlySpan<byte> pixels, int row)
    {
        using var time = GraphicsTime.Measure();
        m_textures.Send(texture, shape, level, area, pixels, row);
    }

    public void BuildMips(uint texture, in TextureShape shape)
    {
        using var time = GraphicsTime.Measure();
        // For its own mipmaps, a software driver would first compile a program.
        if (IsSoftware && Mipmaps.CanMake(shape)) m_textures.ComputeMips(texture, shape);
        else m_textures.BuildMips(texture, shape);
    }

    public void Fill(uint texture, in TextureShape shape, in TextureShape stored, ReadOnlyMemory<byte> pixels)
    {
        using var time = GraphicsTime.Measure();
        m_textures.Fill(texture, shape, stored, pixels);
    }

    public TextureParcel? SendBeside(in TextureShape shape, in TextureShape stored, ReadOnlyMemory<byte> pixels) =>
        m_sender?.Send(shape, stored, pixels);

    public void SetTexture(int unit, uint texture, in TextureShape shape, Filter filter, Wrap wrap, bool raw, bool isSparing)
    {
        uint sampler = Sampler(filter, wrap, raw && m_canReadRaw, isSparing);
        if (m_units[unit] == (texture, sampler)) return;
        if (m_units[unit].Texture != texture)
        {
            m_gl.ActiveTexture(TextureUnit.Texture0 + unit);
            m_gl.BindTexture(GlTextures.Kind(shape), texture);
        }
        if (m_units[unit].Sampler != sampler) m_gl.BindSampler((uint)unit, sampler);
        m_units[unit] = (texture, sampler);
    }

    public void FreeTexture(uint texture)
    {
        m_gl.DeleteTexture(texture);
        for (int i = 0; i < m_units.Length; i++) if (m_units[i].Texture == texture) m_units[i].Texture = 0;
    }

    uint Sampler(Filter filter, Wrap wrap, bool raw, bool isSparing)
    {
        int index = (((int)filter * 3 + (int)wrap) * 2 + (raw ? 1 : 0)) * 2 + (isSparing ? 1 : 0);
        if (m_samplers[index] != 0) return m_samplers[index];
        uint sampler = m_gl.GenSampler();
        // A software driver needs twice as long to mix two mipmaps, so it uses the nearer one.
        var small = filter == Filter.Sharp ? TextureMinFilter.NearestMipmapNearest
            : IsSoftware ? TextureMinFilter.LinearMipmapNearest : TextureMinFilter.LinearMipmapLinear;
        var beyond = wrap switch
        {
            Wrap.Repeat => TextureWrapMode.Repeat,
            Wrap.Clamp => TextureWrapMode.ClampToEdge,
            _ => TextureWrapMode.MirroredRepeat,
        };
        m_gl.SamplerParameter(sampler, SamplerParameterI.MinFilter, (int)small);
        m_gl.SamplerParameter(sampler, SamplerParameterI.MagFilter,
            (int)(filter == Filter.Sharp ? TextureMagFilter.Nearest : TextureMagFilter.Linear));
        m_gl.SamplerParameter(sampler, SamplerParameterI.WrapS, (int)beyond);
        m_gl.SamplerParameter(sampler, SamplerParameterI.WrapT, (int)beyond);
        m_gl.SamplerParameter(sampler, SamplerParameterI.WrapR, (int)beyond);
        if (raw) m_gl.SamplerParameter(sampler, (SamplerParameterI)DecodeColours, SkipDecode);
        if (m_canSlant && filter == Filter.Smooth) m_gl.SamplerParameter(sampler, (SamplerParameterF)Slant, 4f);
        if (isSparing) m_gl.SamplerParameter(sampler, SamplerParameterF.MinLod, (float)m_mipsLeftOut);
        return m_samplers[index] = sampler;
    }

    /// <summary>Large textures of materials are drawn with a lower resolution; small ones keep theirs.</summary>
    void LeaveOutMips(int count)
    {
        if (count == m_mipsLeftOut) return;
        m_mipsLeftOut = count;
        for (int i = 1; i < m_samplers.Length; i += 2)
            if (m_samplers[i] != 0) m_gl.SamplerParameter(m_samplers[i], SamplerParameterF.MinLod, (float)count);
    }
}
