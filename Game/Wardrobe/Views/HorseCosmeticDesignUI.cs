using Quorvik.UI;

/// <summary>
/// Shows the design of tack, such as "Walnut", below its name, because all saddles have the same name. Hidden for clothes.
/// </summary>
sealed class HorseCosmeticDesignUI(LocaliseSmartText design) : Component, IInformationView<ICosmeticDef?>
{
    public void Show(ICosmeticDef? cosmetic)
    {
        var tack = cosmetic as HorseCosmeticDef;
        design.Owner.Active = tack != null;
        if (tack != null) design.SetText(tack.Design);
    }
}
