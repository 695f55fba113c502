/// <summary>An icon with an arrow that guides the player.</summary>
sealed class WayfinderIconUI : Component
{
    const float Size = 80, ArrowAway = 52;
    /// <summary>From the middle of the arrow to its tip.</summary>
    const float Tip = 20;
    const string UsualPicture = "pin";

    /// <summary>Points to the right when the icon isn't rotated.</summary>
    public required SceneObject ArrowImage { get; init; }
    public required Image IconImage { get; init; }
    /// <summary>The icon with its background.</summary>
    public required SceneObject Sign { get; init; }
    /// <summary>The target; null while the icon isn't used.</summary>
    public IWayfindable? Wayfindable { get; private set; }
    public RectTransform RectTransform => (RectTransform)Transform;
    public bool IsVisible => Sign.Active || ArrowImage.Active;
    /// <summary>The position that belongs to its target, and whether that is outside the picture.</summary>
    public (Vector2 At, bool IsOutside) Place { get; set; }
    /// <summary>How far the position is moved sideways, so that the icon doesn't cover the horse.</summary>
    public float Aside { get; set; }
    /// <summary>Whether it is below the column because it would cover it; null until it has a position.</summary>
    public bool? IsBelowColumn { get; set; }
    /// <summary>The distance from there, so that it doesn't cover other icons.</summary>
    public Vector2 Shift { get; set; }

    public static Box Build(out WayfinderIconUI icon)
    {
        var tip = new Box("Arrow", Pin.At(Align.Centre, 44, 36, ArrowAway)) { Skin.Picture(Skin.Shape("pointer")) };
        tip.Transform.LocalRotation = MapIndicatorUI.Roll(-90);
        var plate = Skin.Surface("pad");
        (plate.Kind, plate.TakesPointers) = (ImageKind.Simple, false);
        return new("Wayfinder", Pin.At(Align.Centre, Size, Size), active: false)
        {
            tip,
            new Box("Sign")
            {
                plate, new Box("Picture", Pin.Fill(Size * 0.15f)) { Skin.Picture(Skin.CreamIcon(UsualPicture)).As(out var image) },
            }.As(out var sign),
            (icon = new() { ArrowImage = tip, IconImage = image, Sign = sign }),
        };
    }

    public void Init(IWayfindable wayfindable)
    {
        (Wayfindable, Aside, Shift, IsBelowColumn) = (wayfindable, 0, default, null);
        IconImage.Sprite = wayfindable.GetWayfinderSprite() ?? Skin.CreamIcon(UsualPicture);
        Owner.Active = true;
    }

    public void Disable()
    {
        Wayfindable = null;
        Owner.Active = false;
    }

    /// <summary>Only the arrow is rotated, the icon stays upright.</summary>
    /// <param name="isAbove">The tip of the arrow is at this object's position, instead of the middle of the icon.</param>
    public void RotateArrow(float degrees, bool isAbove)
    {
        Transform.LocalRotation = MapIndicatorUI.Roll(degrees);
        float back = isAbove ? -ArrowAway - Tip : 0;
        Sign.Transform.LocalPosition = new(back, 0, 0);
        ArrowImage.Transform.LocalPosition = new(back + ArrowAway, 0, 0);
        Sign.Transform.LocalRotation = MapIndicatorUI.Roll(-degrees);
    }

    public void SetArrowVisible(bool visible) => ArrowImage.Active = visible;
    public void SetIconVisible(bool visible) => Sign.Active = visible;
}
