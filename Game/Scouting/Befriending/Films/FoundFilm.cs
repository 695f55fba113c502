/// <summary>The cinematic for finding a horse: the wild horse lifts its head from the grass, and the player's horse looks at it.</summary>
static class FoundFilm
{
    const double Answer = 2.3, Length = 3.6;

    /// <summary>Camera angles to try, in degrees from the direction in which the horse looks; the best ones first.</summary>
    static readonly float[] s_angles = [24, -24, 48, -48, 75, -75, 105, -105, 140, -140];
    /// <summary>
    /// The same for the wild horse, which is shown from the side: from the front and below, only its raised neck would be visible.
    /// </summary>
    static readonly float[] s_wildAngles = [52, -52, 70, -70, 38, -38, 95, -95, 24, -24, 125, -125];

    /// <param name="hideCard">Called when the picture changes from the wild horse, whose name is shown, to the ridden one.</param>
    public static Timeline Build(FilmCast cast, SceneObject film, Director director, Action hideCard)
    {
        var grass = GrassInMouth.Give(cast.Wild);
        director.Ended = grass.Destroy;
        var cameras = new CameraTrack("Camera");
        var timeline = new Timeline(Length)
        {
            new SwitchTrack("AIActivation") { { 0, Length + 1 } }, new SwitchTrack("PlayerActivation") { { 0, Length + 1 } }, cameras,
            new ValueTrack("AIHorse") { { 0, "Graze", 1 }, { 0.3, "Graze", 0 }, { 0.3, "HeadUp" } },
            new ValueTrack("PlayerHorse") { { Answer - 0.1, "HeadUp" } },
            new CallTrack("Begin") { { 0, () => FilmCast.Begin(cast.Wild, "Graze") }, { Answer, hideCard } },
        };
        float her = cast.WildSize, his = cast.RiddenSize;
        Look(cast.Wild, s_wildAngles, 0, Answer, 4.5f, 1.05f * her, 1.35f * her, new(0, 0.95f * her, 0.65f * her),
            new(0, 1.22f * her, 0.4f * her), 36);
        Look(cast.Ridden, s_angles, Answer, Length, 4.6f, 1.5f, 1.55f, new(0, 1.7f * his, 0.8f * his), new(0, 1.75f * his, 0.8f * his), 32);
        return timeline;

        void Look(Horse3DInstance horse, float[] angles, double start, double end, float far, float low, float high, Vector3 aim,
            Vector3 lastAim, float field)
        {
            var ground = FilmGround.Of(horse);
            var (from, to) = (ground.At(aim), ground.At(lastAim));
            float angle = Array.Find(angles, one => FilmGround.Hidden(ground.Around(one, far, low), from)
                + FilmGround.Hidden(ground.Around(one, far, low), to) == 0);
            if (angle == 0) angle = angles[0];
            new FilmView(start, end, ground.Around(angle, far, low), ground.Around(angle, far - 0.4f, high), from, to, field)
                .AddTo(timeline, cameras, film, director);
        }
    }
}
