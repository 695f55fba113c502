using Quorvik.Core;
using Quorvik.UI;

/// <summary>Shows which photo the current tasks ask for.</summary>
sealed class PhotoModeMissionUI : Component
{
    const float Width = 400, PictureSize = 56;

    readonly MissionObjectiveComposite m_missionObjectiveComposite = new();
    readonly List<SceneObject> m_storyMissionUI = [MissionLook.Story.Heading()], m_dailyMissionUI = [MissionLook.Daily.Heading()];
    readonly Box m_content;
    MissionObjective? m_activeMissionObjective;

    PhotoModeMissionUI()
    {
        var sentence = Ui.Text("", TextSize.Small + 2, Align.Left, Palette.Cream);
        sentence.Add(new LayoutElement { Flexible = new(1, -1) });
        sentence.Add(new MissionObjectiveDescUI(sentence.Get<ASmartText>()!));
        m_content = new("Panel")
        {
            Skin.Surface("plate"), m_missionObjectiveComposite, new LayoutElement { Preferred = new(Width, -1) },
            new Column
            {
                Padding = new(Gap.Base, Gap.Tight + Gap.Hair), Spacing = Gap.Tight, Alignment = Align.TopLeft, Expands = Axis.Width,
            },
            m_storyMissionUI, m_dailyMissionUI,
            new Box("What")
            {
                new Row { Spacing = Gap.Tight + Gap.Hair, Alignment = Align.Left }, MissionObjectiveIconUI.Build(PictureSize), sentence,
            },
        };
    }

    public static Box Build(out PhotoModeMissionUI panel)
    {
        panel = new();
        return new("Task") { new Column { Alignment = Align.TopLeft }, panel, panel.m_content };
    }

    public void RefreshMissionToShow()
    {
        m_activeMissionObjective = MissionTasksManager.Instance.GetCurrentPhotoMission(out bool isStoryMission);
        m_content.Active = m_activeMissionObjective != null;
        if (m_activeMissionObjective == null) return;
        m_missionObjectiveComposite.Show(m_activeMissionObjective);
        m_storyMissionUI.SetActive(isStoryMission);
        m_dailyMissionUI.SetActive(!isStoryMission);
    }
}
