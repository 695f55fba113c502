/// <summary>A scene for posters: objects, light and a painted background.</summary>
sealed class PosterEnvironmentSet : Component
{
    /// <summary>The ID of a portrait background.</summary>
    public string Billboard { get; init; } = "";
    /// <summary>Shows the painting; when null, the background is transparent.</summary>
    public PortraitBackground? BillboardCanvas { get; init; }
    public Colour Sun { get; init; } = Colour.Hex(0xFFF0DC);
    public Colour Above { get; init; } = Colour.Hex(0xC3CEDD);
    public Colour Around { get; init; } = Colour.Hex(0xAFAEAC);
    public Colour Below { get; init; } = Colour.Hex(0x8D8271);

    /// <summary>Applies the light to the studio's camera only; the valley isn't affected.</summary>
    public void ApplyLighting(StudioEye eye)
    {
        eye.MainLight.Colour = Sun;
        var ambient = eye.Camera.Lighting!.Ambient;
        (ambient.Above, ambient.Around, ambient.Below) = (Above, Around, Below);
    }

    /// <summary>Must be called after the camera was placed.</summary>
    public void BindCameraToBillboardCanvases(Camera camera) => BillboardCanvas?.Show(Billboard, camera);
}
