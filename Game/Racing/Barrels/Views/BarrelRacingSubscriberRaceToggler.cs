using Quorvik.UI;

/// <summary>Shows an object only for members' courses, or only for others. This game doesn't use it.</summary>
sealed class BarrelRacingSubscriberRaceToggler : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public required SceneObject ToEnable { get; init; }
    public bool InvertCheck { get; init; }

    public void Show(BarrelRacingManager.CourseData course) => Show(course.Definition);
    public void Show(BarrelRaceDef course) => ToEnable.Active = course.IsSubscriberOnly != InvertCheck;
}
