/// <summary>One sign of those that guide the rider, with its arrow.</summary>
sealed class WayfinderIconUI : Component
{
    const float Size = 60, ArrowAway = 40;
    const string UsualPicture = "pin";

    /// <summary>Points to the right when nobody turns the sign.</summary>
    public required SceneObject ArrowImage { get; init; }
    public required Image IconImage { get; init; }
    /// <summary>The picture with its plate.</summary>
    public required SceneObject Sign { get; init; }
    /// <summary>What it guides to; null while it is free.</summary>
    public IWayfindable? Wayfindable { get; private set; }
    public RectTransform RectTransform => (RectTransform)Transform;

    public static Box Build(out WayfinderIconUI icon)
    {
        var tip = new Box("Arrow", Pin.At(Align.Centre, 36, 29, ArrowAway)) { Skin.Picture(Skin.Shape("pointer")) };
        tip.Transform.LocalRotation = MapIndicatorUI.Roll(-90);
        var plate = Skin.Surface("pad");
        (plate.Kind, plate.TakesPointers) = (ImageKind.Simple, false);
        return new("Wayfinder", Pin.At(Align.Centre, Size, Size), active: false)
        {
            tip,
            new Box("Sign")
            {
                plate, new Box("Picture", Pin.Fill(Size * 0.2f)) { Skin.Picture(Skin.CreamIcon(UsualPicture)).As(out var image) },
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

    /// <summary>The picture stays upright.</summary>
    public void RotateArrow(float degrees)
    {
        Transform.LocalRotation = MapIndicatorUI.Roll(degrees);
        Sign.Transform.LocalRotation = MapIndicatorUI.Roll(-degrees);
    }

    public void SetArrowVisible(bool visible) => ArrowImage.Active = visible;
    public void SetIconVisible(bool visible) => Sign.Active = visible;
}
