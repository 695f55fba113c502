/// <summary>Also sets the colour of the hair, because brows and hairline are painted on the skin of the head.</summary>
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
