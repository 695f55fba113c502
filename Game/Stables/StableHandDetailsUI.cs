using Quorvik.UI;

/// <summary>Will show what a stay with the stable hand does for a bond; until then the player can fetch the horse.</summary>
sealed class StableHandDetailsUI : Component, IInformationView<HorseModel>
{
    HorseModel? m_horse;

    public static Box Build()
    {
        var view = new StableHandDetailsUI();
        var name = Ui.Heading("", TextSize.Title);
        return new("With the stable hand")
        {
            new Column { Padding = Gap.Roomy, Spacing = Gap.Base, Alignment = Align.Top },
            view, new HorseNameUI(name.Get<ASmartText>()!), name, Ui.Portrait("stable-hand", 120, "linen"),
            Ui.Text(Words.Of("stables.with_stable_hand")),
            Ui.Button(Words.Of("stables.with_stable_hand.fetch"), view.OnRemoveHorsePressed, "Fetch"),
        };
    }

    public void Show(HorseModel horse) => m_horse = horse;

    public void OnRemoveHorsePressed()
    {
        if (m_horse != null) StableHandManager.Instance.RemoveFromStableHand(m_horse.ID, fullSkip: false);
    }
}
