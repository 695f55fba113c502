using Quorvik.UI;

/// <summary>The stars of a run, and how many of them a stranger has asked for.</summary>
sealed class NPCChallengerStarGoalUI : Component
{
    public required StarGroupUI StarUI { get; init; }
    /// <summary>All has been filled.</summary>
    public Action? OnAnimationFinished { get => StarUI.OnAnimationFinished; set => StarUI.OnAnimationFinished = value; }

    /// <summary>Below a composite that knows the challenge it is there only with one.</summary>
    public static Box Build(out NPCChallengerStarGoalUI goal, float size = 44)
    {
        var stars = StarGroupUI.Build(out var group, size);
        var challenge = new Box("Challenge stars")
        {
            new Column { Spacing = Gap.Hair, Alignment = Align.Top }, Ui.Text(Words.Of("challengers.goal"), TextSize.Small,
                colour: Palette.InkSoft),
            stars, (goal = new() { StarUI = group }),
        };
        challenge.Add(new NPCChallengerUIToggler { ChallengerObjects = [challenge] });
        return challenge;
    }

    /// <summary>For the ride: how many stars are asked for.</summary>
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

    /// <summary>Looks up the goal each time it is shown.</summary>
    sealed class ChallengeReminder : Component
    {
        public required LocaliseSmartText Text { get; init; }

        protected override void OnEnable() => Text.UpdateParameters(NPCChallengerManager.Instance.GetCurrentChallengerStarGoal());
    }
}
