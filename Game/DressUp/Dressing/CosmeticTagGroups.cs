using Quorvik.Localisation;

/// <summary>
/// Groups cosmetics by the tags of the competition: first those with required tags, then those with bonus tags, then all others.
/// </summary>
/// <typeparam name="TDef">A null entry stands for an empty slot.</typeparam>
sealed class CosmeticTagGroups<TDef> where TDef : class, ICosmeticDef
{
    static readonly string[] s_headers = ["required", "bonus", "no_matching"];

    readonly List<List<TDef?>> m_groups = [];
    readonly List<LocalisedValue> m_headers = [];

    public IReadOnlyList<List<TDef?>> Groups => m_groups;
    public IReadOnlyList<LocalisedValue> Headers => m_headers;

    /// <param name="canBeEmpty">Whether to add an entry that takes off the current cosmetic.</param>
    /// <param name="sort">Sorts each group.</param>
    public void Fill(IEnumerable<TDef> cosmetics, bool canBeEmpty, TagDef? filter, Action<List<TDef?>> sort)
    {
        m_groups.Clear();
        m_headers.Clear();
        List<TDef?>[] groups = [[], [], []];
        if (canBeEmpty && filter == null) groups[2].Add(null);
        foreach (var cosmetic in cosmetics)
        {
            if (!Satisfies(cosmetic, filter)) continue;
            DressUpCompManager.Instance.GetNumTagsCosmeticMeetsForCurrentComp(cosmetic, out int required, out int bonus);
            groups[required > 0 ? 0 : bonus > 0 ? 1 : 2].Add(cosmetic);
        }
        for (int i = 0; i < groups.Length; i++)
        {
            if (groups[i].Count == 0) continue;
            sort(groups[i]);
            m_groups.Add(groups[i]);
            m_headers.Add(Words.Of($"dress_up.cosmetic_grid_category.{s_headers[i]}"));
        }
    }

    /// <summary>Filters for the horse's look don't apply to tack.</summary>
    static bool Satisfies(TDef cosmetic, TagDef? filter) => filter == null || TagManager.IsHorseVisualTag(filter.TagID)
        || TagManager.TagListHasMatchingTag(cosmetic.Tags, filter.TagID);
}
