using Quorvik.UI;

/// <summary>Shows a text about a horse that contains its name. This game doesn't use it.</summary>
sealed class HorseBioTextUI(LocaliseTextBase text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse) => text.UpdateParameters(horse.HorseName);
}
