using Quorvik.UI;

/// <summary>Shows that a horse can reach the next bond level, and whether the player has the gift for it.</summary>
sealed class HorseBondLevelUpBadgeUI : Component, IInformationView<HorseModel>
{
    readonly ReadyBadge m_badge = new();

    public static Box Build()
    {
        var view = new HorseBondLevelUpBadgeUI();
        var box = view.m_badge.Build("Bond ready");
        box.Add(view);
        return box;
    }

    public void Show(HorseModel horse)
    {
        bool withItem = false, withoutItem = false;
        if (horse is PlayerHorseModel own) BondingManager.Instance.ShouldBadgeForLevelUp(own, out withItem, out withoutItem);
        m_badge.Show(withItem, withoutItem);
    }
}
