using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// <summary>The collection book: all coats, traits, tack and clothes, and which of them the player has.</summary>
sealed partial class CollectionScreen : HxWindow
{
    public const string Place = "Collection";

    /// <summary>The page to open. A plain text can be passed instead for a category.</summary>
    public sealed record SetCollectionScreenContext(string Category, string Subcategory = "");

    public CollectionScrollGrid ScrollGrid => m_scrollGrid;

    /// <summary>Shows the whole set of the selected piece.</summary>
    public void OnShowSet()
    {
        if (m_scrollGrid.SelectedItemSet is not { Count: > 0 } selected)
        {
            Log.Error(LogID.COLLECTION, "No item selected");
            return;
        }
        if (!BalancingManager.Get<SetDefTable>().TryGet(selected[0].SetId, out var set))
        {
            Log.Error(LogID.COLLECTION, "Attempting to open set {0}. SetDef not found", selected[0].SetId);
            return;
        }
        var members = selected[0].GetCollectiblesInSet(m_scrollGrid.CurrentCategory!);
        CollectionSetPreviewPopup.Launch(set, [.. members.OfType<AvatarCosmeticDef>()], [.. members.OfType<HorseCosmeticDef>()]);
    }

    protected override async Task OnBeforeShow(FlowContext context)
    {
        await base.OnBeforeShow(context);
        WhileShown(() => m_scrollGrid.OnItemSelected += OnItemSelected, () => m_scrollGrid.OnItemSelected -= OnItemSelected);
        var (category, page) = context.UserDataCanCast<string>() ? (context.GetUserData<string>(), "")
            : context.UserDataCanCast<SetCollectionScreenContext>() ? (context.GetUserData<SetCollectionScreenContext>().Category,
                context.GetUserData<SetCollectionScreenContext>().Subcategory) : ("", "");
        m_scrollGrid.Init(category, page);
        m_rewardTrack.Refresh();
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        m_rewardTrack.Refresh();
        m_scrollGrid.RefreshVisibleObjects();
        await base.OnGainFocus(context);
    }

    void OnItemSelected(CollectibleVariantSet? itemSet)
    {
        m_itemsComposite.Owner.Active = itemSet != null;
        m_nothingUI.Active = itemSet == null;
        if (itemSet != null) m_itemsComposite.Show(itemSet);
    }
}
