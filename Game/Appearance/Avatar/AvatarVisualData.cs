/// <summary>The colours of a person's body, for its materials.</summary>
sealed record AvatarVisualData
{
    public Texture? SkinBaseMap { get; set; }
    public Texture? EyeColorBaseMap { get; set; }
    public Colour HairColor { get; set; }
}
