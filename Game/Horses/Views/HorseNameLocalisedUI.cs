using Quorvik.UI;

/// <summary>Inserts the name of a horse into a text.</summary>
sealed class HorseNameLocalisedUI(LocaliseTextBase text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse) => text.UpdateParameters(horse.HorseName);
}
