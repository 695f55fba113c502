using Quorvik.UI;

/// <summary>The tab for a page of the store.</summary>
sealed class StoreTabToggleButton(SuperToggle toggle) : Component
{
    public SuperToggle Toggle => toggle;
}
