namespace Quorvik.Cheat;

/// <summary>Opens and closes the menu with a key or by touching the screen with several fingers.</summary>
public sealed class CheatSystemControl(Action toggle) : Component
{
    InputMap? m_map;
    bool m_hadEnoughTouches;

    public InputAction? ToggleMenuInputAction { get; init; }
    public bool OpensOnMultiTouch { get; init; } = true;
    public int RequiredTouchCount { get; init; } = 3;

    protected override void OnCreate()
    {
        if (ToggleMenuInputAction == null) return;
        ToggleMenuInputAction.Performed = toggle;
        Input.Add(m_map = new(nameof(CheatSystemControl), ToggleMenuInputAction));
    }

    protected override void OnUpdate()
    {
        bool areEnough = OpensOnMultiTouch && Pointer.Count >= RequiredTouchCount;
        if (areEnough && !m_hadEnoughTouches) toggle();
        m_hadEnoughTouches = areEnough;
    }

    /// <summary>After a soft restart there may already be a new map with the same name, so only this one is switched off.</summary>
    protected override void OnDestroy() => m_map?.On = false;
}
