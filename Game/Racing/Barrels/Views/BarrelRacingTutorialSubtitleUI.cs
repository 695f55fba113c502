using Quorvik.UI;

/// <summary>Counts the lessons while there are some left.</summary>
sealed class BarrelRacingTutorialSubtitleUI : Component, IInformationView<BarrelRacingManager.CourseData>
{
    const int Lessons = 3;

    public required LocaliseSmartText SubTitle { get; init; }

    public void Show(BarrelRacingManager.CourseData course)
    {
        var tutorials = HxTutorialManager.Instance;
        SubTitle.Owner.Active = !BarrelRacingManager.Instance.IsBarrelRacingFTUECompleted();
        int step = tutorials.IsTutorialCompleted(BarrelRacingManager.FTUE_COURSE_TWO_ID) ? 3
            : tutorials.IsTutorialCompleted(BarrelRacingManager.FTUE_COURSE_ONE_ID) ? 2 : 1;
        SubTitle.UpdateParameters(step, Lessons);
    }
}
