namespace Engine;

/// <summary>The few things the picture asks of a graphics interface; handles are its own numbers, 0 is none.</summary>
interface IDevice
{
    /// <summary>Can it draw at all.</summary>
    bool Draws { get; }
    /// <summary>The processor does the drawing.</summary>
    bool IsSoftware { get; }

    uint NewTexture(in TextureShape shape);
    /// <param name="row">Pixels from one row to the next.</param>
    void SendPixels(uint texture, in TextureShape shape, int level, RectInt area, ReadOnlySpan<byte> pixels, int row);
    void BuildMips(uint texture, in TextureShape shape);
    /// <summary>Sends a whole picture with all its smaller copies, or only those that the texture stores.</summary>
    void Fill(uint texture, in TextureShape shape, in TextureShape stored, ReadOnlyMemory<byte> pixels);
    /// <summary>Makes and fills such a texture beside the game; may be called on any thread. Null when that can't be.</summary>
    TextureParcel? SendBeside(in TextureShape shape, in TextureShape stored, ReadOnlyMemory<byte> pixels);
    /// <summary>Fills all levels of a texture with those of a larger one.</summary>
    void CopySteps(uint from, int firstStep, uint to, in TextureShape shape);
    /// <summary>
    /// Raw reads give colours as the eye sees them instead of linear ones; sparing ones leave out the finest steps, as Quality wants.
    /// </summary>
    void SetTexture(int unit, uint texture, in TextureShape shape, Filter filter, Wrap wrap, bool raw, bool isSparing = false);
    void FreeTexture(uint texture);

    /// <summary>A place to draw into; without a texture it is a store that can only be copied from.</summary>
    uint NewTarget(uint texture, in TextureShape shape, int depthBits, int samples);
    /// <summary>Depth only, one layer per cascade; shaders compare with it.</summary>
    uint NewShadowMaps(int size, int count, Span<uint> targets);
    /// <summary>Takes copies of depth that shaders can read.</summary>
    uint NewDepthCopy(int width, int height, out uint texture);
    void SetShadowMaps(int unit, uint texture);
    void FreeTarget(uint target);
    /// <summary>Draws go there from now on; target 0 is the window.</summary>
    void Aim(uint target, RectInt area);
    /// <summary>At once, whatever is aimed at.</summary>
    void Clear(uint target, RectInt area, Vector4? colour, bool depth);
    void Copy(uint from, RectInt source, uint to, RectInt place, bool smooth, bool depth);
    void ReadPixels(uint target, RectInt area, in TextureShape shape, Span<byte> pixels);

    uint NewBuffer();
    /// <summary>Gives it a new, empty store, so that nobody waits for draws that still use the old one.</summary>
    void SizeBuffer(uint buffer, int bytes, bool often);
    void SendBuffer(uint buffer, int offset, ReadOnlySpan<byte> data);
    void FreeBuffer(uint buffer);
    void BeginFrame();
    /// <summary>Data for draws of this frame; returns where it lies in the stream.</summary>
    int Stream(ReadOnlySpan<byte> data);
    /// <summary>Buffer number of the stream, as instances of a draw.</summary>
    uint StreamBuffer { get; }
    void SetBlock(int slot, int streamOffset, int size);

    uint NewGeometry(uint vertices, uint indices, ReadOnlySpan<int> partOffsets);
    void FreeGeometry(uint geometry);

    GpuProgram? NewProgram(string vertex, string fragment, ReadOnlySpan<string> arrays, ReadOnlySpan<string> textures, out string errors);
    void FreeProgram(GpuProgram program);
    void Use(GpuProgram program);
    /// <summary>The numbers of the program in use.</summary>
    void SetNumbers(GpuProgram program, ReadOnlySpan<Vector4> numbers);
    void SetArray(GpuProgram program, int array, ReadOnlySpan<float> numbers, int perItem);
    void SetState(in DrawState state);

    void Draw(uint geometry, uint instances, int instanceOffset, int count, in SubMesh part);
    /// <summary>One triangle that covers the target; the shader makes its corners.</summary>
    void DrawScreen();
}

/// <summary>A compiled program and where its values go.</summary>
sealed class GpuProgram(uint id, int numbers, int[] arrays)
{
    public uint Id => id;
    public int Numbers => numbers;
    public int[] Arrays => arrays;
    /// <summary>What was sent last, so that equal draws send nothing.</summary>
    public object? Sent;
    public int SentVersion;
}
