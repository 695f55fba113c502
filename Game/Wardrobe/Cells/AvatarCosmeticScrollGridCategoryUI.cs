using Quorvik.UI;

/// <summary>The heading of a group of clothes: their slot and number.</summary>
sealed class AvatarCosmeticScrollGridCategoryUI : ScrollGridGroup
{
    ASmartText m_categoryHeaderText = null!;

    public static SceneObject Build()
    {
        var group = new AvatarCosmeticScrollGridCategoryUI { HeaderHeight = CosmeticGrid.HeaderHeight };
        return CosmeticGrid.Header(group, out group.m_categoryHeaderText);
    }

    public void Init(AvatarCosmeticSlot slot, bool isOwnedCategory, int categoryCount, int totalCount) => m_categoryHeaderText.Text =
        CosmeticGrid.HeaderText(isOwnedCategory ? $"cosmetics.avatar.cosmetic_slot_name_plural_{(int)slot:00}" : CosmeticGrid.NotOwned,
            categoryCount, totalCount);
}
