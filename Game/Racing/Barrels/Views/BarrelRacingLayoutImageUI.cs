using Quorvik.UI;

/// <summary>Shows a picture of a course from above.</summary>
sealed class BarrelRacingLayoutImageUI : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public required SpriteAsyncImage TrackImage { get; init; }

    public void Show(BarrelRacingManager.CourseData course)
    {
        if (BarrelRacingManager.Instance.BarrelRacesDatabase.GetCourseImage(course.Definition.BarrelRacingID) is { } picture)
            TrackImage.LoadSprite(picture, fadeType: AAsyncImageFadeType.OnlyFadeIn);
    }
}
