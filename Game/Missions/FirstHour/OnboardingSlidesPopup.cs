/// <summary>Will show what Pimsy has written about something new.</summary>
static class OnboardingSlidesPopup
{
    /// <summary>The player has read them, or put them away.</summary>
    public static event Action? OnOnboardingSlidesClosed { add { } remove { } }

    public static void Launch(OnboardingSlides slides) { }
}
