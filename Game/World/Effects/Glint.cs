/// <summary>Golden sparks that mark something for the player.</summary>
static class Glint
{
    const float SeenFrom = 70;

    /// <param name="half">Half the size of the area in which they rise, in metres.</param>
    public static SceneObject Build(Vector3 at, Vector3 half) => new("Glint", at)
    {
        new ParticleEffect
        {
            Materials = { HoofSprites.Glint }, Loops = true, Duration = 4, Rate = 5, Most = 16, Life = new(1.4f, 2.6f),
            Speed = new(0.05f, 0.2f),
            Size = new(0.22f, 0.45f), Turned = true, Shape = new(EmitKind.Box, half * 2), Gravity = new(0, 0.16f, 0),
            ColourA = Colour.Hex(0xFFD36B), ColourB = Colour.Hex(0xFFF4CC), SizeOverLife = new((0, 0), (0.3f, 1), (0.7f, 0.8f), (1, 0)),
            CastsShadow = false,
        },
        new ParticleSystemProximityToggle { ToggleDistance = SeenFrom },
    };
}
