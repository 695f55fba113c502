using Quorvik.UI;

namespace Quorvik.Cheat;

/// <summary>A colour for the button.</summary>
public readonly record struct SuperButtonColourTint(Colour Tint) : ISuperButtonContent;

/// <summary>The state of a switch; null hides it.</summary>
public readonly record struct SuperButtonToggle(bool? Value) : ISuperButtonContent;

/// <summary>Sets the colour of a part of the button.</summary>
public sealed class SuperButtonColourTintHandler(Graphic? renderer) : SuperButtonContentHandler<SuperButtonColourTint>
{
    protected override void ApplyContent(SuperButtonColourTint content) => renderer?.Colour = content.Tint;
}

/// <summary>Moves the handle of a small switch to the left or right.</summary>
public sealed class SuperButtonToggleHandler(RectTransform handle, CanvasGroup group) : SuperButtonContentHandler<SuperButtonToggle>
{
    const float Side = 10, OffAlpha = 0.5f;

    protected override void ApplyContent(SuperButtonToggle content)
    {
        Owner.Active = content.Value != null;
        if (content.Value is not { } isOn) return;
        handle.AnchoredPosition = handle.AnchoredPosition with { X = isOn ? Side : -Side };
        group.Alpha = isOn ? 1 : OffAlpha;
    }
}
