/// <summary>What a person's own colours are, for the materials of her body.</summary>
sealed record AvatarVisualData
{
    public Texture? SkinBaseMap { get; set; }
    public Texture? EyeColorBaseMap { get; set; }
    public Colour HairColor { get; set; }
}
