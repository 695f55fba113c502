using Quorvik.UI;

/// <summary>Finds the texts that can be read on the screen.</summary>
static class VisibleTexts
{
    public static List<string> All()
    {
        var labels = new List<ASmartText>();
        Scenes.FindAll(labels);
        return [.. labels.Where(label => label.IsOn && !IsOffScreen(label.Transform)).Select(label => label.PlainText)];
    }

    public static bool Has(SceneObject thing, string text)
    {
        var labels = new List<ASmartText>();
        thing.GetAllBelow(labels, inactive: false);
        return labels.Exists(label => label.PlainText == text);
    }

    /// <summary>Whether the object is faded out or belongs to a canvas in the world.</summary>
    public static bool IsOffScreen(Transform? at) => at != null && (at.Owner.Get<CanvasGroup>() is { Alpha: 0 }
        || at.Owner.Get<Canvas>() is { Kind: CanvasKind.World } || IsOffScreen(at.Parent));
}
