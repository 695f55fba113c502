using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Heading above a group of clothes with the same relevance for the competition.</summary>
sealed class DressUpAvatarCosmeticScrollGridCategoryUI : ScrollGridGroup
{
    ASmartText? m_categoryHeaderText;

    public static SceneObject Build()
    {
        var group = new DressUpAvatarCosmeticScrollGridCategoryUI { HeaderHeight = CosmeticGrid.HeaderHeight };
        return CosmeticGrid.Header(group, out group.m_categoryHeaderText);
    }

    public void Init(LocalisedValue headerText) => m_categoryHeaderText?.Text = headerText;
}
