/// <summary>An icon with an arrow that guides the player. The tip of the arrow is at the position of this object.</summary>
sealed class WayfinderIconUI : Component
{
    /// <summary>The distance from the tip of the arrow to its middle.</summary>
    const float ArrowAway = 20;
    /// <summary>The distance from the tip of the arrow to the middle of the icon.</summary>
    const float SignAway = 72;
    const float Size = 80;
    const float BentSize = 136;
    const string UsualPicture = "pin";

    /// <summary>Points to the right when the icon isn't rotated.</summary>
    public required SceneObject ArrowImage { get; init; }
    public required SceneObject Straight { get; init; }
    /// <summary>The arrow for a target behind the player; it begins above the icon and bends round to its lower side.</summary>
    public required SceneObject Bent { get; init; }
    public required Image IconImage { get; init; }
    /// <summary>The icon with its background.</summary>
    public required SceneObject Sign { get; init; }
    /// <summary>The target; null while the icon isn't used.</summary>
    public IWayfindable? Wayfindable { get; private set; }
    public RectTransform RectTransform => (RectTransform)Transform;

    public static Box Build(out WayfinderIconUI icon)
    {
        var straight = new Box("Straight", Pin.At(Align.Centre, 44, 36, -ArrowAway) with { KeepsSides = true })
        {
            Skin.Picture(Skin.Shape("pointer")),
        };
        straight.Transform.LocalRotation = MapIndicatorUI.Roll(-90);
        var bent = new Box("Bent", Pin.At(Align.Centre, BentSize, BentSize, -SignAway) with { KeepsSides = true }, active: false)
        {
            Skin.Picture(Skin.Shape("bent-pointer")),
        };
        var plate = Skin.Surface("pad");
        (plate.Kind, plate.TakesPointers) = (ImageKind.Simple, false);
        return new("Wayfinder", Pin.At(Align.Centre, 0, 0), active: false)
        {
            new Box("Arrow", Pin.At(Align.Centre, 0, 0)) { straight, bent }.As(out var arrow),
            new Box("Sign", Pin.At(Align.Centre, Size, Size, -SignAway) with { KeepsSides = true })
            {
                plate, new Box("Picture", Pin.Fill(Size * 0.15f)) { Skin.Picture(Skin.CreamIcon(UsualPicture)).As(out var image) },
            }.As(out var sign),
            (icon = new() { ArrowImage = arrow, Straight = straight, Bent = bent, IconImage = image, Sign = sign }),
        };
    }

    public void Init(IWayfindable wayfindable)
    {
        Wayfindable = wayfindable;
        IconImage.Sprite = wayfindable.GetWayfinderSprite() ?? Skin.CreamIcon(UsualPicture);
        Owner.Active = true;
    }

    public void Disable()
    {
        Wayfindable = null;
        Owner.Active = false;
    }

    /// <summary>The icon itself stays upright.</summary>
    public void RotateArrow(float degrees)
    {
        Transform.LocalRotation = MapIndicatorUI.Roll(degrees);
        Sign.Transform.LocalRotation = MapIndicatorUI.Roll(-degrees);
        bool isLeft = MathF.Abs(degrees) > 90;
        Bent.Transform.LocalScale = new(1, isLeft ? -1 : 1, 1);
    }

    /// <summary>A straight arrow to a target behind the player would seem to point at a place on the ground ahead.</summary>
    public void BendArrow(bool isBehind) => (Straight.Active, Bent.Active) = (!isBehind, isBehind);

    public void SetArrowVisible(bool visible) => ArrowImage.Active = visible;
    public void SetIconVisible(bool visible) => Sign.Active = visible;
}
