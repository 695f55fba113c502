using Quorvik.UI;

/// <summary>Shows the bond level that is required for the trait's next level.</summary>
sealed class HorseTraitLevelUpBondLevelUI : Component, IInformationView<HorseModel.HorseTraitState>
{
    readonly CanvasGroup m_opacity = new();
    readonly Box m_text = Ui.Text("", TextSize.Small, Align.Left);
    readonly Box m_completed = new("Done")
    {
        new LayoutElement { Min = new(36), Flexible = Vector2.Zero }, Skin.Picture(Skin.Icon("tick")),
    };

    public float CompletedOpacity { get; init; } = 0.7f;

    public static Box Build()
    {
        var view = new HorseTraitLevelUpBondLevelUI();
        view.m_text.Add(new LayoutElement { Flexible = new(1, -1) });
        return new("Bond level")
        {
            view, view.m_opacity, new Row { Spacing = Gap.Tight, Alignment = Align.Left }, Ui.Icon("xp-bond", 32), view.m_text,
            view.m_completed,
        };
    }

    public void Show(HorseModel.HorseTraitState trait)
    {
        var needed = BalancingManager.Get<HorseTraitLevelUpRequirementTable>().GetRequirementForTargetTraitLevel(trait.TraitLevel + 1);
        Owner.Active = needed is { BondLevel: > 0 };
        if (needed == null || trait.Horse is not PlayerHorseModel horse) return;
        bool isReached = horse.BondLevel >= needed.BondLevel;
        m_completed.Active = isReached;
        m_text.Get<ASmartText>()!.Text = HorseTraitLevelUpTasksManager.GetBondLevelDescription(needed.BondLevel);
        m_opacity.Alpha = isReached ? CompletedOpacity : 1;
    }
}
