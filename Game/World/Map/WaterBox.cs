/// <summary>A part of the river or lake; its top is the surface of the water.</summary>
/// <param name="LowTop">Height of the surface while the water is low.</param>
readonly record struct WaterBox(Vector3 Centre, Vector3 Size, float Heading, float LowTop)
{
    public WaterBox WhenLow() => this with { Centre = Centre with { Y = LowTop - Size.Y / 2 } };
}
