using Quorvik.UI;

/// <summary>Describes the task of a trait; paler when the task is complete.</summary>
sealed class HorseTraitLevelUpTaskDescUI(ASmartText text, CanvasGroup? group) : Component, IInformationView<APlayerTaskMissionObjective>
{
    public float CompletedOpacity { get; init; } = 0.7f;

    public void Show(APlayerTaskMissionObjective task)
    {
        text.Text = HorseTraitLevelUpTasksManager.GetTaskDescription(task);
        group?.Alpha = task.IsComplete() ? CompletedOpacity : 1;
    }
}

/// <summary>Only visible when the task is complete.</summary>
sealed class HorseTraitLevelUpTaskCompletedUI(SceneObject completed) : Component, IInformationView<APlayerTaskMissionObjective>
{
    public void Show(APlayerTaskMissionObjective task) => completed.Active = task.IsComplete();
}

/// <summary>A panel with the task of a trait: description, progress, and a tick when it is complete.</summary>
static class TraitExercise
{
    const float Tick = 36;

    public static Box Build(out APlayerTaskMissionObjectiveComposite task, Colour? ink = null, string track = "track")
    {
        var group = new CanvasGroup();
        var sentence = Ui.Text("", TextSize.Small, Align.Left, ink);
        var done = new Box("Done") { new LayoutElement { Min = new(Tick), Flexible = Vector2.Zero }, Skin.Picture(Skin.Icon("tick")) };
        return new("Exercise")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Left }, (task = new()),
            new HorseTraitLevelUpTaskDescUI(sentence.Get<ASmartText>()!, group), new HorseTraitLevelUpTaskCompletedUI(done),
            new Box("Words")
            {
                new LayoutElement { Flexible = new(1, -1) },
                new Column { Spacing = Gap.Hair, Alignment = Align.TopLeft, Expands = Axis.Width },
                new Box("Sentence") { new Column { Expands = Axis.Width }, group, sentence },
                PlayerTaskProgressUI.Build("good", track, ink ?? Palette.InkSoft),
            },
            done,
        };
    }
}
