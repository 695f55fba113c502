using Game;

/// <summary>A place for posters: its things, its light, and what is painted behind them.</summary>
sealed class PosterEnvironmentSet : Component
{
    /// <summary>One of the portrait backgrounds.</summary>
    public string Billboard { get; init; } = "";
    /// <summary>What it is painted on; without one the picture is clear.</summary>
    public PortraitBackground? BillboardCanvas { get; init; }
    public Colour Sun { get; init; } = Colour.Hex(0xFFF0DC);
    public Colour Above { get; init; } = Colour.Hex(0xC3CEDD);
    public Colour Around { get; init; } = Colour.Hex(0xAFAEAC);
    public Colour Below { get; init; } = Colour.Hex(0x8D8271);

    /// <summary>The light belongs to the studio's camera; the valley keeps its own.</summary>
    public void ApplyLighting(StudioEye eye)
    {
        eye.MainLight.Colour = Sun;
        var ambient = eye.Camera.Lighting!.Ambient;
        (ambient.Above, ambient.Around, ambient.Below) = (Above, Around, Below);
    }

    /// <summary>After the camera has found its place.</summary>
    public void BindCameraToBillboardCanvases(Camera camera) => BillboardCanvas?.Show(Billboard, camera);
}
