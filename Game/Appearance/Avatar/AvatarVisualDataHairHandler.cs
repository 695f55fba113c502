sealed class AvatarVisualDataHairHandler : AAvatarVisualDataHandler
{
    public override bool WillOverrideMaterialSlot(int materialSlotIndex) => materialSlotIndex == 0;
    protected override void Write(int slot, PropertySet target, AvatarVisualData visuals) => target[s_baseColour] = visuals.HairColor;
}
