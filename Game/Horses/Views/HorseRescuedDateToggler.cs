using Quorvik.UI;
using static BondingManager;

/// <summary>Shows an object only for horses that the player has found, or only for others. This game doesn't use it.</summary>
sealed class HorseRescuedDateToggler(SceneObject target)
    : Component, IInformationView<HorseModel>, IInformationView<SelectedHorseBondLevelData>
{
    public bool DesiredState { get; init; } = true;

    public void Show(SelectedHorseBondLevelData data) => Show(data.HorseModel);
    public void Show(HorseModel horse) => target.Active = horse.RescuedDateTime != 0 == DesiredState;
}
