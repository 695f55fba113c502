using static Palette;

/// <summary>Defines the looks of panels, cards and buttons, which the content baker draws. Lengths are in canvas units.</summary>
sealed record SurfaceLook(string Name, Colour Fill, Colour Border, float Line, float Radius)
{
    static readonly string[] s_rarities = ["white", "common", "uncommon", "rare", "epic", "legendary"];

    public static readonly IReadOnlyList<SurfaceLook> All =
    [
        // Backgrounds for text.
        new("panel", Paper, Straw, 2, 24) { Shadow = SurfaceShadow.High, Shine = 0.9f },
        new("cover", Leather, LeatherDark, 2, 24) { Shadow = SurfaceShadow.High, Shine = 0.3f },
        new("page", Paper, LeatherDark with { A = 0.5f }, 1, 16),
        new("well", Linen, Oat, 2, 16),
        new("mat", Linen, Straw with { A = 0.5f }, 1, 10)
        {
            Fills = ["white", "commonMat", "uncommonMat", "rareMat", "epicMat", "legendaryMat", "straw", "lakeLight"],
        },
        new("balloon", Milk, Ink, 2, 26) { Shadow = SurfaceShadow.Mid },
        new("menu", Milk, Straw, 2, 16) { Shadow = SurfaceShadow.Mid },

        // Shelves for products.
        new("shelf", Straw, Bark with { A = 0.6f }, 1, 8) { Shadow = SurfaceShadow.Mid, Shine = 0.5f, Lip = 12 },

        // In front of the 3D world.
        new("plate", Walnut with { A = 0.86f }, CreamSoft with { A = 0.2f }, 1, 20) { Shadow = SurfaceShadow.Low, IsPressed = true },
        new("chip", Walnut with { A = 0.86f }, CreamSoft with { A = 0.2f }, 1, 26) { Shadow = SurfaceShadow.Low, IsPressed = true },
        new("pad", Walnut with { A = 0.7f }, CreamSoft with { A = 0.35f }, 2, 70) { IsPressed = true, Fills = ["cream"] },
        new("tip", Walnut with { A = 0.96f }, Bark, 1, 12) { Shadow = SurfaceShadow.Mid },

        // Buttons.
        new("primary", Leather, LeatherDark, 2, 14) { Shadow = SurfaceShadow.Low, Shine = 0.3f, Lip = 5, IsPressed = true },
        new("secondary", Milk, Straw, 2, 14) { Shadow = SurfaceShadow.Low, Lip = 4, IsPressed = true },
        new("member", BrassLight, BrassDark, 2, 14) { Shadow = SurfaceShadow.Low, Shine = 0.5f, Lip = 4, IsPressed = true },
        new("quiet", Oat, Oat, 0, 14) { IsPressed = true },
        new("card", Milk, Oat, 2, 16) { Shadow = SurfaceShadow.Low, IsPressed = true },
        new("row", Linen, Oat, 1, 12) { IsPressed = true },
        new("field", Milk, Straw, 2, 12) { Hollow = 0.1f, IsPressed = true },
        new("tab", Oat, Oat, 2, 14) { IsPressed = true, IsOpenBelow = true },
        new("tabOpen", Linen, Oat, 2, 14) { IsOpenBelow = true },
        new("knob", Milk, Straw, 2, 16) { Shadow = SurfaceShadow.Low, IsPressed = true },
        new("disc", Straw, Walnut with { A = 0.2f }, 1, 30) { Fills = ["lakeLight", "linen", "white"] },
        new("switch", Straw, Walnut with { A = 0.25f }, 1, 20) { Hollow = 0.16f, IsPressed = true, Fills = ["good"] },
        new("key", Cream, Straw, 2, 8) { Lip = 4 },

        // Bars and labels.
        new("track", Oat, Straw, 1, 8) { Hollow = 0.16f },
        new("groove", Bark, CreamSoft with { A = 0.25f }, 1, 8) { Hollow = 0.4f },
        new("bar", Good, Walnut with { A = 0.25f }, 1, 8) { Shine = 0.55f, Fills = ["white", "good", "brass", "bad", "leather", "lake"] },
        new("tag", Common, Cream, 0, 8) { Fills = s_rarities },
        new("badge", Bad, Cream, 2, 14) { Shadow = SurfaceShadow.Low, Fills = ["good", "brassDark"] },
    ];

    public SurfaceShadow Shadow { get; init; }
    /// <summary>Strength of the light along the upper edge, and of the shadow along the upper edge of a hollow.</summary>
    public float Shine { get; init; }
    public float Hollow { get; init; }
    /// <summary>Height of the front edge that is visible below the surface.</summary>
    public float Lip { get; init; }
    /// <summary>There is no border at the bottom, so that the surface joins what is below.</summary>
    public bool IsOpenBelow { get; init; }
    /// <summary>Also creates the variants for pointed at and pressed, and the outlines for chosen and focused.</summary>
    public bool IsPressed { get; init; }
    /// <summary>Additional colours in which the surface is available; white can be tinted.</summary>
    public IReadOnlyList<string> Fills { get; init; } = [];
}

/// <summary>How high a surface seems to be above the background.</summary>
enum SurfaceShadow { None, Low, Mid, High }
