using Quorvik.UI;

namespace Quorvik.Cheat;

/// <summary>The cell of a cheat or a page.</summary>
public sealed class CheatButton(SuperButton button) : ScrollGridObject
{
    public SuperButton Button => button;
}

/// <summary>The cell that leads into a group.</summary>
public sealed class NavigationButton(SuperButton button) : ScrollGridObject
{
    public SuperButton Button => button;
}

/// <summary>Leads back to a group further up.</summary>
public sealed class BreadcrumbButton(SuperButton button) : Component
{
    public SuperButton Button => button;
}

/// <summary>The place in the menu that an object stands for.</summary>
public sealed class CheatMenuContext(string path) : Component
{
    public string Path => path;
}
