using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Stands above pieces for the horse that the competition likes equally.</summary>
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
