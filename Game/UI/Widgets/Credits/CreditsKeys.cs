using Quorvik.UI;

/// <summary>Lets the player scroll the credits with keys and sticks.</summary>
sealed class CreditsKeys(AutoLoopingScrollRect credits) : Component
{
    readonly InputAction m_scroll = new("Scroll", "key/Down:key/Up", "pad/down:pad/up", "pad/left-stick", "pad/right-stick");

    protected override void OnEnable() => Input.Add(new("Credits", m_scroll));

    protected override void OnDisable()
    {
        Input.Map("Credits")?.On = false;
        credits.SetDirectionalControlInput(0);
    }

    protected override void OnUpdate() => credits.SetDirectionalControlInput(m_scroll.Value);
}
