using Quorvik.UI;

/// <summary>What can be read on the screen.</summary>
static class VisibleTexts
{
    public static List<string> All()
    {
        var labels = new List<ASmartText>();
        Scenes.FindAll(labels);
        return [.. labels.Where(label => label.IsOn && !IsFaded(label.Transform)).Select(label => label.PlainText)];
    }

    public static bool Has(SceneObject thing, string text)
    {
        var labels = new List<ASmartText>();
        thing.GetAllBelow(labels, inactive: false);
        return labels.Exists(label => label.PlainText == text);
    }

    public static bool IsFaded(Transform? at) => at != null && (at.Owner.Get<CanvasGroup>() is { Alpha: 0 } || IsFaded(at.Parent));
}
