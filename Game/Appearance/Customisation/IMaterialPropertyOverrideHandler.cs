/// <summary>Stands beside a template's renderer, and puts what the wearer is like into its materials.</summary>
interface IMaterialPropertyOverrideHandler
{
    /// <summary>The character keeps one object of each type for its handlers.</summary>
    Type DataType { get; }
    bool WillOverrideMaterialSlot(int materialSlotIndex);
    /// <param name="target">A material of the wearer's own, or values that lie over a shared one.</param>
    void ApplyMaterialPropertyOverride(int materialSlotIndex, PropertySet target, object? data);
}
