using Quorvik.UI;

// Small views for cards and screens. Barrel races and flag chases each have their own classes, which are derived from these.

/// <summary>Shows the name of a course.</summary>
abstract class ACourseNameUI(ASmartText text) : Component, IInformationView<IRaceCourse>
{
    public void Show(IRaceCourse course) => text.Text = course.Name;
}

/// <summary>Shows the region of a course.</summary>
abstract class ACourseLocationUI(LocaliseSmartText locationText) : Component, IInformationView<IRaceCourse>
{
    public virtual void Show(IRaceCourse course)
    {
        if (BalancingManager.Get<LocationDefTable>().TryGet(course.Data.UnlockLocationID, out var location))
            locationText.UpdateParameters(Words.Of(location.LocalisationKey));
    }
}

/// <summary>Shows how many stars unlock a course.</summary>
abstract class ACourseStarsRequiredUI(LocaliseSmartText starsText) : Component, IInformationView<IRaceCourse>
{
    public void Show(IRaceCourse course) => starsText.UpdateParameters(course.Data.StarsToUnlock);
}

/// <summary>Shows a picture of a course from above. A course without one leaves the previous picture.</summary>
abstract class ACoursePictureUI(SpriteAsyncImage trackImage) : Component, IInformationView<IRaceCourse>
{
    public void Show(IRaceCourse course)
    {
        if (course.Picture is { } picture) trackImage.LoadSprite(picture, fadeType: AAsyncImageFadeType.OnlyFadeIn);
    }
}

/// <summary>Only visible for courses that the player has ridden.</summary>
abstract class ACourseBestScoreToggler : Component, IInformationView<IRaceCourse>
{
    public void Show(IRaceCourse course) => Owner.Active = course.Best != null;
}

/// <summary>Shows the stars of the best run.</summary>
abstract class ACourseStarsUI(StarGroupUI stars) : Component, IInformationView<IRaceCourse>
{
    public void Show(IRaceCourse course)
    {
        if (course.Best is { } best) stars.Show(best.StarIncrements, animate: false);
    }
}

/// <summary>Shows the time of the best run.</summary>
abstract class ACourseTimeTakenUI(ASmartText timeTaken) : Component, IInformationView<IRaceCourse>
{
    public void Show(IRaceCourse course)
    {
        if (course.Best is { } best) timeTaken.Text = TimeUtils.GetTimeTrialFormattedString(best.Seconds);
    }
}

/// <summary>Shows an object only for members' courses, or (if invertCheck is true) only for others.</summary>
abstract class ASubscriberRaceToggler(SceneObject toEnable, bool invertCheck) : Component, IInformationView<IRaceCourse>,
    IInformationView<IRaceDef>
{
    public void Show(IRaceCourse course) => SetEnabled(course.IsSubscriberCourse);
    public void Show(IRaceDef race) => SetEnabled(race.IsSubscriberOnly);
    public void SetEnabled(bool isSubscriberOnly) => toEnable.Active = isSubscriberOnly != invertCheck;
}

/// <summary>Shows why a course isn't available.</summary>
abstract class ACourseUnavailableUI : Component, IInformationView<IRaceCourse>
{
    public required IReadOnlyDictionary<RaceUnavailableReason, SceneObject> UnavailableCallouts { get; init; }

    protected abstract IRaceOffer Races { get; }

    public void Show(IRaceCourse course)
    {
        foreach (var (reason, callout) in UnavailableCallouts) callout.Active = Races.IsCourseUnavailableForReason(course, reason);
    }
}

/// <summary>Shows an object only for available courses, or only for others.</summary>
abstract class ACourseAvailableToggleUI : Component, IInformationView<IRaceCourse>
{
    public required SceneObject ObjectToToggle { get; init; }
    public bool EnableIfAvailable { get; init; } = true;

    protected abstract IRaceOffer Races { get; }

    public void Show(IRaceCourse course) => ObjectToToggle.Active = Races.IsCourseAvailable(course, out _) == EnableIfAvailable;
}
