using Quorvik.UI;

/// <summary>Shows the number of a tutorial race; hidden when the tutorials are complete.</summary>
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
