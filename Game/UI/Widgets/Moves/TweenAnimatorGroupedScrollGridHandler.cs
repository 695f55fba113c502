using Quorvik.UI;

/// <summary>Fades in all cells of a group together, and then those of the next group.</summary>
sealed class TweenAnimatorGroupedScrollGridHandler : TweenAnimatorScrollGridHandler
{
    public TweenAnimatorGroupedScrollGridHandler() => InitialDelay = 0.25f;

    private protected override int GroupOf(AScrollGrid grid, int index) => ((GroupedScrollGrid)grid).ObjIndexToGroupItemIndex(index).Group;
}
