using Quorvik.Core;
using Quorvik.UI;

/// <summary>Shows the use of a trade's result.</summary>
sealed class TradeDefTypeUI : Component, IInformationView<TradeDef>
{
    public List<SceneObject> TraitItemUI { get; init; } = [];
    public List<SceneObject> RehabItemUI { get; init; } = [];
    public List<SceneObject> BondItemUI { get; init; } = [];

    /// <summary>Builds it as a single word.</summary>
    public static Box Build()
    {
        Box remedy = Word("Rehab"), bond = Word("Bond"), trait = Word("Trait");
        return new("Kind")
        {
            new Row { Alignment = Align.Centre }, remedy, bond, trait,
            new TradeDefTypeUI { RehabItemUI = [remedy], BondItemUI = [bond], TraitItemUI = [trait] },
        };

        static Box Word(string kind) => Ui.Label(Words.Of($"trading_screen.kind.{kind}"), TextSize.Small, colour: Palette.Leather);
    }

    public void Show(TradeDef trade)
    {
        string tag = BalancingManager.Get<ItemTable>().Get(trade.OutputItemID)?.Tag ?? "";
        TraitItemUI.SetActive(Is(TagManager.TAG_TRADE_ITEM_TRAIT));
        RehabItemUI.SetActive(Is(TagManager.TAG_TRADE_ITEM_REHAB));
        BondItemUI.SetActive(Is(TagManager.TAG_TRADE_ITEM_BOND));

        bool Is(string kind) => tag.Length > 0 && TagManager.IsTagOfType(tag, kind);
    }
}
