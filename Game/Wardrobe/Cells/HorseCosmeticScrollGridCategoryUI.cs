using Quorvik.UI;

/// <summary>The heading of a group of tack: its slot and number.</summary>
sealed class HorseCosmeticScrollGridCategoryUI : ScrollGridGroup
{
    ASmartText m_categoryHeaderText = null!;

    public static SceneObject Build()
    {
        var group = new HorseCosmeticScrollGridCategoryUI { HeaderHeight = CosmeticGrid.HeaderHeight };
        return CosmeticGrid.Header(group, out group.m_categoryHeaderText);
    }

    public void Init(HorseCosmeticSlot slot, bool isOwnedCategory, int categoryCount, int totalCount) => m_categoryHeaderText.Text =
        CosmeticGrid.HeaderText(isOwnedCategory ? $"cosmetics.horse.cosmetic_slot_name_plural_{(int)slot:00}" : CosmeticGrid.NotOwned,
            categoryCount, totalCount);
}
