using Quorvik.UI;

/// <summary>Describes the theme and what the jury wants to see.</summary>
sealed class DressUpCompDescUI(ASmartText descText) : Component, IInformationView<DressUpCompDef>
{
    public bool IncludeHeader { get; init; } = true;
    public bool IncludeFooter { get; init; }

    public void Show(DressUpCompDef compDef)
    {
        string text = IncludeHeader ? Words.Of($"dress_up.comp_desc_header.{compDef.ID}").ToString() : "";
        if (IncludeFooter) text += (text.Length > 0 ? " " : "") + Words.Of($"dress_up.comp_desc_footer.{compDef.ID}");
        descText.Text = text;
    }
}
