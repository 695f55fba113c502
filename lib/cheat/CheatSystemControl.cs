namespace Quorvik.Cheat;

/// <summary>Listens for what opens the menu and closes it again.</summary>
public sealed class CheatSystemControl(Action toggle) : Component
{
    bool m_wereEnough;

    public InputAction? ToggleMenuInputAction { get; init; }
    public bool OpensOnMultiTouch { get; init; } = true;
    public int RequiredTouchCount { get; init; } = 3;

    protected override void OnCreate()
    {
        if (ToggleMenuInputAction == null) return;
        ToggleMenuInputAction.Performed = toggle;
        Input.Add(new(nameof(CheatSystemControl), ToggleMenuInputAction));
    }

    protected override void OnUpdate()
    {
        bool areEnough = OpensOnMultiTouch && Pointer.Count >= RequiredTouchCount;
        if (areEnough && !m_wereEnough) toggle();
        m_wereEnough = areEnough;
    }

    protected override void OnDestroy() => Input.Map(nameof(CheatSystemControl))?.On = false;
}
