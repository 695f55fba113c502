/// <summary>One colour for all materials of a character.</summary>
sealed record BaseColourOverrideData(Colour BaseColour);

/// <summary>Applies the colour to one material. This game doesn't use it.</summary>
sealed class BaseColourOverrideHandler : Component, IMaterialPropertyOverrideHandler
{
    static readonly NameId s_baseColour = "_BaseColor";

    public int MaterialSlotIndex { get; init; }
    public Type DataType => typeof(BaseColourOverrideData);

    public bool WillOverrideMaterialSlot(int materialSlotIndex) => materialSlotIndex == MaterialSlotIndex;

    public void ApplyMaterialPropertyOverride(int materialSlotIndex, PropertySet target, object? data)
    {
        if (data is BaseColourOverrideData colour) target[s_baseColour] = colour.BaseColour;
    }
}
