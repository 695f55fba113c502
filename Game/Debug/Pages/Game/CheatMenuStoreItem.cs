using Quorvik.Store.Purchasing;
using Quorvik.UI;

namespace Hx.Store.Cheats;

/// <summary>A product with the store's data, and whether it can be bought now.</summary>
sealed class CheatMenuStoreItem(ASmartText infoText, HxButton purchaseButton, Image background) : Component
{
    public enum ProductState { Disabled, NotReady, Ready }

    readonly record struct ColourState(Colour Colour, string Text, bool IsInteractable);

    const double SecondsBetweenLooks = 1;

    static readonly Colour s_closed = new(0.75f, 0.1f, 0.1f, 0.25f), s_open = new(0.1f, 0.25f, 0.1f, 0.25f);
    static readonly Dictionary<ProductState, ColourState> s_colours = new()
    {
        [ProductState.Disabled] = new(s_closed, "disabled", false),
        [ProductState.NotReady] = new(s_closed, "not ready", false),
        [ProductState.Ready] = new(s_open, "ready", true),
    };

    StoreProduct? m_product;
    ProductState m_state;
    double m_lastRefresh;

    public static Box Build(out CheatMenuStoreItem item)
    {
        var words = Ui.Text("", TextSize.Small, Align.Left);
        words.Add(new LayoutElement { Flexible = new(1, -1) });
        var button = CheatUi.Button("", static () => { });
        var background = Skin.Surface("mat", "white");
        item = new(words.Get<ASmartText>()!, button.Get<HxButton>()!, background);
        return new("Product")
        {
            background, item, new Row { Padding = Gap.Tight, Spacing = Gap.Tight, Alignment = Align.Left }, words, button,
        };
    }

    public void Initialise(StoreProduct product)
    {
        m_product = product;
        purchaseButton.Owner.Name = $"Buy {product.Id}";
        purchaseButton.Clicked = ButtonPress;
        infoText.Text = product.Id;
        RefreshUI();
    }

    protected override void OnEnable() => RefreshUI();

    protected override void OnUpdate()
    {
        if (Clock.Now - m_lastRefresh > SecondsBetweenLooks) RefreshUI();
    }

    /// <summary>A product that can't be bought keeps its previous text.</summary>
    void RefreshUI()
    {
        m_lastRefresh = Clock.Now;
        SetState(m_product is not { IsEnabled: true } ? ProductState.Disabled
            : m_product.IsReady ? ProductState.Ready : ProductState.NotReady);
        if (m_state == ProductState.Ready) infoText.Text = SmartTextParser.Escape($"{PriceOf(m_product!)}\n{KindOf(m_product!)}");
    }

    void SetState(ProductState state)
    {
        m_state = state;
        var look = s_colours[state];
        background.Colour = look.Colour;
        purchaseButton.SetContent(new SuperButtonText(look.Text));
        purchaseButton.Interactable = look.IsInteractable;
    }

    static string PriceOf(StoreProduct product)
    {
        var pricing = product.Pricing;
        return $"{product.Id} - {product.StoreSpecificId} - {pricing.GetLocalisedPrice(includeDiscounts: true)} {pricing.CurrencyCode}";
    }

    static string KindOf(StoreProduct product)
    {
        if (!product.IsSubscription) return product.IsConsumable ? "consumable" : "non-consumable";
        if (product.Pricing.SubInfo is not { } terms) return "";
        string kind = terms.DefaultPeriod is { } usual ? $"sub: {usual.OriginalPeriod}" : "";
        if (terms.FreePeriod is { } free) kind += $", free: {free.OriginalPeriod}";
        if (terms.IntroPeriod is { } first) kind += $", intro: {first.OriginalPeriod}";
        return terms.WinbackPeriod is { } back ? $"{kind}, winback: {back.OriginalPeriod}" : kind;
    }

    void ButtonPress()
    {
        if (m_state == ProductState.Ready) BuyAndRefresh().Forget();
    }

    async Task BuyAndRefresh()
    {
        if (m_product is not { } product) return;
        await CheatUi.WithoutMenu(() => HxStoreManager.Instance.PurchaseProduct(HxStoreProduct.Get(product.Id)));
        if (Owner) RefreshUI();
    }
}
