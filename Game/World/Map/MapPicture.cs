/// <summary>A round section of the painted map; drawn again when another place is set.</summary>
sealed class MapPicture : Component
{
    const int Pixels = 512;
    const float Above = 150;

    readonly MinimapRenderPass m_pass = new();
    readonly Camera m_camera = new()
    {
        Enabled = false, Orthographic = true, Near = 1, Far = 2 * Above, Target = new(Pixels, Pixels),
    };
    readonly SceneObject m_eye;

    MapPicture() => m_eye = new("Eye", turn: Angles.FromEuler(new(90, 0, 0))) { m_camera };

    /// <param name="sign">The symbol in its centre.</param>
    public static Box Build(float size, Box sign, out MapPicture picture)
    {
        picture = new();
        return new("Map")
        {
            new LayoutElement { Preferred = new(size) },
            new Box("Picture") { new RoundImage { Picture = picture.m_camera.Target, TakesPointers = false } },
            new Box("Rim")
            {
                new RadialProgressBarUIElement
                {
                    Thickness = 0.05f, Gradient = new((0, Palette.Leather)), TrueProgress = 1, TrailingProgress = 1, TakesPointers = false,
                },
            },
            sign, picture,
        };
    }

    /// <param name="half">Radius of the shown area in metres.</param>
    public void Show(Vector3 middle, float half)
    {
        m_eye.Transform.LocalPosition = middle with { Y = Above };
        m_camera.Size = half;
        m_pass.ExecutePass(m_camera);
    }

    protected override void OnDestroy() => m_camera.Target?.Dispose();
}
