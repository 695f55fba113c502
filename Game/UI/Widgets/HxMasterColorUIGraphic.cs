using Quorvik.UI;

/// <summary>Paints a picture or a text, and fades it without touching its colour: whoever paints it anew keeps the alpha.</summary>
sealed class HxMasterColorUIGraphic(string masterColourKey = "", float defaultAlpha = 1)
    : AMasterColourItem<Graphic>(masterColourKey, defaultAlpha)
{
    protected override void UpdateColour(Graphic target, Colour colour) =>
        (target.Alpha, target.Colour) = (colour.A, colour with { A = 1 });
}
