using Quorvik.Core;
using Quorvik.Localisation;

namespace Quorvik.UI;

/// <summary>A part of a card or panel that shows something about one item.</summary>
public interface IInformationView<in T>
{
    void Show(T data);
}

/// <summary>
/// The root of a card or panel. Passes an item to all views below it, and again after a change of the language. Views below a nested
/// composite of the same class belong to that one.
/// </summary>
public abstract class AInformationComposite<T> : Component
{
    List<IInformationView<T>>? m_components;
    T m_shown = default!;

    /// <summary>The views are searched only once. Set reevaluateChildren if views were added or removed since.</summary>
    public virtual void Show(T data, bool reevaluateChildren = false)
    {
        m_shown = data;
        if (m_components == null || reevaluateChildren) GetInformationViews(m_components ??= []);
        for (int i = 0; i < m_components.Count; i++) m_components[i].Show(data);
    }

    protected override void OnEnable() => LocalisationManager.OnLanguageChangedEvent += ShowAgain;
    protected override void OnDisable() => LocalisationManager.OnLanguageChangedEvent -= ShowAgain;

    /// <summary>Override this to leave some views to another composite.</summary>
    protected virtual bool Takes(IInformationView<T> view) => true;

    void ShowAgain()
    {
        if (m_components != null) Show(m_shown);
    }

    void GetInformationViews(List<IInformationView<T>> components)
    {
        components.Clear();
        Owner.GetAllBelow(components);
        components.FastRemoveAll(view => !Takes(view) || NearestTo((Component)view) != this);
    }

    Component? NearestTo(Component view)
    {
        for (var place = view.Transform; place != null; place = place.Parent)
            foreach (var part in place.Owner)
                if (GetType().IsInstanceOfType(part)) return (Component)part;
        return null;
    }
}
