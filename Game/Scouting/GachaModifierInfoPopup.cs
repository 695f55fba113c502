/// <summary>Will explain a charm.</summary>
static class GachaModifierInfoPopup
{
    public static void Launch(GachaModifier gachaModifier) { }
}
