using Quorvik.UI;

/// <summary>Stands above a group of pieces for the horse: what they are, and how many there are.</summary>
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
