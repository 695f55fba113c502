/// <summary>Where a rider and a horse are dressed: one of them at a time, beside the other.</summary>
abstract class ASelectCosmeticsScreen : HxWindow
{
    public enum EquipMode { Horse, Avatar, Undefined }

    /// <summary>What such a screen may be opened with.</summary>
    public interface IContextData
    {
        EquipMode DefaultEquipMode { get; }
    }

    public readonly record struct ContextData(EquipMode DefaultEquipMode, PlayerHorseModel? SelectedHorse = null) : IContextData;
}
