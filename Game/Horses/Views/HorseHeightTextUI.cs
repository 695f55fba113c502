using Quorvik.UI;

/// <summary>Shows the height of a horse in hands.</summary>
sealed class HorseHeightTextUI(LocaliseTextBase text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse) => text.SetText("horse.height", horse.GetFormattedHorseHeight());
}
