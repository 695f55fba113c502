using Quorvik.UI;

/// <summary>Shows the name of a charm.</summary>
sealed class GachaModifierNameUI(LocaliseTextBase text) : Component, IInformationView<GachaModifier>
{
    public void Show(GachaModifier modifier) => text.Key = $"gacha_modifier.name.{modifier.ModifierID}";
}
