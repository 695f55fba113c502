using Quorvik.UI;

/// <summary>Shows a course from above; one without a picture changes nothing.</summary>
sealed class FlagChasePictureUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required SpriteAsyncImage TrackImage { get; init; }

    public void Show(FlagChaseManager.CourseData course)
    {
        if (RaceCourseDatabase.GetCourseImage(course.Race.RaceID) is { } picture)
            TrackImage.LoadSprite(picture, fadeType: AAsyncImageFadeType.OnlyFadeIn);
    }
}
