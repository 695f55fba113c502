using Quorvik.Localisation;

namespace Quorvik.UI;

/// <summary>A small part of a card or panel that shows something of one item.</summary>
public interface IInformationView<in T>
{
    void Show(T data);
}

/// <summary>
/// The root of a card or panel: hands an item to all views below it, and again when the player's language changes. Views below another one
/// of its class belong to that.
/// </summary>
public abstract class AInformationComposite<T> : Component
{
    List<IInformationView<T>>? m_components;
    T m_shown = default!;

    /// <summary>Looks for its views once, unless told that there are others now.</summary>
    public virtual void Show(T data, bool reevaluateChildren = false)
    {
        m_shown = data;
        if (m_components == null || reevaluateChildren) GetInformationViews(m_components ??= []);
        for (int i = 0; i < m_components.Count; i++) m_components[i].Show(data);
    }

    protected override void OnEnable() => LocalisationManager.OnLanguageChangedEvent += ShowAgain;
    protected override void OnDisable() => LocalisationManager.OnLanguageChangedEvent -= ShowAgain;

    /// <summary>For those that leave some views to another composite.</summary>
    protected virtual bool Takes(IInformationView<T> view) => true;

    void ShowAgain()
    {
        if (m_components != null) Show(m_shown);
    }

    void GetInformationViews(List<IInformationView<T>> components)
    {
        components.Clear();
        Owner.GetAllBelow(components);
        components.RemoveAll(view => !Takes(view) || NearestTo((Component)view) != this);
    }

    Component? NearestTo(Component view)
    {
        for (var place = view.Transform; place != null; place = place.Parent)
            foreach (var part in place.Owner)
                if (GetType().IsInstanceOfType(part)) return (Component)part;
        return null;
    }
}
