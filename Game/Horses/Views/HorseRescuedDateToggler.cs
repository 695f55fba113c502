using Quorvik.UI;
using static BondingManager;

/// <summary>Shows something only for horses that the player has met, or only for the others.</summary>
sealed class HorseRescuedDateToggler(SceneObject target)
    : Component, IInformationView<HorseModel>, IInformationView<SelectedHorseBondLevelData>
{
    public bool DesiredState { get; init; } = true;

    public void Show(SelectedHorseBondLevelData data) => Show(data.HorseModel);
    public void Show(HorseModel horse) => target.Active = horse.RescuedDateTime != 0 == DesiredState;
}
