/// <summary>What a person's own colours are, for the materials of her body.</summary>
sealed record AvatarVisualData
{
    public Texture? SkinBaseMap { get; set; }
    public Texture? EyeColorBaseMap { get; set; }
    public Colour HairColor { get; set; }
}

/// <summary>Puts her colours into the materials of one template.</summary>
abstract class AAvatarVisualDataHandler : Component, IMaterialPropertyOverrideHandler
{
    protected static readonly NameId s_baseMap = "_BaseMap", s_baseColour = "_BaseColor";

    public Type DataType => typeof(AvatarVisualData);

    public abstract bool WillOverrideMaterialSlot(int materialSlotIndex);

    public void ApplyMaterialPropertyOverride(int materialSlotIndex, PropertySet target, object? data)
    {
        if (data is AvatarVisualData visuals && WillOverrideMaterialSlot(materialSlotIndex)) Write(materialSlotIndex, target, visuals);
    }

    protected abstract void Write(int slot, PropertySet target, AvatarVisualData visuals);
}

sealed class AvatarVisualDataBodyHandler : AAvatarVisualDataHandler
{
    public override bool WillOverrideMaterialSlot(int materialSlotIndex) => materialSlotIndex == 0;
    protected override void Write(int slot, PropertySet target, AvatarVisualData visuals) => target[s_baseMap] = visuals.SkinBaseMap;
}

sealed class AvatarVisualDataHairHandler : AAvatarVisualDataHandler
{
    public override bool WillOverrideMaterialSlot(int materialSlotIndex) => materialSlotIndex == 0;
    protected override void Write(int slot, PropertySet target, AvatarVisualData visuals) => target[s_baseColour] = visuals.HairColor;
}

/// <summary>Brows and the roots of the hair are painted on the skin, so it takes the colour of the hair as well.</summary>
sealed class AvatarVisualDataHeadHandler : AAvatarVisualDataHandler
{
    public const int SKIN_SLOT = 0, EYES_SLOT = 1, BROWS_SLOT = 2;

    public override bool WillOverrideMaterialSlot(int materialSlotIndex) => (uint)materialSlotIndex <= BROWS_SLOT;

    protected override void Write(int slot, PropertySet target, AvatarVisualData visuals)
    {
        if (slot != BROWS_SLOT) target[s_baseMap] = slot == EYES_SLOT ? visuals.EyeColorBaseMap : visuals.SkinBaseMap;
        if (slot != EYES_SLOT) target[s_baseColour] = visuals.HairColor;
    }
}
