using Quorvik.UI;

/// <summary>The toast message for bond XP, or for a horse that can reach the next level.</summary>
sealed class HorseBondLevelUpToastUI : Component
{
    const float PictureSize = 84;

    readonly HorseModelComposite m_horseComposite = new();
    readonly Box m_levelUpTreatment = Heading("toast.bond_full"), m_milestoneTreatment = Heading("toast.bond");

    public static Box Build(out HorseBondLevelUpToastUI toast)
    {
        toast = new();
        var figures = Ui.Text("", TextSize.Small, Align.Right, Palette.CreamSoft);
        var bar = Ui.Progress(0, out var fill, "bad", "groove");
        (bar.Get<LayoutElement>()!.Preferred, bar.Get<LayoutElement>()!.Flexible) = (new(40, 16), new(1, -1));
        return new("Bond")
        {
            toast, toast.m_horseComposite, new HorseBondProgressUI(figures.Get<ASmartText>()!, fill),
            new Row { Spacing = Gap.Base, Alignment = Align.Left },
            new Box("Face")
            {
                new LayoutElement { Min = new(PictureSize), Flexible = Vector2.Zero },
                new HorsePortraitUI { PortraitType = HorsePortraitType.Head, ProfileSize = PortraitSizes.Small }, HorsePicture.Bust(),
            },
            new Box("Words")
            {
                new LayoutElement { Flexible = new(1, -1) },
                new Column { Spacing = Gap.Tight, Alignment = Align.TopLeft, Expands = Axis.Width },
                toast.m_levelUpTreatment, toast.m_milestoneTreatment,
                new Box("Heart") { new Row { Spacing = Gap.Tight, Alignment = Align.Left }, Ui.Icon("heart", 30), bar, figures },
            },
        };
    }

    public void Init(PlayerHorseModel? horse)
    {
        Owner.Active = horse != null;
        if (horse == null) return;
        bool isFull = BondingManager.ReachMaxXPForLevel(horse);
        m_levelUpTreatment.Active = isFull;
        m_milestoneTreatment.Active = !isFull;
        foreach (var heading in (ReadOnlySpan<Box>)[m_levelUpTreatment, m_milestoneTreatment])
            heading.Get<LocaliseSmartText>()!.UpdateParameters(horse.HorseName);
        m_horseComposite.Show(horse);
    }

    static Box Heading(string key) => Ui.Label(Words.Of(key, ""), TextSize.Small, Align.Left, Palette.Cream);
}
