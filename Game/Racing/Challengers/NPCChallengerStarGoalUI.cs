/// <summary>Shows the stars of a run, and how many the challenger requires.</summary>
sealed class NPCChallengerStarGoalUI : Component
{
    public required StarGroupUI StarUI { get; init; }
    /// <summary>Called when the animation has ended.</summary>
    public Action? OnAnimationFinished { get => StarUI.OnAnimationFinished; set => StarUI.OnAnimationFinished = value; }

    /// <summary>Placed below an NPCChallengerDataComposite, it is only visible during a challenge.</summary>
    public static Box Build(out NPCChallengerStarGoalUI goal, float size = 44)
    {
        var stars = StarGroupUI.Build(out var group, size);
        var challenge = new Box("Challenge stars")
        {
            // The mark of the goal needs space below the stars.
            new Column { Padding = new(0, Gap.Tight, 0, 0), Spacing = Gap.Hair, Alignment = Align.Top },
            Ui.Text(Words.Of("challengers.goal"), TextSize.Small, colour: Palette.InkSoft),
            stars, (goal = new() { StarUI = group }),
        };
        challenge.Add(new NPCChallengerUIToggler { ChallengerObjects = [challenge] });
        return challenge;
    }

    /// <summary>An element of the HUD that shows the required stars.</summary>
    public static Box BuildReminder()
    {
        var text = Ui.Label(Words.Of("challengers.reminder", 0), TextSize.Small, colour: Palette.Cream);
        return new("Challenge", active: false)
        {
            Skin.Surface("chip"), new Row { Padding = new(Gap.Base, Gap.Hair), Spacing = Gap.Tight, Alignment = Align.Centre },
            Ui.Icon("trophy", 30), text, new ChallengeReminder { Text = text.Get<LocaliseSmartText>()! },
        };
    }

    public void Show(int achievedStarIncrements, int starGoal) => StarUI.Show(achievedStarIncrements, animate: true, starGoal);
    public void ShowImmediate(int achievedStarIncrements, int starGoal) => StarUI.Show(achievedStarIncrements, animate: false, starGoal);

    /// <summary>Updates the required stars each time it is shown.</summary>
    sealed class ChallengeReminder : Component
    {
        public required LocaliseSmartText Text { get; init; }

        protected override void OnEnable() => Text.UpdateParameters(NPCChallengerManager.Instance.GetCurrentChallengerStarGoal());
    }
}
