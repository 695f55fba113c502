/// <summary>An effect around a horse, such as its sprint trail, as opposed to tack. Belongs to the root of its template.</summary>
abstract class AHorseCosmeticMaterialOverrideHandler : Component, IMaterialPropertyOverrideHandler
{
    public abstract Type DataType { get; }
    public abstract bool WillOverrideMaterialSlot(int materialSlotIndex);
    public abstract void ApplyMaterialPropertyOverride(int materialSlotIndex, PropertySet? target, object? data);

    /// <summary>Called when the effect is put on a horse. The controller is null for a horse in a menu.</summary>
    public abstract void Init(Horse3DInstance horseInstance, GameHorseController? gameHorseController);
    public abstract void InitPreview();
    public abstract void Dispose();

    void IMaterialPropertyOverrideHandler.ApplyMaterialPropertyOverride(int materialSlotIndex, PropertySet target, object? data) =>
        ApplyMaterialPropertyOverride(materialSlotIndex, target, data);

    protected override void OnDestroy() => Dispose();
}
