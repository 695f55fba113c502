/// <summary>Something that a horse has on without wearing it, such as its trail. Stands on the root of its template.</summary>
abstract class AHorseCosmeticMaterialOverrideHandler : Component, IMaterialPropertyOverrideHandler
{
    public abstract Type DataType { get; }
    public abstract bool WillOverrideMaterialSlot(int materialSlotIndex);
    public abstract void ApplyMaterialPropertyOverride(int materialSlotIndex, PropertySet? target, object? data);

    /// <summary>The horse has it on from now on; a horse without a controller is in a menu.</summary>
    public abstract void Init(Horse3DInstance horseInstance, GameHorseController? gameHorseController);
    public abstract void InitPreview();
    public abstract void Dispose();

    void IMaterialPropertyOverrideHandler.ApplyMaterialPropertyOverride(int materialSlotIndex, PropertySet target, object? data) =>
        ApplyMaterialPropertyOverride(materialSlotIndex, target, data);

    protected override void OnDestroy() => Dispose();
}
