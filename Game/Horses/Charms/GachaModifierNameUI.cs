using Quorvik.UI;

/// <summary>What a charm is called.</summary>
sealed class GachaModifierNameUI(LocaliseTextBase text) : Component, IInformationView<GachaModifier>
{
    public void Show(GachaModifier modifier) => text.Key = $"gacha_modifier.name.{modifier.ModifierID}";
}
