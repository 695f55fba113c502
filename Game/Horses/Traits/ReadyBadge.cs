/// <summary>Two badges in the same place: one when something can be improved, another when the player also has the required item.</summary>
sealed class ReadyBadge
{
    public const float Size = 36;

    readonly Box m_withItemBadge = Sign("ready-gift"), m_withoutItemBadge = Sign("gift-wanted");

    public Box Build(string name) => new(name)
    {
        new LayoutElement { Min = new(Size), Flexible = Vector2.Zero }, m_withItemBadge, m_withoutItemBadge,
    };

    /// <summary>Shows at most one of the badges.</summary>
    public void Show(bool withItem, bool withoutItem)
    {
        m_withItemBadge.Active = withItem;
        m_withoutItemBadge.Active = withoutItem && !withItem;
    }

    static Box Sign(string icon) => new(icon, active: false) { Skin.Picture(Skin.Icon(icon)) };
}
