/// <summary>An icon with an arrow that guides the player. The tip of the arrow is at the position of this object.</summary>
sealed class WayfinderIconUI : Component
{
    /// <summary>The distance from the tip of the arrow to its middle.</summary>
    const float ArrowAway = 20;
    /// <summary>The distance from the tip of the arrow to the middle of the icon.</summary>
    const float SignAway = 72;
    const float Size = 80;
    const string UsualPicture = "pin";

    /// <summary>Points to the right when the icon isn't rotated.</summary>
    public required SceneObject ArrowImage { get; init; }
    public required Image IconImage { get; init; }
    /// <summary>The icon with its background.</summary>
    public required SceneObject Sign { get; init; }
    /// <summary>The target; null while the icon isn't used.</summary>
    public IWayfindable? Wayfindable { get; private set; }
    public RectTransform RectTransform => (RectTransform)Transform;

    public static Box Build(out WayfinderIconUI icon)
    {
        var tip = new Box("Arrow", Pin.At(Align.Centre, 44, 36, -ArrowAway) with { KeepsSides = true })
        {
            Skin.Picture(Skin.Shape("pointer")),
        };
        tip.Transform.LocalRotation = MapIndicatorUI.Roll(-90);
        var plate = Skin.Surface("pad");
        (plate.Kind, plate.TakesPointers) = (ImageKind.Simple, false);
        return new("Wayfinder", Pin.At(Align.Centre, 0, 0), active: false)
        {
            tip,
            new Box("Sign", Pin.At(Align.Centre, Size, Size, -SignAway) with { KeepsSides = true })
            {
                plate, new Box("Picture", Pin.Fill(Size * 0.15f)) { Skin.Picture(Skin.CreamIcon(UsualPicture)).As(out var image) },
            }.As(out var sign),
            (icon = new() { ArrowImage = tip, IconImage = image, Sign = sign }),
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
    }

    public void SetArrowVisible(bool visible) => ArrowImage.Active = visible;
    public void SetIconVisible(bool visible) => Sign.Active = visible;
}
