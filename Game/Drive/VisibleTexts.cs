using Quorvik.UI;

/// <summary>What can be read on the screen.</summary>
static class VisibleTexts
{
    static readonly List<ASmartText> s_labels = [];

    public static List<string> All()
    {
        s_labels.Clear();
        Scenes.FindAll(s_labels);
        return [.. s_labels.Where(label => label.IsOn && !IsFaded(label.Transform)).Select(label => label.PlainText)];
    }

    public static bool Has(SceneObject thing, string text)
    {
        s_labels.Clear();
        thing.GetAllBelow(s_labels, inactive: false);
        return s_labels.Exists(label => label.PlainText == text);
    }

    public static bool IsFaded(Transform? at) => at != null && (at.Owner.Get<CanvasGroup>() is { Alpha: 0 } || IsFaded(at.Parent));
}
