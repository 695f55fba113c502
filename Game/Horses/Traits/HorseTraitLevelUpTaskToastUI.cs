/// <summary>A message about the progress of a trait's task.</summary>
sealed class HorseTraitLevelUpTaskToastUI : Component
{
    const float PictureSize = 72;

    readonly HorseTraitComposite m_traitComposite = new();
    APlayerTaskMissionObjectiveComposite m_taskComposite = null!;
    readonly Box m_completeUI = Heading("traits.toast.done"), m_incompleteUI = Heading("traits.toast.progress");

    public static Box Build(out HorseTraitLevelUpTaskToastUI toast)
    {
        toast = new();
        return new("Exercise")
        {
            toast, toast.m_traitComposite, new Row { Spacing = Gap.Base, Alignment = Align.Left }, HorseTraitIconUI.Build(PictureSize),
            new Box("Words")
            {
                new LayoutElement { Flexible = new(1, -1) },
                new Column { Spacing = Gap.Hair, Alignment = Align.TopLeft, Expands = Axis.Width },
                toast.m_completeUI, toast.m_incompleteUI, TraitExercise.Build(out toast.m_taskComposite, Palette.Cream, "groove"),
            },
        };
    }

    public void Init(APlayerTaskMissionObjective? task)
    {
        Owner.Active = task != null;
        if (task == null) return;
        m_completeUI.Active = task.IsComplete();
        m_incompleteUI.Active = !task.IsComplete();
        m_taskComposite.Show(task);
        if (PlayerHorseManager.HorseCollection.GetHorse(task.TraitHorseID) is not { } horse) return;
        foreach (var heading in (ReadOnlySpan<Box>)[m_completeUI, m_incompleteUI])
            heading.Get<LocaliseSmartText>()!.UpdateParameters(horse.HorseName);
        if (task.TraitTaskIndex >= 0 && task.TraitTaskIndex < horse.Traits.Count) m_traitComposite.Show(horse.Traits[task.TraitTaskIndex]);
    }

    static Box Heading(string key) => Ui.Label(Words.Of(key, ""), TextSize.Small, Align.Left, Palette.CreamSoft);
}
