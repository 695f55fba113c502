using Quorvik.UI;

/// <summary>A horizontal list with one card for each level.</summary>
abstract class ALevelScrollGrid<TDef>(IReadOnlyList<TDef> allLevels, Func<SceneObject> card) : IScrollGridProvider
    where TDef : class, ILevelDef
{
    readonly Prefab m_card = Prefab.Of(card);
    ScrollGrid? m_scrollGrid;

    public Box Build() => ScrollLists.Of(m_scrollGrid = new()
    {
        Provider = this, IsHorizontal = true, CellSpacing = new(LevelCard.Spacing), Padding = new(Gap.Margin, 0),
    }, margin: Gap.Margin);

    public void Refresh() => m_scrollGrid!.RefreshVisibleObjects();

    /// <summary>Centres the card.</summary>
    public void ScrollToItem(int index, float tweenTime)
    {
        if (tweenTime > 0) m_scrollGrid!.TweenScrollToIndex(index, 0.5f, tweenTime);
        else m_scrollGrid!.MoveToIndex(index);
    }

    /// <summary>Null while the card isn't visible.</summary>
    public SceneObject? ButtonOf(int index) => m_scrollGrid!.GetVisibleObjectAtIndex(index)?.Owner.GetBelow<HxButton>()?.Owner;

    public int ScrollGridItemCount() => allLevels.Count;
    public Prefab ScrollGridTemplate(int itemIndex) => m_card;
    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex) => ((ILevelCard<TDef>)cell).Init(allLevels[itemIndex]);
}

/// <summary>A list cell for a level.</summary>
interface ILevelCard<TDef>
{
    void Init(TDef level);
}

sealed class PlayerLevelScrollGrid()
    : ALevelScrollGrid<PlayerLevelDef>(BalancingManager.Get<PlayerLevelDefTable>().Rows, PlayerLevelCardUI.Build);

sealed class ClosetLevelScrollGrid()
    : ALevelScrollGrid<ClosetLevelDef>(BalancingManager.Get<ClosetLevelDefTable>().Rows, ClosetLevelCardUI.Build);
