using Quorvik.UI;

/// <summary>How tall a horse is, in hands.</summary>
sealed class HorseHeightTextUI(LocaliseTextBase text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse) => text.SetText("horse.height", horse.GetFormattedHorseHeight());
}
