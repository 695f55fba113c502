using Quorvik.Core;
using Quorvik.UI;

/// <summary>Tells what the outcome of a swap is good for.</summary>
sealed class TradeDefTypeUI : Component, IInformationView<TradeDef>
{
    public List<SceneObject> TraitItemUI { get; init; } = [];
    public List<SceneObject> RehabItemUI { get; init; } = [];
    public List<SceneObject> BondItemUI { get; init; } = [];
    public List<SceneObject> ToolItemUI { get; init; } = [];

    public void Show(TradeDef trade)
    {
        string tag = BalancingManager.Get<ItemTable>().Get(trade.OutputItemID)?.Tag ?? "";
        TraitItemUI.SetActive(Is(TagManager.TAG_TRADE_ITEM_TRAIT));
        RehabItemUI.SetActive(Is(TagManager.TAG_TRADE_ITEM_REHAB));
        BondItemUI.SetActive(Is(TagManager.TAG_TRADE_ITEM_BOND));
        ToolItemUI.SetActive(Is(TagManager.TAG_TRADE_ITEM_TOOL));

        bool Is(string kind) => tag.Length > 0 && TagManager.IsTagOfType(tag, kind);
    }
}
