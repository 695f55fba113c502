using Quorvik.UI;
using Quorvik.Windows;

/// <summary>The background for questions that can be asked during the start.</summary>
static class CloudSavePage
{
    public static Box Build(string name, Box card)
    {
        card.Add(new WindowTransitionScaleEnter { StartScale = new(0.92f), Duration = 0.18f, EasingMode = Ease.OutBack });
        return new(name)
        {
            new Canvas { Layer = WindowLayers.Questions },
            new CanvasGroup(),
            new WindowTransitionFadeEnter { Duration = 0.2f },
            new WindowTransitionFadeExit { Duration = 0.15f },
            LoadingScenes.Leather(),
            card,
        };
    }
}
