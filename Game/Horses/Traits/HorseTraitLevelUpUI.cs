using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Shows the new level of a trait between the previous and the next one, and the next task.</summary>
sealed class HorseTraitLevelUpUI : Component
{
    const float WidthPerGap = 120, StrapHeight = 12, Stud = HorseTraitLevelUI.Size, IconSize = 130, Lights = 0.9f, Small = 0.8f;

    readonly HorseTraitComposite m_traitComposite = new();
    readonly HorseTraitLevelUI m_previousLevel, m_currentLevel, m_futureLevel;
    readonly Box m_strap, m_nextTaskUI, m_maxLevelUI;
    readonly ImageSlicedFilled m_strapFill;
    readonly APlayerTaskMissionObjectiveComposite m_taskComposite;
    readonly Box m_levels;
    APlayerTaskMissionObjective? m_nextLevelUpTask;
    float m_share;

    HorseTraitLevelUpUI()
    {
        m_strap = Ui.Progress(0, out m_strapFill, "brass");
        m_levels = new("Levels")
        {
            new LayoutElement { Min = new(2 * WidthPerGap + Stud, Stud + Gap.Base) },
            new Box("Strap", Pin.At(Align.Left, 0, StrapHeight, Stud / 2)) { new Row(), new SizeFitter { Fits = Axis.Width }, m_strap },
            new Box("Studs", Pin.At(Align.Left, 0, Stud))
            {
                new Row { Spacing = WidthPerGap - Stud }, new SizeFitter { Fits = Axis.Width },
                HorseTraitLevelUI.Build("Former", null, out m_previousLevel), HorseTraitLevelUI.Build("Present", null, out m_currentLevel),
                HorseTraitLevelUI.Build("Next", null, out m_futureLevel),
            },
        };
        m_nextTaskUI = new("Next exercise")
        {
            Skin.Surface("well"), new Column { Padding = Gap.Base, Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width },
            Ui.Label(Words.Of("traits.next_exercise"), place: Align.Left), TraitExercise.Build(out m_taskComposite),
            Ui.Buttons(Ui.Button(Words.Of("traits.go"), DeeplinkButtonOnCLick, "Practise")),
        };
        m_maxLevelUI = new("Best")
        {
            Skin.Surface("well"), new Row { Padding = Gap.Base, Spacing = Gap.Tight, Alignment = Align.Centre }, Ui.Icon("rosette", 48),
            Ui.Text(Words.Of("traits.best"), place: Align.Left),
        };
    }

    public static Box Build(out HorseTraitLevelUpUI view)
    {
        var levelUp = view = new();
        var name = Ui.Heading("", TextSize.Figure);
        var nameText = new LocaliseSmartText();
        name.Add(nameText);
        var about = Ui.Text(Words.Of(""));
        about.Add(new HorseTraitDescUI(about.Get<LocaliseSmartText>()!));
        return new("Trait")
        {
            levelUp, levelUp.m_traitComposite, new HorseTraitNameUI(nameText), new LayoutElement { Flexible = new(1, -1) },
            new Column { Spacing = Gap.Base, Alignment = Align.Centre, Expands = Axis.Width },
            new Box("Picture") { new Row { Alignment = Align.Centre }, HorseTraitIconUI.Build(IconSize) }, name,
            new Box("Way") { new Row { Alignment = Align.Centre }, levelUp.m_levels }, about, levelUp.m_nextTaskUI, levelUp.m_maxLevelUI,
        };
    }

    public void Init(HorseModel.HorseTraitState trait)
    {
        bool isMax = trait.IsMaxLevel;
        m_traitComposite.Show(trait);
        m_previousLevel.ShowNonCurrentLevel(trait, trait.TraitLevel - 1);
        m_currentLevel.Show(trait);
        m_maxLevelUI.Active = isMax;
        m_strap.Get<LayoutElement>()!.Preferred = new((isMax ? 1 : 2) * WidthPerGap, StrapHeight);
        m_strapFill.FillAmount = m_share = isMax ? 1 : 0.5f;
        m_futureLevel.Owner.Active = !isMax;
        m_nextTaskUI.Active = !isMax;
        if (isMax) return;
        m_futureLevel.ShowNonCurrentLevel(trait, trait.TraitLevel + 1);
        m_nextLevelUpTask = HorseTraitLevelUpTasksManager.Instance.GetLevelUpTask(trait.Horse?.ID ?? HorseModel.NoHorse, trait.TraitIndex);
        m_nextTaskUI.Active = m_nextLevelUpTask != null;
        if (m_nextLevelUpTask != null) m_taskComposite.Show(m_nextLevelUpTask);
        else Log.Error(LogID.TRAITS, "No trait level up task found for non-max level trait. Horse: {0}, traitIndex: {1}",
            trait.Horse?.HorseName, trait.TraitIndex);
    }

    /// <summary>Animates the strap and the new stud.</summary>
    public void Celebrate()
    {
        var stud = m_currentLevel.Transform;
        stud.LocalScale = new(Small);
        Tween.FromTo(share => m_strapFill.FillAmount = share, 0, m_share, Lights).With(Ease.InOutSine).OwnedBy(this);
        Tween.FromTo(scale => stud.LocalScale = new(scale), Small, 1, 0.35f).With(Ease.OutBack).Delay(Lights).OwnedBy(this);
    }

    public void DeeplinkButtonOnCLick()
    {
        if (m_nextLevelUpTask != null) HorseTraitLevelUpTasksManager.LevelUpTaskDeeplink(m_nextLevelUpTask);
    }
}
