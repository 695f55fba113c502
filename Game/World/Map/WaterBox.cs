/// <summary>A piece of river or lake; its upper side is the surface.</summary>
/// <param name="LowTop">Where the surface is in a dry summer.</param>
readonly record struct WaterBox(Vector3 Centre, Vector3 Size, float Heading, float LowTop)
{
    public WaterBox WhenLow() => this with { Centre = Centre with { Y = LowTop - Size.Y / 2 } };
}
