using Quorvik.UI;

/// <summary>The horse herself, alive on the stage of menus.</summary>
sealed class HorseStageUI : Component, IInformationView<HorseModel>
{
    public static Box Build(Pin pin) => new("Live horse", pin)
    {
        new RawImage(), new UI3DImage(Stage.HorseHandle) { FadeIn = true }, new HorseStageUI(),
    };

    public void Show(HorseModel horse)
    {
        // A screen that is tried alone has no stage.
        if (Stage.Exists) Stage.Instance.Show(horse);
    }
}
