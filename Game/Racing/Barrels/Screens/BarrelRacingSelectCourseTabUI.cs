using Quorvik.UI;

/// <summary>A rank of barrel races, with the stars that the player has there.</summary>
sealed class BarrelRacingSelectCourseTabUI : AGameModeTabUI
{
    public required LocaliseSmartText TitleLabel { get; init; }
    public required LocaliseSmartText StarCountOutOfText { get; init; }

    public static BarrelRacingSelectCourseTabUI Build()
    {
        var title = Ui.Label(Words.Of("race.rank.easy", 4));
        var stars = Ui.Text(Words.Of("race.stars", 0, 0), TextSize.Small, colour: Palette.InkSoft);
        var padlock = Ui.Icon("lock", 28);
        var toggle = new HxToggle { Config = ButtonLook.Config, Type = ButtonLook.Tab };
        var tab = new BarrelRacingSelectCourseTabUI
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
        if (tabIdentifier < 0) return;
        TitleLabel.SetText(BarrelRanks.Name(GameState.Instance.BarrelRacingModel.SkillLevel, 4 - tabIdentifier));
        var races = BarrelRacingManager.Instance;
        races.GetStarsForCourses(races.GetCoursesForDifficulty(tabIdentifier), out int achieved, out int total);
        StarCountOutOfText.UpdateParameters(achieved, total);
    }

    protected override bool IsTabLocked() => GameState.Instance.BarrelRacingModel.SkillLevel < TabIdentifier;

    protected override BadgeContent GetBadge() =>
        TabIdentifier < 0 || IsTabLocked() || GameState.Instance.BarrelRacingModel.SeenDifficulty(TabIdentifier)
            ? BadgeContent.ClearBadge() : BadgeContent.NewBadge();
}
