/*
 * A menu entry that opens its own page instead of running an action. CheatSystemScreen finds it by
 * FullPath, then calls Show and Hide as the player moves between pages.
 */
using Quorvik.Core;

namespace Quorvik.Cheat;

/// <summary>A page of the developer menu. Its contents are built when it is first opened, and updated in OnEnable.</summary>
public class CustomCheatScreen : Component, ICreatesCheatButton, IShowable
{
    bool m_isBuilt;

    public string Label { get; init; } = "Custom Screen";
    public string Path { get; init; } = "";
    public int Priority { get; init; }
    public string TintKey { get; init; } = "default";
    public string ValidatorKey { get; init; } = "";
    public bool IsValid => true;
    public Func<SceneObject>? Contents { get; init; }

    public string FullPath
    {
        get
        {
            // At the top level there is no leading slash: "Label", but "Group/Label" inside a
            // group.
            if (string.IsNullOrEmpty(Path)) return Label;
            using var text = new SharedStringBuilderScope();
            return text.Builder.Append(Path).Append('/').Append(Label).ToString();
        }
    }

    public virtual void Show()
    {
        if (!m_isBuilt) Owner.Add(Contents?.Invoke());
        // Set only after building, so if Contents throws, the next Show tries again.
        m_isBuilt = true;
        Owner.Active = true;
    }

    public void Hide() => Owner.Active = false;
}
