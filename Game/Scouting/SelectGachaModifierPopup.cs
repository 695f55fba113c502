/// <summary>Will let the player choose a charm.</summary>
static class SelectGachaModifierPopup
{
    public static event Action? OnSelectGachaModifierPopupOpened { add { } remove { } }
}
