using Quorvik.UI;

sealed class FlagChaseTitleUI(ASmartText titleText) : ACourseNameUI(titleText);
sealed class FlagChaseCourseStarsRequiredUI(LocaliseSmartText starsText) : ACourseStarsRequiredUI(starsText);
sealed class FlagChasePictureUI(SpriteAsyncImage trackImage) : ACoursePictureUI(trackImage);
sealed class FlagChaseBestScoreToggler : ACourseBestScoreToggler;
sealed class FlagChaseStarsUI(StarGroupUI stars) : ACourseStarsUI(stars);
sealed class FlagChaseTimeTakenUI(ASmartText timeTaken) : ACourseTimeTakenUI(timeTaken);
/// <summary>This game doesn't use it.</summary>
sealed class FlagChaseSubscriberRaceToggler(SceneObject toEnable, bool invertCheck = false)
    : ASubscriberRaceToggler(toEnable, invertCheck);

/// <summary>Hidden during the tutorials, whose races are all at the ranch.</summary>
sealed class FlagChaseCourseLocationUI(LocaliseSmartText locationText) : ACourseLocationUI(locationText)
{
    public override void Show(IRaceCourse course)
    {
        Owner.Active = FlagChaseManager.Instance.IsFlagChaseFTUECompleted();
        base.Show(course);
    }
}

sealed class FlagChaseCourseUnavailableUI : ACourseUnavailableUI
{
    protected override IRaceOffer Races => FlagChaseManager.Instance;
}

/// <summary>This game doesn't use it.</summary>
sealed class FlagChaseAvailableToggleUI : ACourseAvailableToggleUI
{
    protected override IRaceOffer Races => FlagChaseManager.Instance;
}
