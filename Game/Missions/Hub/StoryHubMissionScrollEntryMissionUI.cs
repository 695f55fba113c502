using Quorvik.Core;
using Quorvik.UI;

/// <summary>A mission in the list: complete, current or still to come.</summary>
sealed class StoryHubMissionScrollEntryMissionUI : ScrollGridObject
{
    const float Height = 68, SignSize = 30;

    readonly StoryMissionComposite m_missionComposite = new();
    readonly List<SceneObject> m_selectedUI = [], m_currentUI = [], m_futureUI = [], m_completedUI = [];
    readonly HxButton m_button;
    StoryMission m_mission = null!;
    StoryHubScreen m_storyHubScreen = null!;

    StoryHubMissionScrollEntryMissionUI()
    {
        HorizontalAnchor = Anchor.ExpandSize;
        m_button = new() { Config = ButtonLook.Config, Type = ButtonLook.Row, Clicked = () => m_storyHubScreen.MissionOnClick(m_mission) };
    }

    public static SceneObject Build()
    {
        var row = new StoryHubMissionScrollEntryMissionUI();
        var name = Ui.Label(Words.Of(""), TextSize.Label, Align.Left);
        name.Add(new LayoutElement { Flexible = new(1, -1) });
        name.Add(new StoryMissionNameUI(name.Get<LocaliseSmartText>()!));
        row.m_selectedUI.Add(new Box("Chosen") { new LayoutElement { LeaveOut = true }, Skin.Ring("row", "chosen") });
        row.m_currentUI.Add(Sign("horseshoe", Palette.Brass));
        row.m_futureUI.Add(Sign("lock", Palette.InkSoft));
        row.m_completedUI.Add(Sign("tick", Palette.Good));
        return new Box("Mission", Pin.At(Align.Centre, 460, Height))
        {
            row, row.m_missionComposite, row.m_button,
            new Row { Padding = new(Gap.Roomy, 0, Gap.Base, 0), Spacing = Gap.Tight, Alignment = Align.Left },
            row.m_selectedUI, row.m_currentUI, row.m_futureUI, row.m_completedUI, name,
        };
    }

    public void Init(StoryHubScreen screen, StoryMission mission, bool interactable, bool isSelected)
    {
        (m_storyHubScreen, m_mission) = (screen, mission);
        Owner.Name = $"Mission {mission.MissionID}";
        m_missionComposite.Show(mission);
        var place = StoryMissionPlaces.Of(mission);
        m_selectedUI.SetActive(isSelected);
        m_currentUI.SetActive(place == StoryMissionPlace.Current);
        m_futureUI.SetActive(place == StoryMissionPlace.Future);
        m_completedUI.SetActive(place == StoryMissionPlace.Completed);
        m_button.Interactable = interactable;
    }

    static Box Sign(string icon, Colour colour) => new(icon)
    {
        new LayoutElement { Min = new(SignSize), Preferred = new(SignSize) }, Skin.Picture(Skin.LineIcon(icon), colour),
    };
}
