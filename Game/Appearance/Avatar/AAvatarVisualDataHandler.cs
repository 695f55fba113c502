/// <summary>Writes the colours of a person (skin, hair, eyes) into the materials of one template.</summary>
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
