using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Heading above a group of tack with the same relevance for the competition.</summary>
sealed class DressUpHorseCosmeticScrollGridCategoryUI : ScrollGridGroup
{
    ASmartText? m_categoryHeaderText;

    public static SceneObject Build()
    {
        var group = new DressUpHorseCosmeticScrollGridCategoryUI { HeaderHeight = CosmeticGrid.HeaderHeight };
        return CosmeticGrid.Header(group, out group.m_categoryHeaderText);
    }

    public void Init(LocalisedValue headerText) => m_categoryHeaderText?.Text = headerText;
}
