namespace Quorvik.UI;

/// <summary>The label of all screens: written in a family of fonts, with cuts of its own for bold and italic letters.</summary>
public sealed class SmartTextPro : ASmartText
{
    /// <summary>Only counts without a GlobalFont.</summary>
    public SmartTextProFontAsset? Font { get; set => ChangeFont(ref field, value); }

    private protected override SmartTextProFontAsset? FindFont() =>
        GlobalFont.Length == 0 && Font != null ? Font : GlobalSdfFontList.Instance?.GetFont(GlobalFont);
}
