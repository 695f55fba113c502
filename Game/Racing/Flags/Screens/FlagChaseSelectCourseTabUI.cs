using Quorvik.UI;

/// <summary>A rank of flag chases, with the stars that the player has there.</summary>
sealed class FlagChaseSelectCourseTabUI : AGameModeTabUI
{
    public required LocaliseSmartText TitleLabel { get; init; }
    public required LocaliseSmartText StarCountOutOfText { get; init; }

    public static FlagChaseSelectCourseTabUI Build()
    {
        var title = Ui.Label(Words.Of("race.rank.easy", 4));
        var stars = Ui.Text(Words.Of("race.stars", 0, 0), TextSize.Small, colour: Palette.InkSoft);
        var padlock = Ui.Icon("lock", 28);
        var toggle = new HxToggle { Config = ButtonLook.Config, Type = ButtonLook.Tab };
        var tab = new FlagChaseSelectCourseTabUI
        {
            Button = toggle, LockedObjects = padlock, TitleLabel = title.Get<LocaliseSmartText>()!,
            StarCountOutOfText = stars.Get<LocaliseSmartText>()!,
        };
        toggle.OnValueChanged = _ => tab.OnPress();
        _ = new Box("Rank")
        {
            new Row { Padding = new(Gap.Roomy, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Centre },
                new LayoutElement { Min = new(-1, 62) },
            toggle, tab, padlock, title, stars,
        };
        return tab;
    }

    protected override void Initialise(int tabIdentifier)
    {
        StarCountOutOfText.Owner.Active = tabIdentifier >= 0;
        if (tabIdentifier < 0)
        {
            TitleLabel.SetText(Words.Of("flags.all.story"));
            return;
        }
        TitleLabel.SetText(FlagRanks.OfSkill(tabIdentifier));
        var races = FlagChaseManager.Instance;
        races.GetStarsForCourses(races.GetCoursesForDifficulty(tabIdentifier), out int achieved, out int total);
        StarCountOutOfText.UpdateParameters(achieved, total);
    }

    protected override bool IsTabLocked() => GameState.Instance.FlagChasesModel.SkillLevel < TabIdentifier;

    protected override BadgeContent GetBadge() =>
        TabIdentifier < 0 || IsTabLocked() || GameState.Instance.FlagChasesModel.SeenDifficulty(TabIdentifier)
            ? BadgeContent.ClearBadge() : BadgeContent.NewBadge();
}
