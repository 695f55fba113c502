using Quorvik.UI;

/// <summary>Colours a graphic or text, and can fade it independently: changing the colour doesn't change the opacity.</summary>
sealed class HxMasterColorUIGraphic(string masterColourKey = "", float defaultAlpha = 1)
    : AMasterColourItem<Graphic>(masterColourKey, defaultAlpha)
{
    protected override void UpdateColour(Graphic target, Colour colour) =>
        (target.Alpha, target.Colour) = (colour.A, colour with { A = 1 });
}
