/// <summary>Will show what Pimsy has written about something new.</summary>
static class OnboardingSlidesPopup
{
    public static void Launch(OnboardingSlides slides) { }
}
