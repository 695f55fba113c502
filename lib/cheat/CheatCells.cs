using Quorvik.UI;

namespace Quorvik.Cheat;

/// <summary>The cell of an action or a page.</summary>
public sealed class CheatButton(SuperButton button) : ScrollGridObject
{
    public SuperButton Button => button;
}

/// <summary>The cell of a group.</summary>
public sealed class NavigationButton(SuperButton button) : ScrollGridObject
{
    public SuperButton Button => button;
}

/// <summary>A button that leads back to a higher group.</summary>
public sealed class BreadcrumbButton(SuperButton button) : Component
{
    public SuperButton Button => button;
}

/// <summary>Stores the menu path to which an object belongs.</summary>
public sealed class CheatMenuContext(string path) : Component
{
    public string Path => path;
}
