using Quorvik.UI;

/// <summary>In the first hour, the yard shows horse and player, and only the button that the tutorial leads to.</summary>
sealed partial class MainHubScreen
{
    const float ButtonFadeTime = 0.35f;

    /// <summary>One group for each button and card of the yard.</summary>
    readonly List<CanvasGroup> m_buttonGroups = [];

    /// <summary>The name of the only visible button during the first hour; empty for none.</summary>
    public static string LessonButton
    {
        get;
        set
        {
            field = value;
            if (Instance is { } hub) hub.ShowLessonButton(ButtonFadeTime);
        }
    } = "";

    static IEnumerable<SceneObject> ChildrenOf(SceneObject parent) =>
        Enumerable.Range(0, parent.Transform.Count).Select(index => parent.Transform[index].Owner);

    void AddButtonGroups(IEnumerable<SceneObject> buttons)
    {
        foreach (var box in buttons)
        {
            if (box.Get<CanvasGroup>() is not { } group) box.Add(group = new());
            m_buttonGroups.Add(group);
        }
    }

    void ShowLessonButton(float fadeTime)
    {
        bool isOpen = HxTutorialManager.Instance.IsFTUEComplete();
        foreach (var group in m_buttonGroups)
        {
            bool isShown = isOpen || group.Owner.Name == LessonButton;
            group.TakesPointers = isShown;
            if (isShown && group.Alpha == 0 && fadeTime > 0) group.DoFade(1, fadeTime);
            else group.ResetFade(isShown ? 1 : 0);
        }
        // Shows whether trading is locked.
        if (isOpen) TradingHubButtonUI.RefreshUI();
    }

    void OpenYard() => ShowLessonButton(0);
}
