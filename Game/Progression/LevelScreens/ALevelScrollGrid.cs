using Quorvik.UI;

/// <summary>All levels in a row, each on a card.</summary>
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

    /// <summary>Into the middle.</summary>
    public void ScrollToItem(int index, float tweenTime)
    {
        if (tweenTime > 0) m_scrollGrid!.TweenScrollToIndex(index, 0.5f, tweenTime);
        else m_scrollGrid!.MoveToIndex(index);
    }

    /// <summary>Null while the card is out of sight.</summary>
    public SceneObject? ButtonOf(int index) => m_scrollGrid!.GetVisibleObjectAtIndex(index)?.Owner.GetBelow<HxButton>()?.Owner;

    public int ScrollGridItemCount() => allLevels.Count;
    public Prefab ScrollGridTemplate(int itemIndex) => m_card;
    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex) => ((ILevelCard<TDef>)cell).Init(allLevels[itemIndex]);
}

/// <summary>A cell that shows a level.</summary>
interface ILevelCard<TDef>
{
    void Init(TDef level);
}

sealed class PlayerLevelScrollGrid()
    : ALevelScrollGrid<PlayerLevelDef>(BalancingManager.Get<PlayerLevelDefTable>().Rows, PlayerLevelCardUI.Build);

sealed class ClosetLevelScrollGrid()
    : ALevelScrollGrid<ClosetLevelDef>(BalancingManager.Get<ClosetLevelDefTable>().Rows, ClosetLevelCardUI.Build);
