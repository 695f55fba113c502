using Quorvik.UI;

/// <summary>Lets all cells of a group come in together, and then those of the next one.</summary>
sealed class TweenAnimatorGroupedScrollGridHandler : TweenAnimatorScrollGridHandler
{
    public TweenAnimatorGroupedScrollGridHandler() => InitialDelay = 0.25f;

    private protected override int GroupOf(AScrollGrid grid, int index) => ((GroupedScrollGrid)grid).ObjIndexToGroupItemIndex(index).Group;
}
