using Quorvik.UI;

/// <summary>Tells something about a horse, by her name.</summary>
sealed class HorseBioTextUI(LocaliseTextBase text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse) => text.UpdateParameters(horse.HorseName);
}
