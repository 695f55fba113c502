/// <summary>Shows by dots which of several pages is open.</summary>
sealed class PageDots : Component
{
    public int Page
    {
        get;
        set
        {
            field = value;
            for (int i = 0; i < Transform.Count; i++)
                Transform[i].Owner.Get<Image>()!.Colour = i == value ? Palette.Leather : Palette.Straw;
        }
    }
}
