using Quorvik.UI;

/// <summary>Stands above a group of pieces for the rider: what they are, and how many there are.</summary>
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
