using Quorvik.UI;

namespace Quorvik.StandIns;

/// <summary>A button of the system windows.</summary>
sealed class SheetButton(Image face, Colour colour, SceneObject ring) : Button
{
    const float Darker = 0.88f, Darkest = 0.76f;

    static readonly Colour s_main = Colour.Hex(0x8C4726), s_plain = Colour.Hex(0xEADDC6), s_ink = Colour.Hex(0x33261D);

    /// <param name="isMain">Whether it is the button that agrees.</param>
    /// <param name="size">The minimum size; the text may need more.</param>
    /// <param name="own">A colour other than the default.</param>
    public static Box Build(string text, bool isMain, Action clicked, Vector2? size = null, Colour? own = null, int textSize = 25)
    {
        var colour = own ?? (isMain ? s_main : s_plain);
        return new(text)
        {
            new LayoutElement { Min = size ?? new(160, 64) },
            new Row { Padding = size == null ? new Insets(24, 10) : 6, Alignment = Align.Centre },
            new Box("Ring", Pin.Fill(-5)) { new LayoutElement { LeaveOut = true }, SheetShapes.Plate(s_ink) }.As(out var ring),
            new Box("Face") { new LayoutElement { LeaveOut = true }, SheetShapes.Plate(colour).As(out var face) },
            new Box("Text")
            {
                new SmartTextPro
                {
                    Text = text, SupportRichText = false, FontSize = textSize, FontStyle = FontStyle.Bold, Alignment = Align.Centre,
                    Colour = isMain ? Colour.White : s_ink,
                },
            },
            new SheetButton(face, colour, ring) { Clicked = clicked },
        };
    }

    protected override void OnState(ControlState state, bool atOnce)
    {
        ring.Active = state == ControlState.Selected;
        float light = state switch { ControlState.Pressed => Darkest, ControlState.Highlighted => Darker, _ => 1 };
        face.Colour = new(colour.R * light, colour.G * light, colour.B * light);
    }
}
