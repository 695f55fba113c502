using Quorvik.UI;

/// <summary>Puts the name of a horse into a sentence.</summary>
sealed class HorseNameLocalisedUI(LocaliseTextBase text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse) => text.UpdateParameters(horse.HorseName);
}
