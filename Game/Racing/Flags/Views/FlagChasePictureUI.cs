using Quorvik.UI;

/// <summary>Shows a picture of a course from above. A course without one leaves the previous picture.</summary>
sealed class FlagChasePictureUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required SpriteAsyncImage TrackImage { get; init; }

    public void Show(FlagChaseManager.CourseData course)
    {
        if (RaceCourseDatabase.GetCourseImage(course.Race.RaceID) is { } picture)
            TrackImage.LoadSprite(picture, fadeType: AAsyncImageFadeType.OnlyFadeIn);
    }
}
