using Quorvik.TreeFlowManager;

/// <summary>Lists the required tags that the outfit doesn't meet.</summary>
sealed class DressUpCompTagsNotMetPopup : HxWindow<DressUpCompTagsNotMetPopup.ContextData>
{
    readonly TagRowUI m_requiredTags;

    DressUpCompTagsNotMetPopup() => Tags = TagRowUI.Build("", out m_requiredTags);

    public readonly record struct ContextData(IReadOnlyList<string> MissingTags);

    Box Tags { get; }

    public static void Launch(IReadOnlyList<string> missingTags) =>
        FlowManager.Instance.TriggerWithContext("DressUpCompTagsNotMetPopup", new ContextData(missingTags));

    [Scene("DressUpCompTagsNotMetPopup")]
    static void Build(Scene scene)
    {
        var popup = new DressUpCompTagsNotMetPopup();
        scene.AddPopup(popup, Ui.Popup(Words.Of("dress_up.tags_not_met.title"),
        [
            Ui.Portrait("hanger", 130, "linen"), Ui.Text(Words.Of("dress_up.tags_not_met.body")), popup.Tags,
            Ui.Text(Words.Of("dress_up.tags_not_met.hint"), TextSize.Small, colour: Palette.InkSoft),
        ],
        [Ui.MainButton(Words.Of("BUTTON_OK"), popup.Close, "OK")]));
    }

    [Tour("DressUpCompTagsNotMetPopup")]
    static object Example() => new ContextData(["Western", "PatternPinto"]);

    protected override Task Fill(ContextData context)
    {
        m_requiredTags.Init(TagManager.GetTags(context.MissingTags));
        return Task.CompletedTask;
    }
}
