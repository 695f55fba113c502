using Quorvik.UI;

/// <summary>Page with a button for each barrel course, which shows the course's ID.</summary>
sealed class BarrelRaceCoursesMenu : Component
{
    readonly List<SuperButton> m_buttons = [];
    readonly Box m_buttonParent = new("Courses") { new Column { Spacing = Gap.Tight, Expands = Axis.Width } };

    public static Box Build()
    {
        var page = new BarrelRaceCoursesMenu();
        return CheatUi.Page(page, page.m_buttonParent);
    }

    protected override void OnEnable()
    {
        ClearButtons();
        foreach (var race in BalancingManager.Get<BarrelRacesTable>().Rows.DistinctBy(static race => race.CourseID))
        {
            var button = Ui.Button(Words.Of(race.NameKey), () => CheatUi.Print(race.CourseID), race.CourseID);
            m_buttonParent.Add(button);
            m_buttons.Add(button.Get<SuperButton>()!);
        }
    }

    void ClearButtons()
    {
        foreach (var button in m_buttons) button.Owner.Destroy();
        m_buttons.Clear();
    }
}
