using Quorvik.UI;

/// <summary>The sign that opens a page of the store.</summary>
sealed class StoreTabToggleButton(SuperToggle toggle) : Component
{
    public SuperToggle Toggle => toggle;
}
