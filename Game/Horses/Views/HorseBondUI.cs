using Quorvik.UI;

/// <summary>Will show how close horse and player are, and lead to more; until then it tells the level.</summary>
sealed class HorseBondUI(LocaliseSmartText text) : Component, IInformationView<HorseModel>
{
    public static Box Build()
    {
        var label = Ui.Label(Words.Of(""), TextSize.Small, Align.Left);
        return new("Bond")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Left }, Ui.Icon("xp-bond", 32), label,
            new HorseBondUI(label.Get<LocaliseSmartText>()!),
        };
    }

    public void Show(HorseModel horse)
    {
        Owner.Active = horse is PlayerHorseModel;
        if (horse is PlayerHorseModel own) text.SetText("horse.bond", own.BondLevel);
    }
}
