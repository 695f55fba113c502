namespace Engine;

/// <summary>Used when there is no window: accepts all calls and draws nothing.</summary>
sealed class NoDevice : IDevice
{
    uint m_last;
    readonly GpuProgram m_program = new(0, -1, new int[64]);

    public bool Draws => false;
    public bool IsSoftware => false;

    public uint NewTexture(in TextureShape shape) => ++m_last;
    public void SendPixels(uint texture, in TextureShape shape, int level, RectInt area, ReadOnlySpan<byte> pixels, int row) { }
    public void BuildMips(uint texture, in TextureShape shape) { }
    public void Fill(uint texture, in TextureShape shape, in TextureShape stored, ReadOnlyMemory<byte> pixels) { }
    public TextureParcel? SendBeside(in TextureShape shape, in TextureShape stored, ReadOnlyMemory<byte> pixels) => null;
    public void SetTexture(int unit, uint texture, in TextureShape shape, Filter filter, Wrap wrap, bool raw, bool isSparing) { }
    public void FreeTexture(uint texture) { }

    public uint NewTarget(uint texture, in TextureShape shape, int depthBits, int samples) => ++m_last;
    public uint NewShadowMaps(int size, int count, Span<uint> targets) => ++m_last;
    public uint NewDepthCopy(int width, int height, out uint texture) => texture = ++m_last;
    public void SetShadowMaps(int unit, uint texture) { }
    public void FreeTarget(uint target) { }
    public void SetTarget(uint target, RectInt area) { }
    public void Clear(uint target, RectInt area, Vector4? colour, bool depth) { }
    public void Copy(uint from, RectInt source, uint to, RectInt place, bool smooth, bool depth) { }
    public void ReadPixels(uint target, RectInt area, in TextureShape shape, Span<byte> pixels) => pixels.Clear();

    public uint NewBuffer() => ++m_last;
    public void SizeBuffer(uint buffer, int bytes, bool often) { }
    public void SendBuffer(uint buffer, int offset, ReadOnlySpan<byte> data) { }
    public void FreeBuffer(uint buffer) { }
    public void BeginFrame() { }
    public int Stream(ReadOnlySpan<byte> data) => 0;
    public uint StreamBuffer => 0;
    public void SetBlock(int slot, int streamOffset, int size) { }

    public uint NewGeometry(uint vertices, uint indices, ReadOnlySpan<int> partOffsets) => ++m_last;
    public void FreeGeometry(uint geometry) { }

    public GpuProgram? NewProgram(string vertex, string fragment, ReadOnlySpan<string> arrays, ReadOnlySpan<string> textures,
        out string errors)
    {
        errors = "";
        return m_program;
    }
    public void FreeProgram(GpuProgram program) { }
    public void Use(GpuProgram program) { }
    public void SetNumbers(GpuProgram program, ReadOnlySpan<Vector4> numbers) { }
    public void SetArray(GpuProgram program, int array, ReadOnlySpan<float> numbers, int perItem) { }
    public void SetState(in DrawState state) { }
    public void Draw(uint geometry, uint instances, int instanceOffset, int count, in SubMesh part) { }
    public void DrawScreen() { }
}
