/// <summary>
/// Writes properties of the wearer, such as colours, into the materials of a template. Belongs to the same object as the template's
/// renderer.
/// </summary>
interface IMaterialPropertyOverrideHandler
{
    /// <summary>The type of the data object that this handler needs; the character stores one object of each type.</summary>
    Type DataType { get; }
    bool WillOverrideMaterialSlot(int materialSlotIndex);
    /// <param name="target">A material that belongs to this wearer alone, or property values that override a shared material.</param>
    void ApplyMaterialPropertyOverride(int materialSlotIndex, PropertySet target, object? data);
}
