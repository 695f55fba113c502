namespace Quorvik.UI;

/// <summary>
/// A request to scroll to an item, which may have to wait until the grid has cells. FromIndex is the item to start from; -1 for the
/// current position.
/// </summary>
record ScrollOnInit(int ToIndex, float Alignment, float Duration = 0, Ease Ease = Ease.OutCubic, int FromIndex = -1,
    Side? Direction = null);

/// <summary>A request to scroll to an item of a group, or to the whole group if ToIndex is -1.</summary>
sealed record GroupedScrollOnInit(int ToGroupIdx, int ToIndex, float Alignment, float Duration = 0, Ease Ease = Ease.OutCubic,
    int FromGroupIdx = -1, int FromIndex = -1, Side? Direction = null)
    : ScrollOnInit(ToIndex, Alignment, Duration, Ease, FromIndex, Direction);
