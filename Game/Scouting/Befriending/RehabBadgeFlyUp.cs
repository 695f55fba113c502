/// <summary>A small heart that flies to the button behind which the new friend can be visited.</summary>
sealed class RehabBadgeFlyUp : Component
{
    const float Size = 120, SecondsOfRest = 0.7f, SecondsOfFlight = 0.8f;

    public required SceneObject Badge { get; init; }

    public static Box Build(out RehabBadgeFlyUp flyUp) => new("Badge way", Pin.Fill())
    {
        new Box("Badge", Pin.At(Align.Centre, Size, Size), active: false)
        {
            Skin.Surface("pad"), new Box("Sign", Pin.Fill(Gap.Base)) { Skin.Picture(Skin.Icon("trust")) },
        }.As(out var badge),
        (flyUp = new RehabBadgeFlyUp { Badge = badge }),
    };

    public void Fly() => Run(Fly);

    async Task Fly(CancellationToken stop)
    {
        var place = (RectTransform)Badge.Transform;
        Badge.Active = true;
        try
        {
            place.AnchoredPosition = default;
            await Tween.Run(SecondsOfRest, share => place.LocalScale = new(Ease.OutBack.At(MathF.Min(1, share * 2))))
                .OwnedBy(this).Wait(stop);
            var goal = FriendsButton() is { } button && ((RectTransform)Transform).FromScreen(button.OnScreen.Centre, out var point)
                ? point : default;
            await Tween.Run(SecondsOfFlight, share =>
            {
                // Flies in an arc and gets smaller on the way.
                place.AnchoredPosition = goal * share + new Vector2(0, 140 * MathF.Sin(share * MathF.PI));
                place.LocalScale = new(1 - 0.55f * share);
            }).With(Ease.InOutQuad).OwnedBy(this).Wait(stop);
        }
        finally
        {
            if (Badge) Badge.Active = false;
            CorralToyUI.RehabBadgeFlyUpComplete();
        }
    }

    static RectTransform? FriendsButton() => GameHUD.Current?.MenuButtons.Transform.FindDeep("friends") as RectTransform;
}
