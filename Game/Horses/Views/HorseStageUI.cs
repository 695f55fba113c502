using Quorvik.UI;

/// <summary>Shows a horse on the Stage, in the live view of menus.</summary>
sealed class HorseStageUI : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse)
    {
        // The stage doesn't exist when a screen is tested alone.
        if (Stage.Exists) Stage.Instance.Show(horse);
    }
}
