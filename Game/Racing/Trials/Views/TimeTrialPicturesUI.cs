/*
 * Looks up the pictures of a trial by its ID and loads them into two images, one for the terrain
 * and one for the route.
 */
using Quorvik.UI;

/// <summary>Shows a trial from above: the terrain, and the route over it.</summary>
sealed class TimeTrialPicturesUI : Component, IInformationView<TimeTrialDef>
{
    public required SpriteAsyncImage TrackImage { get; init; }
    public required SpriteAsyncImage TrialLineImage { get; init; }

    public void Show(TimeTrialDef trial)
    {
        // Without a definition neither image is touched.
        if (TimeTrialManager.Instance.GetTrackUIDef(trial.TimeTrialID) is not { } pictures) return;
        TrackImage.LoadSprite(pictures.TrackImage, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
        TrialLineImage.LoadSprite(pictures.TrailLineImage, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
    }
}
