using Quorvik.UI;

sealed class BarrelRacingCourseNameUI(ASmartText text) : ACourseNameUI(text);
/// <summary>Like BarrelRacingCourseNameUI, for the title of a screen.</summary>
sealed class BarrelRacingTitleUI(ASmartText titleText) : ACourseNameUI(titleText);
sealed class BarrelRacingCourseLocationUI(LocaliseSmartText locationText) : ACourseLocationUI(locationText);
sealed class BarrelRacingCourseStarsRequiredUI(LocaliseSmartText starsText) : ACourseStarsRequiredUI(starsText);
sealed class BarrelRacingLayoutImageUI(SpriteAsyncImage trackImage) : ACoursePictureUI(trackImage);
sealed class BarrelRacingBestScoreToggler : ACourseBestScoreToggler;
sealed class BarrelRacingStarsUI(StarGroupUI stars) : ACourseStarsUI(stars);
sealed class BarrelRacingTimeTakenUI(ASmartText timeTaken) : ACourseTimeTakenUI(timeTaken);
/// <summary>This game doesn't use it.</summary>
sealed class BarrelRacingSubscriberRaceToggler(SceneObject toEnable, bool invertCheck = false)
    : ASubscriberRaceToggler(toEnable, invertCheck);

sealed class BarrelRacingCourseUnavailableUI : ACourseUnavailableUI
{
    protected override IRaceOffer Races => BarrelRacingManager.Instance;
}

/// <summary>This game doesn't use it.</summary>
sealed class BarrelRacingAvailableToggleUI : ACourseAvailableToggleUI
{
    protected override IRaceOffer Races => BarrelRacingManager.Instance;
}
