using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Stands above pieces for the rider that the competition likes equally.</summary>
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
