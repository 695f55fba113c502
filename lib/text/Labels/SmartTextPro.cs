namespace Quorvik.UI;

/// <summary>The label of all screens: written in a family of fonts, with cuts of its own for bold and italic letters.</summary>
public sealed class SmartTextPro : ASmartText
{
    Material? m_preset;

    /// <summary>Only counts without a GlobalFont.</summary>
    public SmartTextProFontAsset? Font { get; set => ChangeFont(ref field, value); }

    /// <summary>One of the looks that the font has for its letters. It takes the place of a Material, and the other way round.</summary>
    public Guid MaterialGUID
    {
        get => Material == m_preset ? field : default;
        set
        {
            field = value;
            Material = m_preset = null;
            Refresh();
        }
    }

    private protected override SmartTextProFontAsset? RefreshActiveFont()
    {
        var font = GlobalFont.Length == 0 && Font != null ? Font : GlobalSdfFontList.Instance?.GetFont(GlobalFont);
        if (Material == null && font != null && font.TryGetMaterialPreset(MaterialGUID, out m_preset)) Material = m_preset;
        return font;
    }
}
