namespace Engine.Tests;

/// <summary>A test that draws; it is skipped without a screen.</summary>
sealed class PictureFactAttribute : FactAttribute
{
    public PictureFactAttribute()
    {
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))) Skip = "There is no screen.";
    }
}

/// <summary>An application with a small window.</summary>
sealed class PictureApp : IDisposable
{
    readonly IDisposable m_app;

    public PictureApp() =>
        m_app = App.Start(new("test", "1") { Size = new(160, 90), DataFolder = Directory.CreateTempSubdirectory("hx-test-").FullName });

    /// <summary>Returns a pixel of a texture as four bytes.</summary>
    public static Colour32 At(RenderTexture picture, int x, int y)
    {
        var pixel = picture.Read(new(x, y, 1, 1)).Pixels();
        return new(pixel[0], pixel[1], pixel[2], pixel[3]);
    }

    public void Dispose() => m_app.Dispose();
}
