using Quorvik.UI;

/// <summary>Shows an object only for members' courses, or only for others. This game doesn't use it.</summary>
sealed class FlagChaseSubscriberRaceToggler : Component, IInformationView<FlagChaseManager.CourseData>, IInformationView<FlagChaseRaceDef>
{
    public required SceneObject ToEnable { get; init; }
    public bool InvertCheck { get; init; }

    public void Show(FlagChaseManager.CourseData course) => SetEnabled(course.IsSubscriberCourse);
    public void Show(FlagChaseRaceDef race) => SetEnabled(race.IsSubscriberOnly);
    public void SetEnabled(bool isSubscriberOnly) => ToEnable.Active = isSubscriberOnly != InvertCheck;
}
