namespace Quorvik.UI;

/// <summary>A jump or a run to an item, that may have to wait until there are cells. It may begin at another item; -1 is none.</summary>
record ScrollOnInit(int ToIndex, float Alignment, float Duration = 0, Ease Ease = Ease.OutCubic, int FromIndex = -1,
    Side? Direction = null);

/// <summary>The same to an item of a group, or without one to the whole group.</summary>
sealed record GroupedScrollOnInit(int ToGroupIdx, int ToIndex, float Alignment, float Duration = 0, Ease Ease = Ease.OutCubic,
    int FromGroupIdx = -1, int FromIndex = -1, Side? Direction = null)
    : ScrollOnInit(ToIndex, Alignment, Duration, Ease, FromIndex, Direction);
