using Quorvik.UI;
using static CollectionCategoriesDatabase;

/// <summary>The tab for a page; scrolls to the top if the page is already open.</summary>
sealed class CollectionSubcategoryButton(HxToggle toggle, CollectionScrollGrid scrollGrid, Subcategory subcategory) : Component
{
    const float Size = 72;

    public static Box Build(
        CollectionScrollGrid scrollGrid, Subcategory subcategory, SuperToggleGroup group, out CollectionSubcategoryButton button)
    {
        var toggle = new HxToggle
        {
            Config = ButtonLook.Config, Type = ButtonLook.Card, Group = group, PressedSound = subcategory.OnPressSFX,
            Contents = [new SuperButtonImage(Skin.Icon(subcategory.Icon))],
        };
        button = new(toggle, scrollGrid, subcategory);
        var mine = button;
        toggle.Clicked = () => { if (scrollGrid.CurrentSubcategory == subcategory) scrollGrid.JumpToTop(); };
        toggle.OnValueChanged = isOn => { if (isOn) mine.OnClick(); };
        return new(subcategory.ID) { new LayoutElement { Preferred = new(Size) }, new Row { Alignment = Align.Centre }, toggle, button };
    }

    public void SetSelected(bool isOn) => toggle.SetIsOnWithoutNotify(isOn);
    public void SetBadged(bool isBadged) =>
        toggle.SetContent(isBadged ? BadgeContent.DotBadge(BadgePriorities.High) : BadgeContent.ClearBadge());

    public void OnClick() => scrollGrid.NavigateTo(subcategory);
}
