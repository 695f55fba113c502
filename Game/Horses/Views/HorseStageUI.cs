using Quorvik.UI;

/// <summary>Sends a horse onto the stage of menus.</summary>
sealed class HorseStageUI : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse)
    {
        // A screen that is tried alone has no stage.
        if (Stage.Exists) Stage.Instance.Show(horse);
    }
}
